using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests;

/// <summary>Starts rounds of every kind, and plays them as a player would.</summary>
internal static class Rounds
{
    public static T Current<T>() where T : IScenario => (T)GameManager.Instance.currentScenario!;

    /// <summary>Whether the sound file of this name plays.</summary>
    public static bool IsHeard(string sound) => Heard().Any(source => NameOf(source) == sound);

    /// <summary>The files that play and never end by themselves, but for music.</summary>
    public static IEnumerable<string> HeardLoops() =>
        from source in Heard()
        let name = NameOf(source)
        where source.Loops && !name.StartsWith("music") && !name.EndsWith("Ambient")
        select name;

    public static void StartDuel(string schemeID = "") => GameManager.Instance.StartGame(GameMode.Endless,
        new EndlessArgs(
            Endless.Mode.Multiplayer, WSResourcesManager.GetBettingSchemeOfLevel(schemeID), MultiplayerMode.AI));

    private static IEnumerable<SoundSource> Heard() => Stage.Current.Scenes.Lasting.Roots
        .SelectMany(root => root.GetAll<SoundSource>()).Where(source => source.IsPlaying);

    private static string NameOf(SoundSource source) => Path.GetFileNameWithoutExtension(source.Clip?.Name) ?? "";

    extension(TestGame game)
    {
        /// <summary>Begins a level, open or not, and waits until its first word can be found.</summary>
        public void PlayLevel(string levelID) => game.Begin(() => StoryPathConfig.Instance.LoadLevel(levelID));

        /// <summary>Begins a round for points, and waits until its first word can be found.</summary>
        public void PlayEndless(string schemeID) => game.Begin(() => GameManager.Instance.StartGame(GameMode.Endless,
            new EndlessArgs(Endless.Mode.TwoClocks, WSResourcesManager.GetEndlessSchemeOfLevel(schemeID))));

        /// <summary>Begins a duel against the computer, and waits until its first word can be found.</summary>
        public void PlayDuel(string schemeID = "") => game.Begin(() => StartDuel(schemeID));

        /// <summary>Waits until a word can be found, and tells it.</summary>
        public string NextWord()
        {
            game.RunUntil(() => GameManager.TakesInput);
            return game.HiddenWords()[0];
        }

        /// <summary>Finds so many words, each as soon as it can be found.</summary>
        public void FindWords(int count = 1)
        {
            for (var i = 0; i < count; i++) game.DragAcross(game.NextWord());
        }

        /// <summary>Lets the computer of a duel find so many words, each as soon as it can be found.</summary>
        public void LoseWords(int count = 1)
        {
            for (var i = 0; i < count; i++)
            {
                game.NextWord();
                Bot.BotFoundWord();
            }
        }

        /// <summary>Finds words until the round is over.</summary>
        public void WinRound()
        {
            const int MostWords = 50;
            for (var i = 0; i < MostWords && GameManager.IsPlaying; i++) game.FindWords();
            Assert.That(GameManager.Instance.currentScenario?.GameResults.result, Is.EqualTo("win"));
        }

        /// <summary>Leaves by the question of the pause, and waits for the menu.</summary>
        public void LeaveRound()
        {
            game.Do("press Escape");
            game.Click("Leave");
            game.RunUntil(() => Core.States.CurrentState is MenuState && !Core.States.IsSwitchingState);
        }

        private void Begin(Action start)
        {
            var before = GameManager.Instance.currentScenario;
            start();
            game.RunUntil(() => GameManager.Instance.currentScenario != before && GameManager.TakesInput);
        }
    }
}
