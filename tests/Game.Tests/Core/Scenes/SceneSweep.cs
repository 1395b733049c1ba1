using System.Text.RegularExpressions;

namespace Lampway.Tests;

/// <summary>Checks every screen and popup.</summary>
public partial class SceneSweep : GameTest
{
    // The loading screen is open from the start. The main menu and the battle have their own tests.
    static IEnumerable<string> Opened() => AllScenes.Except([SceneNameConstants.LOADING, SceneNameConstants.MAIN_MENU, SceneNameConstants.GAME_PLAY]);

    // The others are closed by what the player does there, or can't be closed.
    static IEnumerable<string> Closed() => Opened().Except([SceneNameConstants.WORLD_MAP, SceneNameConstants.NOTIFY_POPUP, SceneNameConstants.ForceUpdatePopupScene,
        SceneNameConstants.TUTORIAL, SceneNameConstants.RUNE_CHEST, SceneNameConstants.REWARD_POPUP, SceneNameConstants.TOURNAMENT_RESULT]);

    [TestCaseSource(nameof(Opened))]
    public void Opens_closes_and_fits_in_every_language(string scene)
    {
        Open(scene);
        var manager = SceneManager.Instance;
        Assert.That(manager.IsSceneActive(scene), Player.Describe);
        Do(() => manager.Close());
        Assert.That(manager.GetCurrentScreen(), Is.Empty);

        foreach (var language in AllLanguages)
        {
            // The language must be set before the scene opens, because texts that code writes don't change afterwards.
            BaseUser.Instance.SettingData.Language = language;
            Do(() => manager.PopUp(scene, Showroom.SampleFor(scene)));
            AwaitServer();
            Assert.That(manager.IsSceneActive(scene), Player.Describe);
            Assert.That(Player.Sees("testNote"), Is.EqualTo(Find<Text>().Exists(text => text.text.Contains('$'))), "The note that nothing is charged should be shown exactly where there are prices in money");
            Look(Readable);
            Assert.That(BesideTitle(manager.GetController(scene)!.Node), Is.Empty, "The ribbon with the title covers or touches these");
            Assert.That(UnderNote(manager.GetController(scene)!.Node), Is.Empty, "The note that nothing is charged covers these");
            Do(manager.CloseAllPopUp);
        }
    }

    [TestCaseSource(nameof(Closed))]
    public void A_button_of_its_own_closes_it_and_no_click_beside_it(string scene)
    {
        Open(scene);
        Do(() => Player.Screen.Tap(3, 3));
        Assert.That(Scenes.IsSceneActive(scene), "A click in the corner has closed the scene");

        Do(() => Player.Screen.Tap(new[] { "close", "back", "no", "ok", "quit", "skip" }.First(Player.Sees)));
        Assert.That(Scenes.IsSceneActive(scene), Is.False, Player.Describe);
    }

    [TestCase(SceneNameConstants.HERO_ROOM, false)]
    [TestCase(SceneNameConstants.DailyDungeonScene, false)]
    [TestCase(SceneNameConstants.QUEST, true)]
    public void The_back_key_closes_it_with_a_sound_but_for_two_screens(string scene, bool isHeard)
    {
        Open(scene);
        Do(() => Player.Press(Key.Escape));

        Assert.That(Scenes.IsSceneActive(scene), Is.False);
        Assert.That(Hears([SoundManager.Instance.ui[(int)SoundManager.UI_SOUND.POPUP_CLOSE]]), Is.EqualTo(isHeard));
    }

    [TestCase(SceneNameConstants.GIFTCODE), TestCase(SceneNameConstants.LOAD_USER_BYID), TestCase(SceneNameConstants.TOURNAMENT_SET_NAME)]
    public void Where_only_a_text_is_asked_for_it_can_be_typed_at_once_and_one_key_closes_the_window(string scene)
    {
        Open(scene);
        Do(() => Player.Press(Key.Escape));
        Assert.That(Scenes.IsSceneActive(scene), Is.False);

        Do(() => Scenes.PopUp(scene));
        Player.Type("Otto");
        Assert.That(Find<TextInput>().Single().text, Does.EndWith("Otto"));
    }

    /// <summary>Checks all tabs of a scene. Popups that sell for money are left out, because nothing opens them without a store.</summary>
    [TestCaseSource(nameof(Opened))]
    public void Without_a_store_no_page_speaks_of_money(string scene)
    {
        Backend.Get<LocalStore>().IsOpen = false;
        Open(scene);
        var manager = SceneManager.Instance;
        if (manager.GetController(scene) is not { Node: var page } || page.Get<OfferScene>() != null)
            return;

        // Where free offers take the place of those that aren't sold, their texts must fit in all languages.
        HashSet<string> said = [];
        foreach (var language in page.GetBelow<EventOffers>(inactive: true) != null || page.GetBelow<PassUI>(inactive: true) != null ? AllLanguages : [LanguageType.en])
        {
            Do(manager.CloseAllPopUp);
            BaseUser.Instance.SettingData.Language = language;
            Do(() => manager.PopUp(scene, Showroom.SampleFor(scene)));
            Read();
            foreach (var tabs in Find<ShopTabbarWidget>())
                Turn(tabs, () => Find<ShopTabbarWidget>().Where(it => it != tabs).ToList().ForEach(below => Turn(below, Read)));
        }
        Assert.That(said.Where(text => Money().IsMatch(text)), Is.Empty);

        void Turn(ShopTabbarWidget tabs, Action look)
        {
            foreach (var tab in tabs.Tabs.ToList())
            {
                Do(() => tabs.SetSelected(tab.index));
                Read();
                look();
            }
        }

        void Read()
        {
            Look();
            said.UnionWith(Find<Text>().Select(text => text.text));
        }
    }

    [Test]
    public void What_is_told_of_any_enemy_fits_where_the_first_one_does()
    {
        Open(SceneNameConstants.NEW_ENEMY_SCENE);
        InAllLanguages(() =>
        {
            for (var id = 0; id < BaseData.Instance.configGuide.MaxNumberEnemy; id++)
            {
                Player.Find<NewEnemyScene>().OnSet(id);
                Look();
            }
        });
    }

    [Test]
    public void What_any_hero_can_do_fits_on_his_cards()
    {
        Open(SceneNameConstants.HERO_ROOM);
        Press("skillsTab");
        InAllLanguages(() =>
        {
            foreach (var hero in BaseUser.Instance.InfoData.GetListHero())
            {
                Player.Find<ContentSkillHero>().SetData(hero.Id);
                Look();
            }
        });
    }

    [Test]
    public void The_name_of_any_map_fits_over_its_flag()
    {
        Open(SceneNameConstants.WORLD_MAP);
        var flags = Player.Find<WorldMapScene>().listBtnMap;
        InAllLanguages(() =>
        {
            // Each flag is shown as if its map were the next to win, because only then it has a name.
            flags.ForEach(flag => flag.SetData(new MapItem { Id = flag.id }, Math.Max(0, flag.id - 1)));
            Look();
        });
        var bar = PlaceOnScreen(Player.Find<UserInfoUI>().Node.Get<Box>()!);
        Assert.That(flags.Where(flag => PlaceOnScreen(flag.caption.Node.Get<Box>()!).Max.Y > bar.Min.Y), Is.Empty, "The names over these flags lie behind the bar at the top");
    }

    [Test]
    public void Every_name_by_which_code_opens_a_scene_has_a_file() =>
        Assert.That(typeof(SceneNameConstants).GetFields().Select(field => field.GetRawConstantValue()).Except(World.Content.TemplateNames), Is.Empty);

    /// <summary>Returns the buttons, tabs and badges that the ribbon with a window's title covers or touches.</summary>
    static List<Component> BesideTitle(Node window)
    {
        if (window.GetBelow<WindowTitle>()?.Node is not { } head || (head.Child("ribbon") ?? head).Get<Box>() is not { } ribbon)
            return [];

        var title = PlaceOnScreen(ribbon);
        List<Component> things = [];
        window.GetAll(things);
        return things.FindAll(it => it is TapHandler or BadgeUI && it.Node.Get<Box>() is { } box && Meets(PlaceOnScreen(box)));

        // What is wider than the ribbon is a picture behind it, which can be clicked.
        bool Meets(Rect place) => !place.Within(title).IsEmpty && place.Size.X < title.Size.X;
    }

    /// <summary>Returns what the note below prices in money covers. Below a window, the names of the world map's buttons must stay readable, too.</summary>
    static List<string> UnderNote(Node window)
    {
        const float NamesOnMap = 33, Unnoticed = .5f;
        if (window.GetBelow<TestPurchaseNote>()?.testNote is not { Active: true } chip)
            return [];

        var note = PlaceOnScreen(chip.Get<Box>()!);
        List<Component> things = [];
        window.GetAll(things);
        var covered = things.FindAll(it => it is TapHandler or Text && !it.Node.IsAtOrBelow(chip) && it.Node.Get<Box>() is { } box
            && PlaceOnScreen(box).Within(note).Size is { X: > Unnoticed, Y: > Unnoticed }).ConvertAll(it => $"{it}");
        if (chip.GetAbove<WindowTitle>() != null && note.Min.Y < NamesOnMap)
            covered.Add("the names on the world map");
        return covered;
    }

    List<T> Find<T>() where T : Component
    {
        List<T> found = [], below = [];
        foreach (var root in World.Roots)
        {
            root.GetAll(below);
            found.AddRange(below);
        }
        return found;
    }

    [GeneratedRegex(@"\$\d|(for|real) money|purchase|premium", RegexOptions.IgnoreCase)]
    private static partial Regex Money();

    void Open(string scene)
    {
        Assert.That(Showroom.Show(World, scene), Is.Null);
        AwaitServer();
    }

    /// <summary>Waits for the server's replies: the time, and the data that some screens show.</summary>
    void AwaitServer()
    {
        Settle();
        World.Step(.2f);
        Settle();
    }

    static void InAllLanguages(Action look)
    {
        foreach (var language in AllLanguages)
        {
            BaseUser.Instance.SettingData.Language = language;
            look();
        }
    }
}
