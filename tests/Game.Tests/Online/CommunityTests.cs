using static Lampway.SceneNameConstants;

namespace Lampway.Tests;

/// <summary>Tests the buttons that lead to other players and the game's makers. Each is shown only if <c>data/links.xml</c> has its link.</summary>
public class CommunityTests : CalendarTest
{
    [TestCase("page")]
    [TestCase("group")]
    [TestCase("chat")]
    public void One_address_is_enough_for_the_door_and_only_its_place_is_behind_it(string place)
    {
        UseFiles(("data/links.xml", $"""<OutsideLinks {place}="https://{place}.example" />"""));
        StartServices();
        WinMaps(9);
        World.Settings.Set(PlayerPrefsConstants.show_community, 1);
        ComeToQuietMap();

        if (Player.Sees("more"))   // if this address also gives the friends a button, they share a menu
            Press("more");
        Press("community");
        Assert.That(new[] { "page", "group", "chat" }.Where(Player.Sees), Is.EqualTo([place]));

        Press(place);
        Assert.That(Host.Requests.Where(it => it.StartsWith("OpenAddress")), Is.EqualTo([$"OpenAddress https://{place}.example"]));
    }

    [Test]
    public void Without_an_address_there_is_no_door_and_nothing_opens_by_itself()
    {
        WinMaps();
        ComeToQuietMap();
        for (var visits = 0; visits < 20; visits++)
        {
            Do(((WorldMapScene)Scenes.GetController(WORLD_MAP)!).CheckAndShowRewardPopup);
            Assert.That(Front, Is.Not.EqualTo(COMMUNITY));
            Do(Scenes.CloseAllPopUp);
        }

        Assert.That(World.First<DoorLayer>()!.community.Node.Active, Is.False);
    }
}
