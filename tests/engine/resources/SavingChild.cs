namespace Wordtug.Tests.Engine;

/// <summary>The program that these tests start in order to kill it while it saves.</summary>
public static class SavingChild
{
    public static string TextOf(int count) => new((char)('a' + count % 26), 20_000 + count % 1000);

    private static void Main(string[] words)
    {
        Preferences.Open(words[0]);
        for (var count = 1; ; count++)
        {
            Preferences.Set("count", count);
            Preferences.Set("text", TextOf(count));
            Preferences.Save();
            if (count == 1) Console.WriteLine("saving");
        }
    }
}
