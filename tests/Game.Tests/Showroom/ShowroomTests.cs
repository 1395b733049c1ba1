/*
 * Visits the showroom, which puts a page, map, figure or widget on the screen by its name. Tests
 * open something with Showroom.Show, tap tabs or buttons by the names of their nodes, let time
 * pass and then check what is seen. Those that go through every tab, page or sound take the names
 * from the running scene or the files where they can, so additions are covered without new cases.
 */
namespace Lampway.Tests;

public class ShowroomTests : GameTest
{
    [TestCase("gallery", "widgetspage")]
    [TestCase("02-mill-pond", "02-mill-pond")]
    [TestCase("gale/wyrm", "clipcell")]
    [TestCase("towers/archer-1", "picture")]
    [TestCase("BattleWidgets", "statrow")]
    public void Whatever_has_a_name_can_be_shown(string name, string seen)
    {
        // Null means that the name was found; otherwise Show returns a message, as the next test
        // shows.
        Assert.That(Showroom.Show(World, name), Is.Null);
        Tick();

        Assert.That(Player.Sees(seen), Player.Describe);
    }

    [Test]
    public void An_unknown_name_is_refused_with_the_nearest_known_one() =>
        Assert.That(Showroom.Show(World, "galery"), Does.EndWith("named 'galery'; did you mean 'gallery'?"));

    [Test]
    public void Every_page_of_the_gallery_opens_and_its_texts_fit([Values("widgets", "lists", "figures", "sounds", "languages")] string page)
    {
        Showroom.Show(World, Gallery.Scene);

        Player.Screen.Tap(page);

        // Compared as a whole list, so the tapped page must be open and all others closed. A
        // page's node is named after its button with "page" added.
        Assert.That(Player.Find<Gallery>().pages.Children.Where(it => it.Active).Select(it => it.Name), Is.EqualTo([page + "page"]));
        Look();
    }

    [Test]
    public void A_features_own_widgets_join_the_gallery_by_the_name_of_their_file()
    {
        // The file has to be there before the gallery opens. The button is then reached by a path
        // that begins with the file's name, and tapping it is the only check.
        UseFiles(("screens/Mine/MineWidgets.xml", "<row width='300' height='60'><button name='dig' /></row>"));
        Showroom.Show(World, Gallery.Scene);

        Player.Screen.Tap("MineWidgets/dig");
    }

    [Test]
    public void Every_shelf_of_an_exhibition_has_something_on_it_and_its_names_fit([Values("cast", "towers", "land", "icons")] string name)
    {
        Showroom.Show(World, name);
        var exhibition = Player.Find<Exhibition>();

        foreach (var tab in exhibition.tabs.Node.Children)
        {
            Player.Screen.Tap(tab.Name);
            Player.Step(name == "towers" ? 12 : 5);
            Assert.That(exhibition.wall.Content.Children, Is.Not.Empty, tab.Name);
            Look();
        }
    }

    [Test]
    public void Figures_and_maps_bear_names_of_the_players_language([Values("cast", "land")] string name)
    {
        // The language is chosen before the exhibition is built, so that its captions are written
        // in it.
        Languages.Use(World, "de");
        var english = TextTable.Of(Files, "en")!.Entries;
        var german = TextTable.Of(Files, "de")!.Entries;
        // Only the part before the first comma is kept: a text "Anna, the Miller" would count as
        // "Anna". The captions below are cut in the same way.
        var texts = english.Select(it => german.GetValueOrDefault(it.Key, it.Value).Text.Split(',')[0]).ToHashSet();   // English where there is no translation yet
        Showroom.Show(World, name);
        var exhibition = Player.Find<Exhibition>();

        foreach (var tab in exhibition.tabs.Node.Children)
        {
            Player.Screen.Tap(tab.Name);
            // Also cut at a middle dot, which a caption may use to add something to the name:
            // "Anna · 3" becomes "Anna". What remains must be among the texts, so a name in the
            // wrong language is found.
            var names = exhibition.wall.Content.Children.Select(cell => cell.Get<Exhibit>()!.caption.text.Split(',', '·')[0].Trim());
            Assert.That(names.Except(texts), Is.Empty);
            Look();
        }
    }

    [Test]
    public void A_map_is_opened_from_the_land_shows_a_battle_and_leads_back()
    {
        Showroom.Show(World, "land");
        Tick();
        Player.Screen.Tap("campaign-06-post-road");
        Player.StepUntil(() => Player.Sees("fight"), atMost: 1);

        Player.Screen.Tap("fight");
        // The battle needs time before both a marcher and a crew can be seen.
        Player.Step(80);
        Assert.That(Player.Sees("marcher"));
        Assert.That(Player.Sees("crew0"));

        Player.Screen.Tap("leave");
        Player.StepUntil(() => Player.Sees("wall"), atMost: 1);
    }

    [Test]
    public void Every_sound_has_a_button_that_plays_it()
    {
        Showroom.Show(World, Gallery.Scene);
        Player.Screen.Tap("sounds");
        var speaker = Player.Find<Speaker>("soundspage");

        foreach (var name in SoundClip.All(Files).Keys)
        {
            // Silence first: without the stop and the pause, a sound still playing from the
            // previous button could pass for the new one.
            speaker.Stop();
            Player.Step(2);
            Player.Screen.Tap(name);
            Assert.That(speaker.IsPlaying, name);
        }
    }
}
