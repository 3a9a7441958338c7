using Trelvane;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

public sealed class ColorsManagerTests
{
    [Test]
    public void Unknown_worlds_have_colours_too()
    {
        using var game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
        var colors = ColorsManager.colorsConfig;
        Assert.That(ColorsManager.GameColors, Is.SameAs(colors.allColorSetup));
        Assert.That(ColorsManager.GetWorldColorSetup("Atlantis"), Is.SameAs(colors.allColorSetup));
        ColorsManager.SetGameColor("Atlantis");
        Assert.That(ColorsManager.GameColors, Is.SameAs(colors.colorSetups[0]));
    }

    [TestCase(WordsScope.All, true, "all")]
    [TestCase(WordsScope.Theme, true, "random")]
    [TestCase(WordsScope.Theme, false, "world")]
    public void Duels_wear_the_colours_of_their_words(WordsScope scope, bool isRandom, string expected)
    {
        using var game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
        ColorsManager.SetGameColor("World2");
        var board = WSResourcesManager.GetBettingSchemeOfLevel("")!.wordsearchSetup;
        (board.wordsScope, board.isScopeIDRandom) = (scope, isRandom);
        Assert.That(ColorsManager.GetCurrentThemeColorSetup(), Is.SameAs(expected switch
        {
            "all" => ColorsManager.colorsConfig.allColorSetup,
            "random" => ColorsManager.colorsConfig.randomColorSetup,
            _ => ColorsManager.GameColors,
        }));
    }
}
