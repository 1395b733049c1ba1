namespace Lampway;

// The tutorial, which lies above all screens.
public partial class SceneManager
{
    const string TutorialOverlay = "Tutorial/Tutorial";

    /// <summary>Null until the profile is loaded.</summary>
    public TutorialUi? TutorialUi { get; private set; }

    public partial bool IsTeaching => TutorialUi?.IsInTutorial() == true;

    public partial bool HasHome => BaseUser.Instance is { IsDataLoaded: true } user && user.TutorialData.IsCompletFirstTutorial();

    partial void LoadTutorial() => Run(LoadWithProfile());

    IEnumerable<Wait> LoadWithProfile()
    {
        yield return Wait.Until(() => BaseUser.Instance.IsDataLoaded);
        TutorialUi = World.Content.Template(TutorialOverlay)?.Copy(Node).Get<TutorialUi>();
    }
}
