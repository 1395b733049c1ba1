/*
 * Drives the world map through its flags: how they look for a number of stars, where the country
 * lies, and where taps and keys lead. Most tests go through ComeHome, which starts the services,
 * writes stars into the profile and only then opens the map, since the map draws what the profile
 * holds. ComeHomeVictorious returns with the result of a battle instead. Map is looked up anew at
 * each use, so it still finds the scene after a restart or a return from battle.
 */
namespace Lampway.Tests;

/// <summary>Tests the world map's flags, and what a tap on them does.</summary>
public class WorldMapFlagTests : GameTest
{
    static RootScene Manager => RootScene.Instance;
    static BaseUser User => BaseUser.Instance;

    /// <summary>New upgrades open with 1, 6, 15, 27 and 39 stars of any kind.</summary>
    protected override ContentFiles Files => base.Files.With(("design/upgrades/star_conditions.csv", """
        towers,powers,purple
        1,1,1
        6,6,6
        15,15,15
        27,27,27
        39,39,39
        """));

    WorldMapScene Map => Player.Find<WorldMapScene>();

    /// <summary>
    /// Stars count in groups of three, and the small stars beside the flag show the place within
    /// the group: 4 stars are the first of the second group, so one is shown. Twelve stars, more
    /// than three groups hold, must look like 9.
    /// </summary>
    [TestCase(1, "Worldmap_flag0", 1)]
    [TestCase(3, "Worldmap_flag1", 3)]
    [TestCase(4, "Worldmap_flag2", 1)]
    [TestCase(6, "Worldmap_flag3", 3)]
    [TestCase(7, "Worldmap_boss_flag2", 1)]
    [TestCase(9, "Worldmap_boss_flag3", 3)]
    [TestCase(12, "Worldmap_boss_flag3", 3, Description = "a damaged profile")]
    public void A_flag_tells_how_far_its_map_has_been_won(int stars, string flag, int shown)
    {
        ComeHome(won: 2, stars);

        var button = Map.listBtnMap[2];
        Assert.That((Path.GetFileName(button.img.picture!.Name), button.listStar.Count(star => star.Node.ActiveInTree)), Is.EqualTo((flag, shown)));
    }

    /// <summary>
    /// The pennant shows only when a group of three is just full and another follows: at 3 and at 6
    /// stars, but not at 5, nor at 9 where nothing is left to open.
    /// </summary>
    [TestCase(2, null)]
    [TestCase(3, "Worldmap_dare1")]
    [TestCase(5, null)]
    [TestCase(6, "Worldmap_dare2")]
    [TestCase(9, null)]
    public void A_pennant_beside_it_tells_what_its_stars_have_opened(int stars, string? pennant)
    {
        ComeHome(won: 2, stars);

        var dare = Map.listBtnMap[2].dare;
        Assert.That(dare.Node.ActiveInTree ? Path.GetFileName(dare.picture!.Name) : null, Is.EqualTo(pennant));
    }

    /// <summary>
    /// The third number counts the small stars that should grow in. From 3 to 5 stars the flag
    /// passes to its second group, which shows two stars, both new; from 2 to 3 only the third star
    /// is new.
    /// </summary>
    [TestCase(2, 3, 1)]
    [TestCase(3, 3, 0)]
    [TestCase(3, 5, 2)]
    public void After_a_victory_only_the_stars_come_up_that_are_new(int before, int after, int rising)
    {
        ComeHome(won: 2, before);
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, mapId: 2);
        GamePlayUtils.PlayGame(canShowLoading: true);
        Player.StepUntil(() => GameController.IsReady, atMost: 10);

        ComeHomeVictorious(map: 2, after);

        // A star about to rise is active but still small, so a scale below .5 tells it from the
        // stars that were there before.
        Assert.That(Map.listBtnMap[2].listStar.Count(star => star.Node.ActiveInTree && star.Node.Scale.X < .5f), Is.EqualTo(rising));
    }

    /// <summary>
    /// Map 0 is the prologue, so with won maps behind the player the flag that calls is won + 1.
    /// The stored scroll position is set first, to either side, to show that the map scrolls to
    /// that flag in spite of it.
    /// </summary>
    [Test]
    public void One_flag_calls_and_is_in_sight_wherever_the_country_lay_before([Values(0, 1, 5, 11, 19)] int won, [Values(-300, 300)] float place)
    {
        World.Settings.Set(ConfigStatics.MAP_POS_X, place);
        ComeHome(won);

        Assert.That(Map.listBtnMap.Where(flag => flag.lamp.ActiveInTree).Select(flag => flag.id), Is.EqualTo([won + 1]));
        Assert.That(Player.Sees($"map_{won + 1}/lamp"), Player.Describe);
    }

    /// <summary>
    /// Maps up to 2 are won, so 3 is the next one and opens the choice of heroes, 4 is still closed
    /// and leaves the player on the map, and 21 answers with a popup.
    /// </summary>
    [TestCase(3, SceneNameConstants.SELECT_HERO)]
    [TestCase(4, SceneNameConstants.WORLD_MAP)]
    [TestCase(21, SceneNameConstants.NOTIFY_REQUIRE_POPUP, "This is the far end of the Lampway.")]
    public void A_tap_on_a_flag_leads_to_the_next_map_and_no_further(int map, string screen, string words = "")
    {
        ComeHome(won: 2);
        Player.Find<Button>($"map_{map}").Click();
        Settle();

        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(screen));
        Assert.That(Player.Describe(), Does.Contain(words));
    }

    [Test]
    public void The_prologue_has_its_name_and_begins_at_a_tap()
    {
        ComeHome(won: 2);
        Assert.That(Player.Sees("map_0/caption"));

        Player.Screen.Tap("map_0");
        Player.StepUntil(() => GameController.IsReady, atMost: 10);

        Assert.That(StartGameData.IsStory);
    }

    [Test]
    public void Nobody_is_sent_beyond_the_end_of_the_road()
    {
        ComeHome(won: 20);
        // Calls SelectMap directly instead of tapping the flag, so the limit in that method is
        // tested by itself.
        Map.SelectMap(21, GameMode.CAMPAIGN, DifficultyType.NORMAL);
        Settle();

        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.NOTIFY_REQUIRE_POPUP));
        Assert.That(Player.Describe(), Does.Contain("We are developing new contents."));
    }

    /// <summary>
    /// With 3 stars on map 1 the hardest open battle is the campaign on NIGHTMARE; with 6 it is the
    /// challenge on HELL.
    /// </summary>
    [TestCase(3, GameMode.CAMPAIGN, DifficultyType.NIGHTMARE)]
    [TestCase(6, GameMode.CHALLENGE, DifficultyType.HELL)]
    public void Two_quick_taps_lead_to_one_choice_of_heroes_for_the_hardest_open_battle(int stars, GameMode mode, DifficultyType difficulty)
    {
        ComeHome(won: 2, stars);
        Player.Find<Button>("map_1").Click();
        // The second click comes before any time has passed. Had it opened a second choice of
        // heroes, the single Escape below would not lead back to the map.
        Player.Find<Button>("map_1").Click();
        Settle();
        Assert.That((StartGameData.selectedMapId, StartGameData.selectedMode, StartGameData.selectedDifficulty), Is.EqualTo((1, mode, difficulty)));

        Player.Press(Key.Escape);
        Settle();
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.WORLD_MAP));
    }

    [Test]
    public void A_country_larger_than_the_window_lies_as_it_was_left_also_after_a_restart_and_a_victory_out_of_sight([Values] bool isVictorious)
    {
        var map = PathOf(SceneNameConstants.WORLD_MAP);
        // The larger scale makes the country wider than the window, so that there is something to
        // scroll. The check that place.X is above .5 proves that the scroll really moved before
        // the restart.
        var large = Files.With((map, Files.Read(map)!.Replace("scale=\".8\"", "scale=\"1.2\"")));
        Restart(large);
        ComeHome(won: 8);
        Map.ScrollToMapId(20);
        Player.Step(2);
        var place = Map.scroll.Place;
        Assert.That(place.X, Is.GreaterThan(.5f));
        Restart(large);
        ComeHome(won: 8);
        // Map 1 lies far from map 20, to which the view was scrolled, so the victory there must
        // not pull the view away.
        if (isVictorious)
            ComeHomeVictorious(map: 1, stars: 4);

        Assert.That(Vector2.Distance(Map.scroll.Place, place), Is.LessThan(.01f));
    }

    [Test]
    public void In_a_very_wide_window_the_country_lies_in_the_middle()
    {
        ComeHome(won: 8);
        Host.ScreenSize = new(1707, 720);
        Player.Step(.1f);

        var country = PlaceOnScreen(Map.scroll.Content.Get<Box>()!);
        Assert.That((country.Min.X, country.Max.X), Is.EqualTo((0f, 1707f)).Within(1));
    }

    [Test]
    public void A_profile_that_is_restored_over_the_map_moves_its_flag_and_lights_its_lamps_at_once()
    {
        ComeHome(won: 1);
        // The colours are taken before the profile changes, because the lamps are repainted in
        // place. One Tick after RestoreData must be enough for both the flag and the lamps.
        var lamps = Colors();
        Win(upTo: 5, stars: 3);
        EventManager.RestoreData();
        Tick();

        Assert.That(Map.listBtnMap.Where(flag => flag.lamp.ActiveInTree).Select(flag => flag.id), Is.EqualTo([6]));
        Assert.That(Colors(), Is.Not.EqualTo(lamps));

        List<Color> Colors() => All<Sprite>().ConvertAll(sprite => sprite.color);
    }

    [Test]
    public void The_country_stands_still_under_a_popup_and_goes_on_after_it()
    {
        ComeHome(won: 2);
        // Keeps only the figures that move at the start. The same list is checked under the popup
        // and after it, so a figure that stands still by design can't spoil the last check.
        var figures = All<Puppet>().FindAll(figure => figure.speed > 0);
        Assert.That(figures, Is.Not.Empty);

        Manager.PopUp(SceneNameConstants.WORLD_MAP_SETTING);
        Settle();
        Assert.That(figures.ConvertAll(figure => figure.speed), Is.All.Zero);

        Manager.Close();
        Settle();
        Assert.That(figures.ConvertAll(figure => figure.speed), Is.All.Positive);
    }

    [Test]
    public void The_back_key_asks_before_it_quits()
    {
        ComeHome(won: 2);
        Player.Press(Key.Escape);
        Settle();
        Assert.That(Host.Requests, Has.None.EqualTo("Quit"));

        Player.Screen.Tap("yes");
        Settle();
        Assert.That(Host.Requests, Has.One.EqualTo("Quit"));
    }

    [Test]
    public void A_prologue_that_the_game_ended_in_begins_again()
    {
        StartServices();
        // Set without any map being won, this makes GoHome lead into the prologue's battle instead
        // of the map.
        World.Settings.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);
        Manager.GoHome();
        Player.StepUntil(() => GameController.IsReady, atMost: 10);

        Assert.That(StartGameData.IsStory);
    }

    void ComeHomeVictorious(int map, int stars)
    {
        // The stars go into the profile before GoHome, because the map reads them when it opens;
        // the reward data only tells it which map was just won.
        User.InfoData.GetMap(map)!.Star = stars;
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, map);
        Manager.GoHome(new RewardGamePlayData { IsVictory = true, MapId = map, Star = stars });
        Settle();
    }

    void ComeHome(int won, int stars = 3)
    {
        StartServices();
        // With won at 0 the prologue gets no stars either, which gives a fresh profile. Otherwise
        // the prologue and every map up to won get the same number.
        Win(won, won == 0 ? 0 : stars);
        Manager.GoHome();
        Settle();
    }

    /// <summary>Returns all components of that type in the painted country.</summary>
    List<T> All<T>() where T : Component
    {
        List<T> found = [];
        Map.land.Node.GetAll(found);
        return found;
    }

    /// <summary>
    /// Takes upTo + 1 entries because the prologue is at index 0. GetRange throws if upTo reaches
    /// the length of the list.
    /// </summary>
    static void Win(int upTo, int stars) => User.InfoData.Maps.GetRange(0, upTo + 1).ForEach(map => map.Star = stars);
}
