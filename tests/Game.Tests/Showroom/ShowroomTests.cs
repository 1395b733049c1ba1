namespace Lampway.Tests;

public class ShowroomTests : GameTest
{
    [TestCase("gallery", "widgetspage")]
    [TestCase("fallbrook", "fallbrook")]
    [TestCase("dawnblade/ember", "clipcell")]
    [TestCase("towers/archer-1", "picture")]
    public void Whatever_has_a_name_can_be_shown(string name, string seen)
    {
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

        Assert.That(Player.Find<Gallery>().pages.Children.Where(it => it.Active).Select(it => it.Name), Is.EqualTo([page + "page"]));
        Look();
    }

    [Test]
    public void Every_sound_has_a_button_that_plays_it()
    {
        Showroom.Show(World, Gallery.Scene);
        Player.Screen.Tap("sounds");
        var speaker = Player.Find<Speaker>("soundspage");

        foreach (var name in SoundClip.All(Files).Keys)
        {
            speaker.Stop();
            Player.Step(2);
            Player.Screen.Tap(name);
            Assert.That(speaker.IsPlaying, name);
        }
    }

    [Test]
    public void The_battle_picture_plays_a_minute_and_leads_back_to_the_gallery_at_normal_speed()
    {
        Showroom.Show(World, Gallery.Scene);
        Player.Screen.Tap("battle");
        Player.Screen.Tap("speed");
        Player.Step(30);
        Player.Screen.Tap("pause");
        Look();

        Player.Screen.Tap("leave");

        Player.StepUntil(() => Player.Sees("widgetspage"), atMost: 1);
        Assert.That(World.Clock.Scale, Is.EqualTo(1));
    }
}
