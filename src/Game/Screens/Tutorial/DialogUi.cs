namespace Lampway;

/// <summary>The box in which somebody speaks. The first click shows the whole text, the next one goes on.</summary>
public class DialogUi : Component
{
    const float TypingSeconds = 1, FadeSeconds = .15f, EntrySeconds = .28f;
    const string Boss = "enemies/embral";

    const float HeroScale = 3.7f;

    /// <summary>Embral's scale. It is smaller than a hero's, because she would fill the screen.</summary>
    internal const float BossScale = 1.75f;

    /// <summary>Where the box and the speaker start when they appear, relative to their places.</summary>
    static readonly Vector2 BoxEntry = new(0, -50), FigureEntry = new(-110, 0);

    public Node dialogElement = null!;
    public Group fading = null!;
    public Box box = null!, stand = null!;
    public Image ribbon = null!;
    public Text heroTitleTxt = null!, dialogTxt = null!;
    public Picture heroRibbon = null!, bossRibbon = null!;
    public SoundClip sound = null!;

    /// <summary>The speaker, animated.</summary>
    public Puppet figure = null!;

    /// <summary>Shown when the whole text is visible, so that a click goes on.</summary>
    public Node onward = null!;

    int _speaker;
    Action? _sceneGoesOn;
    Tween _typing;
    Vector2 _boxPlace, _standPlace;

    public bool IsShowing => dialogElement.Active && fading.takesTaps;

    public override void Created()
    {
        _boxPlace = box.offset;
        _standPlace = stand.offset;
    }

    public override void Step() => onward.Active = !_typing.IsRunning;

    /// <param name="heroId">The speaking hero. Below 0 for the dragon.</param>
    /// <param name="dialog">The text key of the speech, without "tutorial/".</param>
    /// <param name="scene">A widget of the popup that the speech has to cover. Null if it isn't about a popup.</param>
    /// <param name="goOn">Called by the last click. If null, the tutorial goes on.</param>
    public void ShowDialog(int heroId, string dialog, Node? scene = null, Action? goOn = null)
    {
        _sceneGoesOn = goOn;
        SceneManager.Instance.TutorialUi?.RiseAbove(scene);
        var comesUp = !dialogElement.Active;
        dialogElement.Active = fading.takesTaps = true;
        if (comesUp)
        {
            fading.alpha = 0;
            Enter(box, _boxPlace, BoxEntry);
        }
        if (comesUp || heroId != _speaker)
            Introduce(heroId);
        fading.FadeTo(1, FadeSeconds).RealTime();

        dialogTxt.text = LocalizeUtils.GetText(LocalizeKey.TUTORIAL_DIALOG + dialog);
        _typing = dialogTxt.TypeText(TypingSeconds).RealTime();
        SoundManager.Instance.PlaySound(sound);
    }

    /// <summary>Hides the box. It ignores clicks at once, and fades out unless another speech follows.</summary>
    public void HideDialog()
    {
        _sceneGoesOn = null;
        fading.takesTaps = false;
        fading.FadeTo(0, FadeSeconds).RealTime().OnDone(() => dialogElement.Active = fading.takesTaps);
    }

    public void OnNextBtnClick()
    {
        if (_typing.IsRunning)
            dialogTxt.TypeText(0).RealTime();
        else if (_sceneGoesOn != null)
            _sceneGoesOn();
        else
            TutorialManager.Instance.CompleteCurrentTutorial();
    }

    void Introduce(int heroId)
    {
        var isBoss = heroId < 0;
        _speaker = heroId;
        heroTitleTxt.text = isBoss ? LocalizeUtils.GetText(LocalizeKey.TUTORIAL_NAME_BOSS) : LocalizeUtils.GetHeroName(heroId);
        ribbon.picture = isBoss ? bossRibbon : heroRibbon;
        figure.skin = isBoss ? Boss : BaseData.Instance.HomeData.GetSplashArt(heroId)!.GetAsset(0)!;
        figure.Node.Scale = new(isBoss ? BossScale : HeroScale);
        figure.Play(AnimationConstants.IDLE_NAME, loop: true);
        Enter(stand, _standPlace, FigureEntry);
    }

    static void Enter(Box widget, Vector2 place, Vector2 from)
    {
        widget.offset = place + from;
        widget.Node.MoveTo(place, EntrySeconds).Ease(Ease.OutBack).RealTime();
    }
}
