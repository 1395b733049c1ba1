namespace Lampway.Tests;

/// <summary>Base of tests that have a world with the game's own content, and a simulated player.</summary>
public abstract class GameTest : WorldTest
{
    /// <summary>The least size of texts that are easy to read, in screen units.</summary>
    protected const float Readable = 12;

    protected Player Player => new(World);
    protected static SceneManager Scenes => SceneManager.Instance;

    /// <summary>The name of the scene in front.</summary>
    protected static string Front => Scenes.GetCurrentScreen();

    /// <summary>All languages. English comes last, so that a test can go on in English.</summary>
    protected static IEnumerable<LanguageType> AllLanguages => Enum.GetValues<LanguageType>().Reverse();

    static readonly Lazy<ImmutableArray<string>> SceneNames = new(() =>
    {
        using var world = Startup.NewWorld(new BlindHost(), SettingsStore.InMemory(), seed: 1);
        return [.. world.Content.TemplateNames.Where(world.Content.Has<SceneController>)];
    });

    /// <summary>The names of all screens and popups.</summary>
    protected static IEnumerable<string> AllScenes => SceneNames.Value;

    protected override ContentFiles Files => Startup.Files;

    /// <summary>Returns the path of a scene's file, so that a test can replace it. For a new scene, returns a path that the game would find.</summary>
    protected static string PathOf(string scene) => Startup.Files.List("screens", $"/{scene}.xml").FirstOrDefault() ?? $"screens/{scene}.xml";

    /// <summary>Returns the ids of all templates in a folder, for tests with a case for each.</summary>
    protected static IEnumerable<int> IdsIn(string folder) =>
        Startup.Files.List(folder, ".xml").Where(path => !path.Contains("/parts/")).Select(path => int.Parse(path.Split('_', '.')[1]));

    protected override World NewWorld(ContentFiles files) => Startup.NewWorld(Host, SettingsStore.InMemory(), seed: 1, files);

    /// <summary>Ends the game and creates it again at the same moment, with what it has stored. No service is started yet.</summary>
    protected void Restart(ContentFiles? files = null)
    {
        var settings = World.Settings;
        var utc = Host.Utc;
        World.Dispose();
        World = Startup.NewWorld(Host, settings, seed: 1, files ?? Files);
        Host.Utc = utc;
    }

    /// <summary>Starts all services and reads all tables, but opens no screen.</summary>
    protected void StartServices()
    {
        Startup.StartServices(World);
        Settle();
    }

    /// <summary>Returns the strength of the slow on a unit and how many seconds it was given, or zeros if there is none.</summary>
    protected static (float Percent, float Seconds) SlowOf(BaseUnit unit) =>
        unit.myEffects.OfType<SlowEffect>().FirstOrDefault() is { } slow ? (MathF.Round(100 * (1 - slow.AnimationSpeed)), slow.liveTime) : default;

    /// <summary>Returns all effects of that type on the field.</summary>
    protected static List<T> Effects<T>() where T : BaseEffect
    {
        List<T> effects = [];
        EffectSpawner.Instance.Node.GetAll(effects);
        return effects;
    }

    /// <summary>Waits until the scene manager has done everything that was asked.</summary>
    protected void Settle()
    {
        for (int quiet = 0, left = 600; quiet < 3; left--)
        {
            Assert.That(left, Is.Positive, "The scene manager stays busy");
            Tick();
            quiet = SceneManager.Instance.IsBusy ? 0 : quiet + 1;
        }
    }

    protected void Do(Action request)
    {
        request();
        Settle();
    }

    protected virtual void Press(string widget) => Do(() => Player.Screen.Tap(widget));

    /// <summary>True if that sound plays or has just ended.</summary>
    protected bool Hears(string name) => Hears([World.Content.Load<SoundClip>(name)!]);

    protected bool Hears(SoundClip[] anyOf)
    {
        List<Heard> heard = [];
        World.Sound.Listen(heard);
        return heard.Exists(it => Array.Exists(anyOf, clip => clip.Takes.Contains(it.Take)));
    }

    /// <summary>Draws everything. Fails if a text doesn't fit or lacks a letter, or if a button is partly off the screen.</summary>
    /// <param name="leastSize">The least size that the texts of menus and panels may shrink to, in screen units.</param>
    protected void Look(float leastSize = 0)
    {
        World.Draw(new DrawList());
        List<Text> texts = [];
        List<TapHandler> widgets = [];
        foreach (var root in World.Roots)
        {
            root.GetAll(texts);
            Assert.That(texts.Where(text => text.Overflows || SticksOut(text) || text.HasMissingLetters).Select(text => $"{text}: {text.text}"), Is.Empty);
            Assert.That(texts.Where(text => text.ShownSize < leastSize && text.Node.GetAbove<Canvas>() is { inWorld: false }).Select(text => $"{text}: {text.text}"), Is.Empty, "These texts have shrunk too much");
            root.GetAll(widgets);
            Assert.That(widgets.Where(IsCutOff), Is.Empty, "These widgets hang over the edge of the screen");
        }
    }

    protected static Rect PlaceOnScreen(Box widget)
    {
        var area = widget.WorldArea;
        return CameraOf(widget.Node) is { } camera ? new Rect(camera.ToScreen(new(area.Min, 0)), camera.ToScreen(new(area.Max, 0))) : area;
    }

    /// <summary>True if a widget is partly off the screen. Widgets in a scrolling list aren't, because the player can scroll to them.</summary>
    bool IsCutOff(TapHandler widget)
    {
        const float Unnoticed = .5f;
        if (widget.Node.Get<Box>() is not { } box || widget.Node.GetAbove<Canvas>() is not { inWorld: false })
            return false;

        var place = PlaceOnScreen(box);
        var list = widget.Node.GetAbove<ScrollArea>();
        var missing = Vector2.Max(-place.Min, place.Max - World.Screen.Size);
        return (missing.X > Unnoticed && list?.horizontal != true) || (missing.Y > Unnoticed && list?.vertical != true);
    }

    /// <summary>True if a text whose width isn't limited leaves the row that it is in.</summary>
    static bool SticksOut(Text text)
    {
        const float Unnoticed = .5f;
        if (text.Node.Get<Box>() is not { Area.Size.X: 0 } || text.Node.Parent?.Get<Stack>()?.Node.Get<Box>() is not { Area: { IsEmpty: false } row })
            return false;

        var start = text.Node.Position.X - text.PreferredWidth * ((int)text.align % 3) / 2;
        return start < row.Min.X - Unnoticed || start + text.PreferredWidth > row.Max.X + Unnoticed;
    }

    static Camera? CameraOf(Node? widget) => widget?.GetAbove<Canvas>() is { } canvas ? canvas.camera ?? CameraOf(canvas.Node.Parent) : null;
}
