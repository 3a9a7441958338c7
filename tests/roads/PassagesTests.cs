using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Services.Adverts;
using Wordtug.Services.Outside;

namespace Wordtug.Tests;

/// <summary>Every way from one screen to another is one motion: nothing cuts, flashes or jumps.</summary>
public sealed class PassagesTests
{
    private TestGame game = null!;
    private Film film = null!;

    private static StoryPathConfig Story => StoryPathConfig.Instance;

    /// <summary>On the map of the second world, with all tabs open.</summary>
    [SetUp]
    public void Begin()
    {
        game = TestGame.StartInMenu();
        UnlockModeModule.Instance.IsEndlessBribed = UnlockModeModule.Instance.IsMultiBribed = true;
        game.Click("close");
        game.RunUntil(() => SagaWindow.Current.IsEnabled);
        Story.SetNextStoryPathNode(worldNumber: 1, levelNumber: 4);
        Story.GetNextStoryPathNode();
        foreach (var node in Story.nodes) node.Change(data => data.revealedStars = data.stars);
        SagaWindow.Current.ShowWorld(Story.currentWorld, forceRefresh: true);
        film = new Film(game);
        game.Run(1);
    }

    [TearDown]
    public void End()
    {
        game.Dispose();
        film.ExpectNoCut();
    }

    [Test]
    public void From_the_first_question_to_the_first_level()
    {
        game.Dispose();
        game = TestGame.StartUntouched();
        film = new Film(game);
        film.Watch("title to consent", () => game.Restart());
        film.Watch("consent to captains", () => game.Click("accept"));
        game.Click("fox");
        film.Watch("captains to intro", () => game.Click("confirmButton"), seconds: 2);
    }

    [Test]
    public void Between_the_tabs()
    {
        string[] way =
        [
            "playSaga", "inventory", "endless", "multiplayer", "playSaga", "endless", "inventory", "multiplayer",
            "endless", "playSaga", "multiplayer", "inventory", "playSaga",
        ];
        foreach (var (from, to) in way.Zip(way.Skip(1)))
            film.Watch($"{from} to {to}", () => game.Click(to));
        film.Watch("hasty", () =>
        {
            foreach (var tab in way[1..])
            {
                game.Click(tab);
                game.Run(0.12);
            }
        });
    }

    [Test]
    public void Over_the_map_and_back([Values("shop", "settingsButton", "portrait")] string button)
    {
        film.Watch($"map to {button}", () => game.Click(button));
        film.Watch($"{button} to map", () => game.Do("press Escape"), most: Film.Slide);
    }

    [Test]
    public void Into_a_level_and_out_of_it()
    {
        film.Watch("map to intro", () => game.Click("World1-Level5"));
        film.Watch("intro to map", () => game.Click("close"));
        game.Click("World1-Level5");
        game.Run(0.5);
        film.Watch("intro to round", () => game.Click("playButton"), seconds: 1);
        film.Watch("round to question", () => game.Do("press Escape"));
        film.Watch("question to map", () => game.Click("Leave"), seconds: 1);
        game.PlayLevel("World1-Level5");
        game.WinRound();
        film.Watch("round to win", () => game.RunUntil(() => game.Shows("continueButton")));
        // The level itself is small.
        film.Watch("win to map", () =>
        {
            game.Click("continueButton");
            game.Run(1.9);
            Assert.That(Core.UI.GetWindow<LevelInfoWindow>()!.goodJob.starsImages.Select(star => star.LocalPosition.Y),
                Is.All.GreaterThan(200), "the stars lift off");
        }, seconds: 2.1, most: 0.025);
    }

    [Test]
    public void Into_an_advert_and_out_of_it()
    {
        game.Adverts = AdvertOutcome.Manual;
        film.Watch("map to advert", () =>
        {
            game.RunFrames(1);
            Later.NextFrame(() => AdvertPanel.Show(AdvertKind.Video, _ => { }));
        });
        film.Watch("advert to map", () =>
        {
            game.RunFrames(1);
            game.Do("press Escape");
        });
    }

    [Test]
    public void From_world_to_world() =>
        film.Watch("world to world", () => SagaWindow.Current.NextWorldButton(), seconds: 1.5);

    [Test]
    public void Into_a_round_for_points_and_out_of_it()
    {
        game.Click("endless");
        game.Run(0.6);
        film.Watch("endless to round", () => game.Click("Play"), seconds: 1);
        game.Do("press Escape");
        film.Watch("round to endless", () => game.Click("Leave"), seconds: 1);
    }

    [Test]
    public void Into_a_duel_and_out_of_it()
    {
        game.Click("multiplayer");
        game.Run(0.6);
        film.Watch("duel to search", () => game.Click("findOpponent"));
        game.RunUntil(() => game.Shows("versus"), seconds: 25);
        film.Watch("greeting to duel", () => game.RunUntil(() => GameManager.TakesInput));
        game.WinRound();
        game.Run(4);
        film.Watch("win to duel tab", () => game.RunUntil(() => game.Shows("findOpponent")));
    }

    [Test]
    public void Into_a_preview_and_out_of_it()
    {
        game.OpenDeck("Blink");
        film.Watch("deck to card", () => game.OpenCard("Blink"));
        film.Watch("card to preview", () => game.Click("previewButton"), seconds: 1.5);
        film.Watch("preview to deck", () => game.Do("press Escape"), seconds: 1);
    }
}
