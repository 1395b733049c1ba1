namespace Lampway;

/// <summary>
/// The game's ending, shown once after the victory on the last map: the dragon Embral signs another contract on her rock, and then travels down the
/// road to the harbour. Timed to its tune.
/// </summary>
public class EndingScene : SceneController
{
    const float DarkSeconds = .3f, LineSeconds = .25f;

    public Camera view = null!;
    public Node rock = null!, road = null!;

    /// <summary>Covers the picture while it changes to the next one, except between the moments on the rock.</summary>
    public Group dark = null!;

    /// <summary>The line of text below a picture.</summary>
    public Group caption = null!;
    public Text line = null!;

    /// <summary>The moments on the rock, before the pictures of the road.</summary>
    public List<EndingMoment> moments = [];
    public SoundClip tune = null!;

    /// <summary>The second of the tune at which the pictures of the road begin.</summary>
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
        var cut = World.Clock.Now + roadBegins;   // game time, because it stops together with the tune while the window is in the background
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
            // The player has read faster than planned, so the tune jumps ahead.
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

/// <summary>A moment on the rock, with or without a speech. Ends after its seconds, or earlier if the player clicks the speech away.</summary>
public class EndingMoment
{
    public RoadPicture shot = null!;
    public float seconds;

    /// <summary>The speaking hero's id. Below 0 for the dragon.</summary>
    public int speaker;

    /// <summary>The text key of the speech, without "tutorial/". Empty if nobody speaks.</summary>
    public string text = "";
}
