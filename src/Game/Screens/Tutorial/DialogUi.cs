namespace Lampway;

/// <summary>The box in which a hero or the dragon speaks. A click shows the whole text at once or, if it is complete, goes on.</summary>
public class DialogUi : Component
{
    const float TypingSeconds = 1, FadeSeconds = .15f, EntrySeconds = .28f;
    const string Boss = "enemies/embral";

    /// <summary>For how many seconds a speech that interrupts a battle ignores clicks, because they were meant for the battle.</summary>
    const float SurpriseSeconds = .5f;

    const float HeroScale = 3.7f;

    /// <summary>The scale of Embral, the dragon, when she speaks. At that of the heroes she would be far too large.</summary>
    internal const float BossScale = 1.75f;

    /// <summary>From where the box (`BoxEntry`) and the speaker (`FigureEntry`) slide in, in screen units from where they stop.</summary>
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

    /// <summary>The sign "Click to go on". Hidden until the whole text is visible.</summary>
    public Node onward = null!;

    int _speaker;
    Action? _sceneGoesOn;
    Tween _typing;
    double _listensFrom;
    Vector2 _boxPlace, _standPlace;

    public bool IsShowing => dialogElement.Active && fading.takesTaps;

    public override void Created()
    {
        _boxPlace = box.offset;
        _standPlace = stand.offset;
    }

    public override void Step() => onward.Active = !_typing.IsRunning;

    /// <param name="heroId">The speaking hero's id. Below 0 for the dragon.</param>
    /// <param name="dialog">The text key of the speech, without "tutorial/".</param>
    /// <param name="scene">The speech appears in front of the popup that contains this widget. If null, it appears behind all popups.</param>
    /// <param name="goOn">Called when the player has read the text and clicks. If null, the tutorial's current step is completed instead.</param>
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
            _listensFrom = GameController.IsNull ? 0 : World.Clock.RealNow + SurpriseSeconds;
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
        if (World.Clock.RealNow < _listensFrom)
            return;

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
