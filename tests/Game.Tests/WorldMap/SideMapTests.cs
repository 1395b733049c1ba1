/*
 * Checks two side places of the world map, whaleBones and serpentBay, which stand for adventures
 * still to come. The first test starts the map's scroll routine by hand and watches the signs
 * appear. The other two call SetHadShowAnimationSideMap(true) before the map opens, so the signs
 * are there without that routine.
 */
using static Lampway.SceneNameConstants;

namespace Lampway.Tests;

/// <summary>Tests the places on the world map that announce future adventures.</summary>
public class SideMapTests : CalendarTest
{
    static readonly string[] _places = ["whaleBones", "serpentBay"];

    static WorldMapScene Map => (WorldMapScene)Scenes.GetController(WORLD_MAP)!;

    [Test]
    public void Nothing_is_seen_of_them_until_the_map_goes_round_them()
    {
        ComeToQuietMap();
        Assert.That(_places.Where(place => Player.Sees(place)), Is.Empty);

        var isOver = false;
        // The routine must show the signs in the order of _places: after whaleBones appears,
        // serpentBay has to be hidden still, and the callback may come only after both.
        Map.Run(Map.IEScrollSideMap(() => isOver = true));
        foreach (var place in _places)
        {
            Assert.That(Player.Sees($"{place}/sign"), Is.False, place);
            Player.StepUntil(() => Player.Sees($"{place}/sign"), atMost: 6);
        }
        Assert.That(isOver, Is.False);
        Player.StepUntil(() => isOver, atMost: 4);
    }

    [Test]
    public void Once_they_have_been_shown_each_says_that_it_is_still_to_come([ValueSource(nameof(_places))] string place)
    {
        User.InfoData.SetHadShowAnimationSideMap(true);
        ComeToQuietMap();
        Player.Screen.Tap(place);
        Settle();

        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo("Coming soon"));
    }

    [Test]
    public void They_stand_on_no_flag_and_no_door([Values(1280, 1707)] int width)
    {
        User.InfoData.SetHadShowAnimationSideMap(true);
        WinMaps(LockScene.Instance.LimitNumberMap - 1);
        ComeToQuietMap();
        Host.ScreenSize = new(width, 720);
        Player.Step(.1f);

        List<Button> others = [];
        Map.Node.GetAll(others);
        var signs = Map.sideMapBtn.ConvertAll(sign => PlaceOnScreen(sign.Node.Get<Box>()!));
        // An overlap counts only if it exceeds .1 in both directions, so a sign that merely
        // touches a button's edge passes. Buttons hidden in the tree and the signs themselves are
        // left out.
        foreach (var other in others.Where(it => it.Node.Get<SideMapBtnUI>() == null && it.Node.ActiveInTree))
            Assert.That(signs.Select(sign => sign.Within(PlaceOnScreen(other.Node.Get<Box>()!)).Size), Has.None.Matches<Vector2>(size => size is { X: > .1f, Y: > .1f }), other.Node.Name);
    }
}
