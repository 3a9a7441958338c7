using System.Runtime.CompilerServices;

[assembly: InternalsVisibleTo("Wordtug.Bench")]
[assembly: InternalsVisibleTo("Wordtug.Tests")]
