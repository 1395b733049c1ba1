namespace Lampway.Tests;

public class FilmTests : GameTest
{
    static IEnumerable<string> Films() => Startup.Files.List("screens/Ads/Films", ".xml").Select(path => Path.GetFileNameWithoutExtension(path));

    [TestCaseSource(nameof(Films))]
    public void A_film_lasts_six_to_eight_seconds_and_its_words_fit_in_three_languages(string name)
    {
        StartServices();
        var film = World.Content.Template(name)!.Copy().Get<Advert>()!;
        Assert.That(film.Seconds, Is.InRange(6, 8));
        Assert.That(World.Content.Load<SponsorScene>(SceneNameConstants.SPONSOR)!.films.Select(it => it.Node.Name), Has.One.EqualTo(name));

        for (var second = 0; second < film.Seconds; second++)
        {
            foreach (var language in AllLanguages)
            {
                BaseUser.Instance.SettingData.Language = language;
                Look();
            }
            Player.Step(1);
        }
    }

    [Test]
    public void No_film_comes_twice_running()
    {
        StartServices();
        List<string> shown = [];
        for (var i = 0; i < 12; i++)
        {
            SceneManager.Instance.PopUp(SceneNameConstants.SPONSOR);
            Player.Step(1);
            shown.Add(Player.Find<Advert>().Node.Name);
            Player.Press(Key.Escape);
            Player.Step(1);
        }

        Assert.That(shown.Zip(shown.Skip(1)).Where(pair => pair.First == pair.Second), Is.Empty);
        Assert.That(shown.Distinct().Count(), Is.GreaterThan(2));
    }

    /// <summary>The game is paused, for example, while a battle's result offers a video.</summary>
    [Test]
    public void A_film_goes_on_while_the_game_is_paused()
    {
        StartServices();
        TimeManager.SetTimeScale(0);

        ShowAdsResult? result = null;
        SceneManager.Instance.PopUp(SceneNameConstants.SPONSOR, (Action<ShowAdsResult>)(it => result = it));
        Videos.Watch(Player);

        Assert.That(result, Is.EqualTo(ShowAdsResult.FINISHED));
    }
}
