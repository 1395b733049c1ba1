namespace Lampway;

/// <summary>The box in which somebody speaks. The first press shows all of it at once, the next goes on.</summary>
public class DialogUi : Component
{
    const float TypingSeconds = 1, FadeSeconds = .15f, EntrySeconds = .28f;
    const string Boss = "enemies/embral";

    const float HeroScale = 3.7f;

    /// <summary>At the size of a hero Embral would fill the screen.</summary>
    internal const float BossScale = 1.75f;

    /// <summary>From where the box rises, and the speaker steps up to it.</summary>
    static readonly Vector2 BoxEntry = new(0, -50), FigureEntry = new(-110, 0);

    public Node dialogElement = null!;
    public Group fading = null!;
    public Box box = null!, stand = null!;
    public Image ribbon = null!;
    public Text heroTitleTxt = null!, dialogTxt = null!;
    public Picture heroRibbon = null!, bossRibbon = null!;
    public SoundClip sound = null!;

    /// <summary>The speaker as he stands and moves.</summary>
    public Puppet figure = null!;

    /// <summary>All is said, and a press goes on.</summary>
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

    /// <param name="heroId">Below 0 it is the dragon.</param>
    /// <param name="dialog">The key of the speech, after "tutorial/".</param>
    /// <param name="scene">A widget of the one in front of which it is spoken, if that is a popup.</param>
    /// <param name="goOn">What the last press does; left out, the guide goes on.</param>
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

    /// <summary>It takes no more presses, and fades unless somebody speaks on at once.</summary>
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
