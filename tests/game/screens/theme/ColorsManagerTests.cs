using Trelvane;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

public sealed class ColorsManagerTests
{
    [Test]
    public void Unknown_worlds_have_colours_too([Values("Atlantis", "All", "Random")] string world)
    {
        using var game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
        var colors = ColorsManager.colorsConfig;
        Assert.That(ColorsManager.GameColors, Is.SameAs(colors.allColorSetup));
        Assert.That(ColorsManager.GetWorldColorSetup(world), Is.SameAs(colors.allColorSetup));
        ColorsManager.SetGameColor(world);
        Assert.That(ColorsManager.GameColors, Is.SameAs(colors.colorSetups[0]));
    }

    [Test]
    public void A_set_is_selected_by_its_world_or_by_its_number()
    {
        using var game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
        Assert.That((ColorsManager.selectedSet, ColorsManager.selectedMapSet), Is.EqualTo(((int?)null, 0)));
        ColorsManager.SetGameColor("World2");
        ColorsManager.SetMapColor("World2");
        Assert.That((ColorsManager.selectedSet, ColorsManager.selectedMapSet), Is.EqualTo((2, 2)));
        ColorsManager.selectedSet = ColorsManager.selectedMapSet = 1;
        Assert.That((ColorsManager.GameColors.id, ColorsManager.MapColors.worldID), Is.EqualTo(("World1", "World1")));

        GameVariables.SetRandomPitchOffset();
        Assert.That(ColorsManager.playerWordIndicator.g - ColorsManager.playerBackground.g,
            Is.Positive.And.EqualTo(3.5 * GameVariables.randomPitchOffset).Within(0.001));
    }

    [Test]
    public void The_colour_of_a_field_is_given_as_a_text_or_as_numbers() => Assert.That(
        new ColoredVariable(ColoredVariable.DeepSkyBlue).Color,
        Is.EqualTo(new ColoredVariable([0, 191 / 255f, 1]).Color));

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
