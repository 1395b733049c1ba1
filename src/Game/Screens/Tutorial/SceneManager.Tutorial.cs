namespace Lampway;

// How the tutorial's speeches and its pointing hand are loaded: once, for all screens.
public partial class SceneManager
{
    const string TutorialOverlay = "Tutorial/Tutorial";

    /// <summary>Shows the tutorial's speeches and its pointing hand. Null until the profile is loaded.</summary>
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
