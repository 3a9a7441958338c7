/*
 * Covers AvatarsManager and the windows that show its captains: who is owned at first, how
 * captains are won, lost and chosen, and how the panels scroll, line up and take a social picture.
 * Every test starts its own game, some at the very start and some in the menu, and disposes of it
 * at its end. The state under test sits in static members, so the tests of persistence crash the
 * game and read those members again.
 */
using System.Numerics;
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

/// <summary>Which captains the player has, from one start of the game to the next.</summary>
public sealed class AvatarsTests
{
    /// <summary>
    /// Queries OwnedAvatars at every use, so it also tells the state after a crash, in the
    /// manager's order.
    /// </summary>
    private static IEnumerable<string> Owned => AvatarsManager.OwnedAvatars.Select(avatar => avatar.id);

    [Test]
    public void A_new_player_owns_the_first_captains_once_and_is_none_of_them_yet()
    {
        using var game = TestGame.Start();
        AvatarsManager.Initialize();
        // The second call must not hand out the first captains again; the comparison below counts
        // and orders them.
        AvatarsManager.Initialize();
        Assert.That(Owned, Is.EqualTo(new[] { "fox", "panda", "owl", "cat-face", "frog" }));
        Assert.That(AvatarsManager.ChosenAvatarId, Is.Empty);
        // No captain has this id, so the choice must stay as it was.
        AvatarsManager.ChosenAvatarId = "nobody";
        Assert.That(AvatarsManager.ChosenAvatarId, Is.Empty);

        // From here on the same property has to name an owned captain, although the player has
        // still chosen none.
        PresentationManager.IsPresentationFinished = true;
        var chosen = AvatarsManager.ChosenAvatarId;
        Assert.That(Owned, Does.Contain(chosen));
        Assert.That(AvatarsManager.UserAvatar?.Name, Is.EqualTo($"avatars/{chosen}"));
    }

    [Test]
    public void Captains_are_won_one_by_one_and_survive_a_crash()
    {
        using var game = TestGame.Start();
        var won = new List<string>();
        // Ends only if each win uses up one epic captain. The order is random, hence the
        // comparison without order below.
        while (AvatarsManager.IsAnyAvatarAvailableToUnlock(Rarity.Epic))
            won.Add(AvatarsManager.UnlockRandomAvatar(Rarity.Epic)!.id);
        Assert.That(won, Is.EquivalentTo(new[] { "lion", "unicorn", "dragon-face" }));
        Assert.That(AvatarsManager.UnlockRandomAvatar(Rarity.Epic), Is.Null);
        // The loss of the lion has to be in the save before the crash, or the lion would be back
        // after it.
        game.RunUntilSaved(() => Assert.That(AvatarsManager.LockOwnedAvatarByID("lion")));
        game.Crash();
        // Intersect keeps the order of Owned, so this also checks that captains are listed as they
        // were won: dragon-face, lion, unicorn must leave dragon-face, unicorn.
        Assert.That(Owned.Intersect(won), Is.EqualTo(won.Where(id => id != "lion")));
    }

    [Test]
    public void What_the_player_chooses_survives_a_crash()
    {
        using var game = TestGame.Start();
        game.RunUntilSaved(() => game.Do("click frog"));
        game.RunUntilSaved(() => Vibrations.Switch(false));
        game.Crash();
        Assert.That((AvatarsManager.ChosenAvatarId, GameSave.VibrationsEnabled), Is.EqualTo(("frog", false)));
    }

    [Test]
    public void The_avatars_window_scrolls_to_a_rarity()
    {
        using var game = TestGame.StartInMenu();
        var window = Core.UI.GetWindow<AvatarsWindow>()!;
        var heard = new List<string>();
        window.SelectedEntryChanged += heard.Add;
        window.contentTransform.Parent!.Placement.OffsetMin = new Vector2(0, 1200);   // a low view, with much below it
        window.Show("Rare");
        game.RunUntil(() => game.Shows("AvatarsWindow"));
        var place = window.contentTransform.Placement.AnchoredPosition.Y;
        Assert.That(place, Is.GreaterThan(0));
        Assert.That(heard, Is.EqualTo(new[] { "Rare" }));
        window.ScrollToSegment("Normal", isScrollAnimated: true);
        game.Run(0.25);
        // A quarter of a second into the scroll the content has to be between both ends: a jump
        // would already be at the target, and a scroll that hadn't begun would still be at the old
        // place.
        Assert.That(window.contentTransform.Placement.AnchoredPosition.Y, Is.InRange(1, place - 1));
        // Cleared so that the count below holds nothing but the complaint about the unknown
        // segment.
        game.Problems.Clear();
        window.ScrollToSegment("nowhere", isScrollAnimated: false);
        Assert.That(game.Problems, Has.Count.EqualTo(1));
    }

    [Test]
    public void The_first_captains_stay_in_place_when_their_rows_are_fixed([Values("English", "Arabic")] string texts)
    {
        using var game = TestGame.Start(language: texts);
        game.RunUntil(() => game.Shows("ChooseAvatarWindow"));
        // Gives the layout time to place the panels before their positions are noted.
        game.RunFrames(2);
        var rows = Core.UI.GetWindow<ChooseAvatarWindow>()!.avatarSegment;
        var places = rows.Panels.Select(panel => panel.Placement.AnchoredPosition.X).ToArray();
        Assert.That(rows.layoutGroup.IsOn);
        game.RunUntil(() => !rows.layoutGroup.IsOn);
        // The window has turned the layout off by now; doing it once more must not move the panels
        // either.
        rows.DisableLayoutGroup();
        game.RunFrames(2);
        Assert.That(rows.Panels.Select(panel => panel.Placement.AnchoredPosition.X), Is.EqualTo(places).Within(0.01));
        // The first three panels fill the row above, so the last row starts with the fourth.
        Assert.That(rows.Panels.Where(panel => panel.isLastRow), Is.EqualTo(rows.Panels.Skip(3)));
    }

    [Test]
    public void The_profile_picture_asks_for_a_sign_in_and_takes_the_rope_until_the_sign_out()
    {
        using var game = TestGame.StartInMenu();
        game.Click("portrait");
        game.Run(0.5);
        var panels = Core.UI.GetWindow<AvatarsWindow>()!.Item.GetAll<AvatarItemPanel>().ToList();
        panels[1].Set(new AvatarItem(isFacebookAvatar: true));
        game.Click("profilePicture");
        // The first click only brings the sign-in. The picture isn't taken until the second click,
        // and Single then fails if another captain is still marked beside it.
        game.RunUntil(Core.Plugins!.Social.Facebook.IsLoggedIn);
        Assert.That(AvatarsManager.IsFacebookAvatar, Is.False);
        game.Click("profilePicture");
        Assert.That(panels.Single(panel => panel.selectedBackgroundObject.IsChosen), Is.SameAs(panels[1]));
        Core.Plugins.Social.Facebook.Logout();
        Assert.That(AvatarsManager.IsFacebookAvatar, Is.False);
    }

    [Test]
    public void Who_has_chosen_no_face_always_gets_the_same_one()
    {
        using var game = TestGame.Start();
        // The index is the sum of the character codes modulo the number of captains; for "ab" that
        // sum is 97 + 98 = 195.
        var number = ('a' + 'b') % AvatarsManager.allAvatars.Count;
        Assert.That(AvatarsManager.GetRandomAvatarForID("ab")?.Name,
            Is.EqualTo($"avatars/{AvatarsManager.allAvatars[number].id}"));
    }
}
