namespace Lampway;

/// <summary>Opens any screen, map, figure, object or picture by the name of its file, to be looked at.</summary>
public static class Showroom
{
    /// <summary>Half the height of the view round a single object, in world units: three times battle size.</summary>
    const float CloseUp = 1.92f;

    /// <summary>Null if it is shown; else why it can't be.</summary>
    /// <param name="heroes">Those who fight, if it is a battleground.</param>
    /// <param name="difficulty">And how hard it is.</param>
    public static string? Show(World world, string name, HeroType[]? heroes = null, DifficultyType difficulty = DifficultyType.NORMAL)
    {
        if (name == SceneNameConstants.GAME_PLAY || world.Content.TemplateNames.Any(it => Path.GetFileName(it) == name && world.Content.Has<MapController>(it)))
            return OpenBattle(world, name, heroes, difficulty);
        if (name == SceneNameConstants.ROOT_SCENE || world.Content.Has<SceneController>(name))
            return OpenScene(world, name);

        var content = world.Content;
        var templates = content.TemplateNames.Contains(name) ? [name] : content.TemplateNames.Where(it => Path.GetFileName(it) == name).ToList();

        if (templates.Count > 1)
            return $"Several files are named '{name}': {string.Join(", ", templates)}";
        if (templates is [var effect] && content.Has<BaseEffect>(effect))
            return OpenStage(world, EffectsGallery.Scene, effect);
        if (templates is [EffectsGallery.Scene])
            return OpenStage(world, EffectsGallery.Scene, PrefabPathUtils.Effect(EffectIdConstants.STUN));
        if (templates is [var bullet] && content.Has<BaseBullet>(bullet))
            return OpenStage(world, ShotsGallery.Scene, bullet);
        if (templates is [ShotsGallery.Scene])
            return OpenStage(world, ShotsGallery.Scene, PrefabPathUtils.Bullet(BulletIdConstants.ARCHER_ARROW));
        if (templates is [var scenery] && scenery.StartsWith(MapView.Folder))
            return MistakesIn(world, scenery) ?? Open(world, MapView.Scene, view => view.Get<MapView>()!.Show(scenery));
        if (templates is [var sheet] && WidgetsPage.IsSheet(sheet))
            return MistakesIn(world, sheet) ?? Open(world, Gallery.Scene, gallery => gallery.GetBelow<WidgetsPage>(inactive: true)!.ShowOnly(sheet));
        if (templates is [var template])
            return Open(world, template);

        // A figure also goes by its name without the folder.
        var skins = Figure.All(content.Files).SelectMany(it => it.Skins).ToList();
        if (skins.Find(skin => skin.Name == name || skin.Name[(skin.Name.IndexOf('/') + 1)..] == name) is { } figure)
            return Open(world, Gallery.Scene, gallery => gallery.Get<Gallery>()!.ShowFigure(figure));
        if (content.Has<Picture>(name))
            return Open(world, "picture", stand => stand.Get<Sprite>()!.picture = content.Load<Picture>(name));

        var known = content.TemplateNames.Concat(content.TemplateNames.Select(it => Path.GetFileName(it))).Concat(skins.Select(skin => skin.Name));
        return $"There is no screen, map, figure, object or picture named '{name}'{Spelling.Hint(name, known.Concat(Picture.All(content.Files).Keys))}";
    }

    /// <param name="name">Of a map's file; anything else means the first.</param>
    static string? OpenBattle(World world, string name, HeroType[]? heroes, DifficultyType difficulty)
    {
        Startup.StartServices(world);
        var ground = Battleground.All().Find(it => it.Name == name) ?? new(GameMode.CAMPAIGN, 1);
        if ((MistakesIn(world, SceneNameConstants.GAME_PLAY) ?? MistakesIn(world, ground.Map)) is { } mistakes)
            return mistakes;

        if (FeastKind.Of(ground.Mode) is { } feast)
            Backend.Get<LocalEventCalendar>().OpenToday = $"{(int)feast.Event}";   // else its battle couldn't be begun anew
        difficulty = ground.Difficulties.Contains(difficulty) ? difficulty : ground.Difficulties[0];
        UsualPlayer.ComeTo(ground, difficulty);
        BaseUser.Instance.InfoData.Heroes.FindAll(static hero => hero.Passives.TrueForAll(skill => skill.level == 0)).ForEach(static hero => hero.EnableAllSkill());
        Startup.StartBattle(world, ground, difficulty, heroes ?? []);
        return null;
    }

    /// <summary>A scene of the game opens through the manager, with all services running.</summary>
    static string? OpenScene(World world, string name)
    {
        if (MistakesIn(world, name) is { } mistakes)
            return mistakes;

        if (name is SceneNameConstants.ROOT_SCENE or SceneNameConstants.MAIN_MENU)
        {
            Startup.Start(world);
            return null;
        }

        LocalBackend.Current.AnswerSeconds = 0;
        Startup.StartServices(world);
        var manager = RootScene.Instance;
        world.Run(OpenWhenStarted());
        return null;

        IEnumerable<Wait> OpenWhenStarted()
        {
            yield return Wait.Until(() => !manager.IsBusy && TimeManager.IsSyncedTimeWithServer);   // offers go by its time
            if (name == SceneNameConstants.LOADING)
                manager.ShowLoading();
            else
                manager.PopUp(name, SampleFor(name));
        }
    }

    /// <summary>What a scene is opened with, to be looked at: its controller knows.</summary>
    public static object? SampleFor(string scene)
    {
        if (TournamentSample.Scenes.Contains(scene))
            TournamentSample.Begin();
        return World.Current.Content.Load<SceneController>(scene)?.Sample;
    }

    /// <summary>Effects and shots are heard through the game's services, and some ask the profile for a skin.</summary>
    static string? OpenStage(World world, string scene, string first)
    {
        if (MistakesIn(world, first) is { } mistakes)
            return mistakes;

        Startup.StartServices(world);
        return Open(world, scene, stage => stage.Get<SampleStage>()!.Show(world.Content.Load<PooledObject>(first)!.id));
    }

    static string? Open(World world, string template, Action<Node>? prepare = null)
    {
        if (MistakesIn(world, template) is { } mistakes)
            return mistakes;
        if (world.Content.Template(template)?.Copy() is not { } shown)
            return $"'{template}' holds data, and nothing to look at";

        prepare?.Invoke(shown);
        if (world.First<Camera>() == null)
            AddCamera(world, shown);
        return null;
    }

    static string? MistakesIn(World world, string template) => world.Content.Mistakes(template) is { Count: > 0 } mistakes ? string.Join('\n', mistakes) : null;

    /// <summary>What is larger than a close-up is seen as in a battle.</summary>
    static void AddCamera(World world, Node shown)
    {
        var camera = new Node("showroom camera").Add<Camera>();
        camera.clears = true;
        camera.background = Palette.Of(world.Content.Files).Find("leaf")!.Value;

        List<Sprite> sprites = [];
        shown.GetAll(sprites);
        if (sprites.TrueForAll(sprite => sprite.picture == null || sprite.picture.Size.Y < 2 * CloseUp * Screen.UnitsPerWorldUnit))
        {
            camera.halfHeight = CloseUp;
            camera.Node.Position = shown.Position + Vector3.UnitY * CloseUp / 4;
        }
    }
}
