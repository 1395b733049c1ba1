using System.Reflection;

namespace Lampway;

/// <summary>Starts the game: at the main menu, straight in a battle, or without any screen.</summary>
public static class Startup
{
    /// <summary>The game's own files, parsed once for all worlds.</summary>
    public static ContentFiles Files { get; } = ContentFiles.OfProject(Assembly.GetExecutingAssembly());

    /// <summary>Creates a world with the game's texts, and its layers for drawing and collisions. It shows nothing yet.</summary>
    public static World NewWorld(IHost host, SettingsStore settings, int seed, ContentFiles? files = null)
    {
        var world = new World(host, files ?? Files, settings, seed) { SortingLayers = SortingLayerConstants.InOrder };
        LayerConstants.SetUp(world.Contacts);
        Languages.Use(world, Languages.English);
        return world;
    }

    /// <summary>Starts the services, which then open <see cref="SceneManager.FirstScreen"/>: the main menu, unless the caller changes it.</summary>
    public static RootScene Start(World world) => world.Content.Template(SceneNameConstants.ROOT_SCENE)?.Copy().Get<RootScene>()
        ?? throw new InvalidOperationException($"The game can't start: {string.Join('\n', world.Content.Mistakes(SceneNameConstants.ROOT_SCENE))}");

    /// <summary>Starts the game while another one is already using the player's data: only says so, and quits when that message is closed.</summary>
    public static void StartAsSecond(World world)
    {
        Start(world).FirstScreen = null;
        LockScene.Instance.SetDefaultLanguageFromDevice();
        BaseUser.Instance.SettingData.ApplyLanguage();
        RootScene.Instance.shieldBg.Show();
        PopUpUtils.ShowNotifyRequirePopup(title: null, LocalizeUtils.GetText(LocalizeKey.ALREADY_RUNNING), onDeactive: world.Host.Device.Quit);
    }

    /// <summary>Starts the services and loads tables and profile, but opens no screen. For callers that don't begin at the main menu.</summary>
    public static void StartServices(World world)
    {
        Start(world).FirstScreen = null;
        LockScene.Instance.SetDefaultLanguageFromDevice();
        MainMenuController.Instance.Init();
        SocialManager.Instance.analytics.Init();
        BaseUser.Instance.SettingData.ApplyLanguage();
    }

    /// <summary>
    /// Starts a battle on a campaign map at normal difficulty, without energy cost or loading bar. It can be played once <see
    /// cref="GameController.IsReady"/> is true.
    /// </summary>
    /// <param name="heroes">Lucius and Daena if none are given.</param>
    public static void StartBattle(World world, int map, params HeroType[] heroes) =>
        StartBattle(world, new Battleground(GameMode.CAMPAIGN, map), DifficultyType.NORMAL, heroes);

    /// <summary>Starts a battle on any battleground, without energy cost or loading bar.</summary>
    public static void StartBattle(World world, Battleground ground, DifficultyType difficulty, params HeroType[] heroes)
    {
        if (RootScene.IsNull)
            StartServices(world);
        BaseUser.Instance.EnergyUserData.CalculateEnergy();   // gives a new profile energy for replays in the campaign
        ground.Choose(difficulty);
        StartGameData.ChooseHeroes([.. (heroes is [] ? [HeroType.Lucius, HeroType.Daena] : heroes).Select(hero => (int)hero)]);
        StartGameData.ChooseNumberItem(StartGameData.UnlimitedItems);
        SceneManager.Instance.Screen(SceneNameConstants.GAME_PLAY);
    }

    /// <summary>
    /// Plays through the start, the world map and a battle, in worlds of its own that save nothing. Called on another thread while the player sees
    /// the first screen, so that files are parsed and code is compiled before the real game needs them. Otherwise the game would stutter.
    /// </summary>
    /// <param name="profile">A copy of the player's profile. Only its loading is rehearsed; the rest is played with a new profile.</param>
    /// <param name="isFirst">True if there is no saved game yet, so that the prologue comes first.</param>
    /// <param name="look">Draws the world. Called again and again while it is played.</param>
    public static void Rehearse(IHost host, SettingsStore profile, bool isFirst, Action<World> look)
    {
        using (var own = NewWorld(host, profile, seed: 0))
            StartServices(own);

        using var world = NewWorld(host, SettingsStore.InMemory(), seed: 0);
        StartServices(world);
        world.Step(1);

        // Loads the new profile a second time: it was empty before, and now has saved records to read.
        RootScene.Instance.Init();
        RootScene.Instance.PopUp(SceneNameConstants.SELECT_LANGUAGE, SelectLanguageData.Languages());
        world.Step(1);
        look(world);
        if (isFirst)
            RehearsePrologue(world, look);
        RehearseMap(world, look);
        RehearseBattle(world, look);
    }

    /// <summary>Starts a battle on the prologue's map, and plays the scenes that tell the prologue's story.</summary>
    static void RehearsePrologue(World world, Action<World> look)
    {
        StartBattle(world, ConfigStatics.MapTutorialId);
        for (var i = 0; i < 6; i++)   // gives the battle time to open, and shows its whole map
        {
            world.Step(.5f);
            look(world);
        }
        var story = MapTutorial.Instance;
        foreach (var scene in (Node[])[story.cutsceneStartGame, story.cutsceneLydia, story.cutsceneGale, story.cutsceneEndGame])
        {
            for (story.Play(scene); story.IsPlaying;)
            {
                world.Step(.5f);
                look(world);
            }
        }
    }

    /// <summary>Opens the world map, and some popups and screens that are opened often or load many files.</summary>
    static void RehearseMap(World world, Action<World> look)
    {
        RootScene.Instance.Screen(SceneNameConstants.WORLD_MAP);
        world.Step(1);
        foreach (var popup in (string[])[SceneNameConstants.SELECT_HERO, SceneNameConstants.ENCYCLOPEDIA, SceneNameConstants.CRYSTAL_MINE, SceneNameConstants.WORLD_MAP_SETTING])
            Visit(() => RootScene.Instance.PopUp(popup, Showroom.SampleFor(popup)));
        foreach (var screen in (string[])[SceneNameConstants.HERO_ROOM, SceneNameConstants.UPGRADE, SceneNameConstants.SHOP])
            Visit(() => RootScene.Instance.AddScreen(screen, Showroom.SampleFor(screen)));

        void Visit(Action open)
        {
            open();
            world.Step(1);
            look(world);
            RootScene.Instance.BackToScreen();
        }
    }

    static void RehearseBattle(World world, Action<World> look)
    {
        StartBattle(world, map: 1);
        world.Step(3);
        MapController.Instance.Node.Get<Sprite>()!.picture = null;   // not worth loading here: the ground is a large picture, and each map has its own
        foreach (var (spot, family) in MapController.Instance.Spots.Zip(TowerOption.Instance.myButton.OfType<BuildButton>()))
        {
            spot.OnPressed();
            family.FakeOnPressed(TowerOption.ACTION.BUILD);
            family.FakeOnConfirmed(TowerOption.ACTION.BUILD);
        }
        foreach (var hero in GameController.Instance.Heroes)
            hero.HandleOnSelectPosition(MapController.Instance.Spots[0].defaultPos);
        GameController.Instance.CallWave(Vector3.Zero);
        for (var second = 0; second < 20; second++)
        {
            world.Step(1);
            look(world);
        }
    }
}
