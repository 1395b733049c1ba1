namespace Lampway;

/// <summary>Opens any screen, map, figure, object or picture by its name, to look at it.</summary>
public static class Showroom
{
    /// <summary>Half the height of the view around a single object, in world units: a third of what most battles show.</summary>
    const float CloseUp = 1.92f;

    /// <summary>Opens whatever has this name. Returns null, or the reason why it can't be shown.</summary>
    /// <param name="heroes">The heroes that fight, if it is a battleground; null for Lucius and Daena.</param>
    /// <param name="difficulty">The difficulty, if it is a battleground.</param>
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

        // Figures can also be named without their folder.
        var skins = Figure.All(content.Files).SelectMany(it => it.Skins).ToList();
        if (skins.Find(skin => skin.Name == name || skin.Name[(skin.Name.IndexOf('/') + 1)..] == name) is { } figure)
            return Open(world, Gallery.Scene, gallery => gallery.Get<Gallery>()!.ShowFigure(figure));
        if (content.Has<Picture>(name))
            return Open(world, "picture", stand => stand.Get<Sprite>()!.picture = content.Load<Picture>(name));

        var known = content.TemplateNames.Concat(content.TemplateNames.Select(it => Path.GetFileName(it))).Concat(skins.Select(skin => skin.Name));
        return $"There is no screen, map, figure, object or picture named '{name}'{Spelling.Hint(name, known.Concat(Picture.All(content.Files).Keys))}";
    }

    /// <param name="name">The name of a map's file. Any other name opens map 1 of the campaign.</param>
    static string? OpenBattle(World world, string name, HeroType[]? heroes, DifficultyType difficulty)
    {
        Startup.StartServices(world);
        var ground = Battleground.All().Find(it => it.Name == name) ?? new(GameMode.CAMPAIGN, 1);
        if ((MistakesIn(world, SceneNameConstants.GAME_PLAY) ?? MistakesIn(world, ground.Map)) is { } mistakes)
            return mistakes;

        if (FeastKind.Of(ground.Mode) is { } feast)
            Backend.Get<LocalEventCalendar>().OpenToday = $"{(int)feast.Event}";   // otherwise a feast's battle couldn't be restarted while the feast is closed
        difficulty = ground.Difficulties.Contains(difficulty) ? difficulty : ground.Difficulties[0];
        UsualPlayer.ComeTo(ground, difficulty);
        BaseUser.Instance.InfoData.Heroes.FindAll(static hero => hero.Passives.TrueForAll(skill => skill.level == 0)).ForEach(static hero => hero.EnableAllSkill());
        Startup.StartBattle(world, ground, difficulty, heroes ?? []);
        return null;
    }

    /// <summary>Opens a scene of the game through its <see cref="SceneManager"/>, with all services running.</summary>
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
            yield return Wait.Until(() => !manager.IsBusy && TimeManager.IsSyncedTimeWithServer);   // offers depend on the server's time
            if (name == SceneNameConstants.LOADING)
                manager.ShowLoading();
            else
                manager.PopUp(name, SampleFor(name));
        }
    }

    /// <summary>Returns sample data for opening a scene; null if it needs none. First begins a tournament if the scene shows one.</summary>
    public static object? SampleFor(string scene)
    {
        if (TournamentSample.Scenes.Contains(scene))
            TournamentSample.Begin();
        return World.Current.Content.Load<SceneController>(scene)?.Sample;
    }

    /// <summary>Opens the gallery of effects or shots at <paramref name="first"/>. Starts the services, which sounds and skins need.</summary>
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

    /// <summary>Adds a camera: a close-up for a small object, the view of a battle for larger ones.</summary>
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
