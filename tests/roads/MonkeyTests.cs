using Trelvane;
using Wordtug.Cards;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests;

public sealed class MonkeyTests
{
    private static readonly string[] languages = ["English", "Arabic", "German", "Spanish"];

    [Test]
    public void Whatever_a_player_does_nothing_fails_and_a_level_can_still_be_won([Range(0, 3)] int seed) =>
        PlayFromStart(seed, actions: 200);

    // 4 and 31 would buy unawares if a press counted before its button can have been seen.
    [Test]
    public void Whatever_a_late_player_does_all_is_as_it_looks([Values(1, 2, 4, 31)] int seed) =>
        PlayLate(seed, actions: 250);

    [Test]
    public void Whatever_a_newcomer_does_the_owl_leads_on([Range(0, 3)] int seed) => PlayLessons(seed, actions: 25);

    [Test, Explicit("Takes minutes")]
    public void The_owl_leads_on_in_a_long_soak([Range(100, 119)] int seed) => PlayLessons(seed, actions: 200);

    [Test, Explicit("Takes minutes")]
    public void Nothing_fails_in_a_long_soak([Range(100, 119)] int seed) => PlayFromStart(seed, actions: 1000);

    [Test, Explicit("Takes minutes")]
    public void All_is_as_it_looks_in_a_long_late_soak([Range(100, 119)] int seed) => PlayLate(seed, actions: 1000);

    private static void PlayFromStart(int seed, int actions)
    {
        var language = languages[seed % languages.Length];
        using var game = seed % 3 == 2 ? TestGame.StartWithTutorials(seed, language) : TestGame.Start(seed, language);
        var monkey = new Monkey(game, seed);
        monkey.Play(actions);
        monkey.WinLevel();
    }

    // From the question for consent through the first levels, and then through the lessons of all modes.
    private static void PlayLessons(int seed, int actions)
    {
        using var game = TestGame.StartUntouched(seed);
        var monkey = new Monkey(game, seed) { HearsOwlOut = true };
        do
        {
            monkey.Play(actions);
            monkey.WinLevel();
        }
        while (!Tutorial.IsFinished);
        GiveProgress(seed);
        game.Restart();
        Roam(new Monkey(game, seed), actions);   // one that may skip, for there is no other way out of a card's preview
    }

    private static void PlayLate(int seed, int actions)
    {
        using var game = TestGame.StartInMenu(seed, languages[seed % languages.Length]);
        GiveProgress(seed);
        game.Run(1);
        game.Restart();
        if (LacksCoins(seed)) CoinsShopWindow.OpenFor(DefinedStrings.softCurrency);
        Roam(new Monkey(game, seed), actions);
    }

    private static void Roam(Monkey monkey, int actions)
    {
        for (var left = actions; left > 0; left -= 50)
        {
            monkey.Play(Math.Min(left, 50));
            monkey.GoHome();
        }
    }

    // They see all that leads to the shop, and begin there.
    private static bool LacksCoins(int seed) => seed % 2 == 0;

    private static void GiveProgress(int seed)
    {
        var story = StoryPathConfig.Instance;
        story.SetNextStoryPathNode(1 + seed % 5, 3 + seed % 7);
        story.GetNextStoryPathNode();
        foreach (var node in story.nodes) node.Change(data => data.revealedStars = data.stars);
        UnlockModeModule.Instance.IsEndlessBribed = UnlockModeModule.Instance.IsMultiBribed = seed % 4 < 2;
        foreach (var card in CardsManager.cardsConfig.cards)
        {
            PlayerCards.UnlockCard(card.ID);
            PlayerCards.AddCards(card.ID, 30);
        }
        Core.Store.SetCurrencyCount(DefinedStrings.softCurrency, LacksCoins(seed) ? 100 : 200_000);
        Core.Store.SetCurrencyCount(DefinedStrings.hardCurrency, 500);
    }
}
