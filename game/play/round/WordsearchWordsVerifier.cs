namespace Wordtug.Play;

/// <summary>The verifier of a level with a list of words, which may be found in any order.</summary>
public sealed class WordsearchWordsVerifier : WordsVerifier;
