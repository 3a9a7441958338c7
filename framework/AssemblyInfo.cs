using System.Runtime.CompilerServices;

[assembly: InternalsVisibleTo("Wordtug.Tests")]
[assembly: InternalsVisibleTo("Wordtug.Shot")]
