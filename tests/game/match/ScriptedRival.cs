using Wordtug.Play;

namespace Wordtug.Tests;

/// <summary>
/// The other side of a realtime duel. It keeps to the protocol with a board and a rope of its own, except for the
/// messages that its test tells it to withhold or to forge.
/// </summary>
internal sealed class ScriptedRival
{
    private (float Stamp, int Multiplier)? pending;

    public ScriptedRival(
        bool isMaster, double delaySeconds = 0, string code = "", string language = "English", string? secret = null)
    {
        Peer = new ScriptedPeer(delaySeconds, secret: secret) { JoinAfterSeconds = isMaster ? 0 : 1 };
        // The game is then the second in the room, however slow this side's link is.
        ScriptedPeer.Relay.DelaySeconds = isMaster ? delaySeconds + 0.1 : 0;
        Peer.Search(Matchmaker.KeyOf(language, code));
        Peer.RoomFilled += Greet;
        Peer.MessageCame += Answer;
    }

    public ScriptedPeer Peer { get; }

    public EndlessWordsearch Board { get; set; } = new(Setup);

    /// <summary>Positive towards this side's win.</summary>
    public int Rope { get; private set; }

    public int WordsDecided { get; private set; }

    public bool IsGuarded { get; set; }

    /// <summary>What this side never sends.</summary>
    public HashSet<MatchMessage> Withheld { get; } = [];

    /// <summary>Changes each update before it leaves.</summary>
    public Action<EndlessWordsearchUpdate>? Forge { get; set; }

    /// <summary>When set, this side finds the word too, so many seconds after the game's stamp.</summary>
    public float? ContestsBy { get; set; }

    public static WordsearchSetup Setup => WSResourcesManager.GetBettingSchemeOfLevel("")!.wordsearchSetup;

    public IEnumerable<PeerMessage> Got(MatchMessage kind) => Peer.Messages.Where(message => message.Id == (int)kind);

    public void Send(MatchMessage kind, object? first = null, object? second = null, object? third = null)
    {
        if (!Withheld.Contains(kind)) Peer.Send((int)kind, first, second, third);
    }

    public void FindWord(int multiplier = 1) => Find(Peer.Timestamp, multiplier);

    private static List<string> Fillers(int count) =>
        [.. Enumerable.Range(0, count).Select(i => ((char)('A' + i * 7 % 26)).ToString())];

    private void Find(float stamp, int multiplier)
    {
        pending = (stamp, multiplier);
        Send(MatchMessage.WordFound, 0, stamp, multiplier);
    }

    private void Greet()
    {
        Peer.Client.LocalPlayer.Properties.Set(WSNetworking.AvatarProperty, "panda");
        if (Peer.Client.IsMaster)
            Send(MatchMessage.Board, MatchPayload.Write(Board), MatchPayload.Write(Fillers(120)));
    }

    private void Answer(PeerMessage message)
    {
        switch ((MatchMessage)message.Id, message.First, message.Second, message.Third)
        {
            case (MatchMessage.Board, string text, _, _):
                Board = MatchPayload.ReadBoard(text, Setup) ?? throw new AssertionException("The board is refused.");
                Send(MatchMessage.BoardReceived);
                Send(MatchMessage.Ready);
                break;
            case (MatchMessage.Ready, _, _, _) when !Withheld.Contains(MatchMessage.Ready):
                Peer.StartGame();
                break;
            case (MatchMessage.Update, string text, _, _):
                Board.Update(
                    MatchPayload.ReadUpdate(text, Board) ?? throw new AssertionException("The update is refused."));
                Send(MatchMessage.UpdateReceived);
                break;
            case (MatchMessage.WordFound, 0, float stamp, int multiplier):
                Judge(stamp, multiplier);
                break;
            case (MatchMessage.WordGranted, _, _, _):
                Score(pending!.Value.Multiplier, hidesNextWord: false);
                break;
            case (MatchMessage.WordBlocked, _, _, _):
                Score(0, hidesNextWord: false);
                break;
            case (MatchMessage.Finished, _, _, _):
                Send(MatchMessage.Finished);
                break;
        }
    }

    private void Judge(float stamp, int multiplier)
    {
        if (ContestsBy is { } seconds) Find(IsGuarded ? 0 : seconds + (stamp > 0 ? stamp : Peer.Timestamp), 1);
        if (pending is not { } own)
        {
            Send(IsGuarded ? MatchMessage.WordBlocked : MatchMessage.WordGranted);
            Score(IsGuarded ? 0 : -multiplier, hidesNextWord: true);
        }
        else if (own.Stamp < stamp) Score(own.Multiplier, hidesNextWord: false);
        else if (own.Stamp > stamp) Score(-multiplier, hidesNextWord: true);
        else Score(0, hidesNextWord: Peer.Client.IsMaster);
    }

    private void Score(int pull, bool hidesNextWord)
    {
        (pending, ContestsBy) = (null, null);
        Rope += pull;
        WordsDecided++;
        if (!hidesNextWord) return;
        var update = Board.AddNewWordAtTop();
        update.randomLettersQueue = Fillers(Board.gridSize);
        Forge?.Invoke(update);
        Send(MatchMessage.Update, MatchPayload.Write(update));
    }
}
