namespace Lampway;

/// <summary>Night at the Last Lamp. Lucius and Daena are played by others, and take the field themselves when it is over.</summary>
public class TallyComesScene : PrologueScene
{
    public TallyVisit visit = null!;

    readonly List<BaseHero> _waiting = [];

    public override void Created()
    {
        base.Created();
        foreach (var hero in HeroSpawner.Instance.GetListHeroActive())
        {
            if (!hero.IsActive)
                continue;

            _waiting.Add(hero);
            hero.Node.Active = false;
        }
    }

    public override void Destroyed()
    {
        base.Destroyed();
        foreach (var hero in _waiting)
        {
            if (!hero.Exists())
                continue;

            hero.Node.Active = true;
            UpdateManager.Instance.Register(hero);
        }
    }

    /// <summary>Also who skips it sees who speaks to him.</summary>
    public override void SkipCutScene()
    {
        visit.Stay();
        base.SkipCutScene();
    }
}

/// <summary>Embral and her bailiffs. She comes up to the player to speak to him, and when he has heard her they all go.</summary>
public class TallyVisit : Component
{
    const string LandsClip = "appear", LeavesClip = "fly_out";
    const float WayBack = 8, StepSeconds = .95f;

    public Puppet embral = null!;
    public Node column = null!, halt = null!;

    /// <summary>The scene is told, or she speaks.</summary>
    static bool IsAwaited => TutorialManager.Instance.IsCurrentTutorial(AnyTutorialConstants.SHOW_ANIM_0)
        || TutorialManager.Instance.IsCurrentTutorial(AnyTutorialConstants.DIALOG_BOSS_0);

    static Node? Speaker => SceneManager.Instance.TutorialUi?.DialogUi.figure.Node;

    /// <summary>Where the battle's view shows what stands beside the box of speeches.</summary>
    static Vector2 BesideBox
    {
        get
        {
            var screen = World.Current.Screen.Size;
            return ((Speaker?.WorldPosition.AsVector2() ?? Vector2.Zero) - screen / 2) * (2 * CameraController.Instance.OrthographicSize / screen.Y);
        }
    }

    public void Land()
    {
        embral.Node.Active = true;
        embral.Play(LandsClip);
    }

    public void Halt() => Order(AnimationConstants.IDLE_NAME);

    /// <summary>She flies up to where she is going to speak.</summary>
    public void StepUp()
    {
        embral.Play(AnimationConstants.RUN_NAME, loop: true);
        embral.Node.MoveTo(BesideBox, StepSeconds).Ease(Ease.InOutSine);
        embral.Node.ScaleTo(Speaker?.Scale ?? Vector2.One, StepSeconds).Ease(Ease.InQuad);
    }

    /// <summary>The scene is over. As long as she speaks, the box shows her.</summary>
    public void Stay()
    {
        Node.MoveTo(MapController.Instance.Node, keepPlace: true);
        column.WorldPosition = halt.WorldPosition;
        Halt();
        embral.Node.Active = false;
        Run(Leave());
    }

    IEnumerable<Wait> Leave()
    {
        yield return Wait.Until(() => !IsAwaited);
        embral.Node.MoveTo(BesideBox, 0);
        embral.Node.ScaleTo(Speaker?.Scale ?? Vector2.One, 0);
        embral.Node.Active = true;
        embral.Play(LeavesClip);

        foreach (var bailiff in column.Children)
            bailiff.Get<Actor>()?.Turn();
        Order(AnimationConstants.RUN_NAME);
        var seconds = embral.LengthOf(LeavesClip);
        column.MoveTo(column.Position.AsVector2() - new Vector2(WayBack, 0), seconds);
        yield return Wait.Seconds(seconds);
        Node.Destroy();
    }

    void Order(string clip)
    {
        List<Puppet> bailiffs = [];
        column.GetAll(bailiffs);
        bailiffs.ForEach(bailiff => bailiff.Play(clip, loop: true));
    }
}

/// <summary>Lydia comes on her glass sail, and lets an orb burst where the enemies are thickest.</summary>
public class LydiaComesScene : PrologueScene
{
    const string PipeEnd = "muzzle";

    public Puppet lydia = null!;
    public Node landing = null!, burst = null!;
    public Flight orb = null!;

    public void Throw()
    {
        orb.Node.WorldPosition = lydia.PlaceOf(PipeEnd);
        orb.Node.Active = true;
        orb.FlyTo(MapTutorial.Instance.ThickestCrowd(HeroType.Lydia).AsVector2()).OnDone(Burst);
    }

    /// <summary>She stands there until she herself has taken the field: that takes her a moment.</summary>
    public override void SkipCutScene()
    {
        landing.Active = true;
        landing.MoveTo(MapController.Instance.Node, keepPlace: true);
        base.SkipCutScene();
    }

    void Burst()
    {
        orb.Node.Active = false;
        burst.WorldPosition = orb.Node.WorldPosition;
        burst.Active = true;
        camOverview.Node.Shake(.12f, .3f);
    }
}
