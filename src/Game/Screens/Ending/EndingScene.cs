namespace Lampway;

/// <summary>
/// How the road ends. On her rock Embral is offered another contract, and then she goes down to the harbour, from fire to fire.
/// It is cut to its tune, and told on the world map.
/// </summary>
public class EndingScene : SceneController
{
    const float DarkSeconds = .3f, LineSeconds = .25f;

    public Camera view = null!;
    public Node rock = null!, road = null!;

    /// <summary>Lies over the pictures between two of them.</summary>
    public Group dark = null!;

    /// <summary>A line under a picture.</summary>
    public Group caption = null!;
    public Text line = null!;

    /// <summary>On the rock.</summary>
    public List<EndingMoment> moments = [];
    public SoundClip tune = null!;

    /// <summary>The second of the tune to which the road begins.</summary>
    public float roadBegins;

    readonly List<RoadPicture> _road = [];
    Group? _map;
    bool _isAnswered;

    static DialogUi? Box => SceneManager.Instance.TutorialUi?.DialogUi;

    public override void Created()
    {
        IsCache = false;
        road.GetAll(_road, inactive: true);
        _map = SceneManager.Instance.GetRoot(SceneNameConstants.WORLD_MAP)?.OutOfSight();
    }

    public override void OnShow() => Run(Tell());

    public override void OnHide()
    {
        Box?.HideDialog();
        BaseUser.Instance.InfoData.HasSeenEnding = true;
        BaseUser.Instance.InfoData.AddStackSaveData();
        SoundManager.Instance.PlayMusicMenu(SoundManager.HomeTune, fadeIn: true);
    }

    public override void Destroyed() => _map?.alpha = 1;

    IEnumerable<Wait> Tell()
    {
        var cut = World.Clock.Now + roadBegins;   // it stands still with the tune while the window is away
        SoundManager.Instance.PlayMusicFrom(tune, 0);
        rock.Active = true;
        dark.FadeTo(0, DarkSeconds);
        foreach (var moment in moments)
        {
            _isAnswered = false;
            var until = World.Clock.Now + moment.seconds;
            moment.shot.Show(view);
            if (moment.text == "")
                Box?.HideDialog();
            else
                Box?.ShowDialog(moment.speaker, moment.text, caption.Node, () => _isAnswered = true);
            yield return Wait.Until(() => _isAnswered || World.Clock.Now >= until);
        }
        Box?.HideDialog();
        yield return Darken();
        if (World.Clock.Now < cut - DarkSeconds)
        {
            // Somebody reads fast.
            cut = World.Clock.Now;
            SoundManager.Instance.PlayMusicFrom(tune, roadBegins);
        }

        rock.Active = false;
        foreach (var picture in _road)
        {
            picture.Show(view);
            if (picture.text != "")
                Say(picture.text, picture.textAfter);
            dark.FadeTo(0, DarkSeconds);
            cut += picture.seconds;
            yield return Wait.Until(() => World.Clock.Now >= cut - DarkSeconds);
            yield return Darken();
            picture.Node.Active = false;
        }
        Close();
    }

    Wait Darken()
    {
        caption.FadeTo(0, LineSeconds);
        dark.FadeTo(1, DarkSeconds);
        return Wait.Seconds(DarkSeconds);
    }

    void Say(string key, float delay)
    {
        line.key = key;
        caption.FadeTo(1, LineSeconds).Delay(delay);
    }
}

/// <summary>Somebody on the rock says something, or something is only seen. It goes by itself once it can be read.</summary>
public class EndingMoment
{
    public RoadPicture shot = null!;
    public float seconds;

    /// <summary>A hero; below 0 it is the dragon.</summary>
    public int speaker;

    /// <summary>The key of the speech, after "tutorial/"; empty while nobody speaks.</summary>
    public string text = "";
}
