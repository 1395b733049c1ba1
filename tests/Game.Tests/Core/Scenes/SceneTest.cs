/*
 * Gives scene tests a running scene manager and small screens whose controllers record the calls
 * they get. NotingScene adds a line to the shared list Notes for each callback, headed by its
 * node's name, and Told hands those lines over and empties the list. A test runs BeginAtHome
 * first, which opens Home and drops the lines of that opening, so that a later Told holds just
 * what the test has caused.
 */
namespace Lampway.Tests;

/// <summary>Base of tests with the real scene manager, and simple scenes that note every call.</summary>
public abstract class SceneTest : GameTest
{
    protected const string Home = SceneNameConstants.WORLD_MAP, Battle = SceneNameConstants.GAME_PLAY, Arena = SceneNameConstants.TOURNAMENT;
    protected const string Shop = SceneNameConstants.SHOP, Heroes = SceneNameConstants.HERO_ROOM;
    protected const string Pause = SceneNameConstants.PAUSE_POPUP, Credits = SceneNameConstants.CREDIT_POPUP;
    protected const string Broken = "Broken", Bare = "Bare", Dropping = "Dropping";

    /// <summary>
    /// Broken names a controller that doesn't exist, Bare has neither a window nor a controller,
    /// and Battle brings a camera of its own.
    /// </summary>
    static readonly ContentFiles WithPlainScenes = ContentFiles.OfProject(typeof(Startup).Assembly, typeof(SceneTest).Assembly).With(
        Scene(Home, "SceneHorizontalSlideAnimation"), Scene(Arena, "SceneFadeAnimation"), Scene(Shop, "SceneHorizontalSlideAnimation"),
        Scene(Pause, "SceneScaleAnimation"), Scene(Credits, "SceneVerticalSlideAnimation"),
        Scene(Heroes, "SceneHorizontalSlideAnimation", nameof(PanelledScene)),
        (PathOf(Battle), """
            <screen controller="NotingScene" motion="SceneMotion">
              <SceneRoot m_Cameras="#eye" />
              <object name="eye"><Camera clears="true" /></object>
            </screen>
            """),
        ("art/rigs/drop.rig", "anim drop 1\n  card.y 0:-100 1:0=\n"),
        ($"screens/{Dropping}.xml", """
            <screen motion="SceneAnimation">
              <at name="window"><StateAnimator clips="drop" /><SceneAnimation m_ShowClip="drop" /></at>
              <object name="card" />
            </screen>
            """),
        ($"screens/{Broken}.xml", """<screen controller="NoSuchScene" />"""),
        ($"screens/{Bare}.xml", "<object><SceneRoot /></object>"));

    protected override ContentFiles Files => WithPlainScenes;

    protected static RootScene Manager => RootScene.Instance;

    /// <summary>Returns the calls that scenes have noted since the last time.</summary>
    protected static string[] Told()
    {
        // Copied before the list is cleared, or the caller would get the same list, now empty.
        var told = NotingScene.Notes.Value.ToArray();
        NotingScene.Notes.Value.Clear();
        return told;
    }

    protected static void Note(string what) => NotingScene.Notes.Value.Add(what);

    protected void BeginAtHome()
    {
        StartServices();
        Do(() => Manager.Screen(Home));
        Told();
    }

    static (string, string) Scene(string name, string motion, string controller = nameof(NotingScene)) =>
        (PathOf(name), $"""<screen controller="{controller}" motion="{motion}"><button name="ok" onClick="OnClickOk" /></screen>""");
}

public class NotingScene : SceneController
{
    public static readonly PerWorld<List<string>> Notes = new(() => []);

    /// <summary>A scene that is opened with this data throws in every call.</summary>
    public const string Fail = "fail";

    object? _data;

    /// <summary>
    /// The data is stored while the text is built, before Note runs, so a scene opened with Fail
    /// throws here already. Null data leaves "set " with a space at its end, which Trim cuts off.
    /// </summary>
    public override void OnSet(object? data) => Note($"set {_data = data}".Trim());

    public override void OnShow() => Note("show");

    public override void OnHide() => Note("hide");

    public override void OnBackKeyPressed() => Note("back");

    public void OnClickOk() => Note("tapped");

    protected void Note(string what)
    {
        // Written before the throw, so that Told also returns the calls of a failing scene.
        Notes.Value.Add($"{Node.Name} {what}");
        if (_data is Fail)
            throw new InvalidOperationException(what);
    }
}

/// <summary>
/// The inherited OnBackKeyPressed still notes "back", so the text shows which of the two ways a
/// back key took.
/// </summary>
public class PanelledScene : NotingScene, IHandlesBackKey
{
    public void HandleBackey() => Note("leaves a panel");
}
