using System.Globalization;
using System.Numerics;
using Wordtug.Screens;

namespace Wordtug.Cards;

public enum CardState
{
    Ready,
    /// <summary>There is not enough mana for it.</summary>
    TooDear,
    /// <summary>It cools down or charges, and leaves room for a ring around its picture.</summary>
    Busy,
    NotOwned,
}

/// <summary>Shows a card: its picture, its mana cost and its level.</summary>
public sealed class CardFace : FrameBehaviour
{
    private const int LevelsEachPip = 3;
    private const float BusyScale = 0.8f, DimAlpha = 0.6f;

    public Plate face = null!, border = null!;
    public Image picture = null!;
    public TextGraphic manaCost = null!, level = null!;

    /// <summary>The marks of the card's level; each stands for three levels.</summary>
    public List<Placement> pips = null!;

    /// <summary>The level with its pips, the disc behind the picture, and the lock of a card not owned.</summary>
    public SceneItem rank = null!, disc = null!, padlock = null!;

    /// <summary>The colours of a card that cannot be played.</summary>
    public Color greyTop, greyBottom, greyBorder, greyLip;

    public Color readyBorder, readyLip;

    private CardType type;

    public CardState State
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Paint();
        }
    }

    public void Show(Card card, int cardLevel)
    {
        ShowPicture(card);
        ShowCost(card.GetManaCost(cardLevel));
        ShowLevel(cardLevel);
    }

    public void ShowPicture(Card card)
    {
        (type, picture.Picture) = (card.type, card.mediumSprite);
        Paint();
    }

    public void ShowCost(int? cost) => manaCost.Text = cost?.ToString(CultureInfo.InvariantCulture) ?? "";

    /// <param name="cardLevel">Counted from 0.</param>
    public void ShowLevel(int? cardLevel)
    {
        level.Text = (cardLevel + 1)?.ToString(CultureInfo.InvariantCulture) ?? "";
        var reached = cardLevel + 1f ?? 0;
        for (var i = 0; i < pips.Count; i++)
            pips[i].AnchorMax = pips[i].AnchorMax with { X = Math.Clamp(reached / LevelsEachPip - i, 0, 1) };
    }

    private void Paint()
    {
        var isDim = State is CardState.TooDear or CardState.NotOwned;
        (face.Top, face.Bottom) = State == CardState.Ready ? ColorsManager.ColorsOf(type) : (greyTop, greyBottom);
        (border.Top, border.Lip) = isDim ? (greyBorder, greyLip) : (readyBorder, readyLip);
        border.Bottom = border.Top;
        picture.Alpha = isDim ? DimAlpha : 1;
        picture.Material = State == CardState.NotOwned ? new Material("Grey") : null;
        picture.Placement.LocalScale = new Vector3(State == CardState.Busy ? BusyScale : 1);
        rank.IsActive = State is CardState.Ready or CardState.TooDear;
        disc.IsActive = State != CardState.Busy;
        padlock.IsActive = State == CardState.NotOwned;
    }
}
