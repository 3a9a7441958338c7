using System.Runtime.CompilerServices;

[assembly: InternalsVisibleTo("Wordtug.Tests")]
