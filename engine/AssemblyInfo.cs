using System.Runtime.CompilerServices;

[assembly: InternalsVisibleTo("Wordtug.Bench")]
[assembly: InternalsVisibleTo("Wordtug.Shot")]
[assembly: InternalsVisibleTo("Wordtug.Tests")]
