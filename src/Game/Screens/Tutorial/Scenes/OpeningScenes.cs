namespace Lampway;

/// <summary>The first scene of the prologue, at night. If it is skipped, its figures still appear, because one of them speaks next.</summary>
public class TallyComes : StagedScene
{
    public TallyVisit visit = null!;

    public override void SkipCutScene()
    {
        visit.Stay();
        base.SkipCutScene();
    }
}

/// <summary>The figures of the first scene: the dragon Embral, who comes close to speak to the player, and her bailiffs. Then all leave.</summary>
public class TallyVisit : Component
{
    const string LandsClip = "appear", LeavesClip = "fly_out";

    /// <summary>How far the bailiffs walk while Embral flies away, in world units. Enough to leave the view.</summary>
    const float WayBack = 8;

    const float StepSeconds = .95f;

    public Puppet embral = null!;
    public Node column = null!, halt = null!;

    /// <summary>The music while Embral is there.</summary>
    public SoundClip? tune;

    /// <summary>True while the figures must stay, because the scene is running or Embral speaks.</summary>
    static bool IsAwaited => TutorialManager.Instance.IsCurrentTutorial(AnyTutorialConstants.SHOW_ANIM_0)
        || TutorialManager.Instance.IsCurrentTutorial(AnyTutorialConstants.DIALOG_BOSS_0);

    /// <summary>Where Embral must stand in the battle to be seen exactly where the speech box will show her.</summary>
    static Vector2 BesideBox
    {
        get
        {
            var screen = World.Current.Screen.Size;
            var speaker = SceneManager.Instance.TutorialUi?.DialogUi.figure.Node.WorldPosition.AsVector2() ?? Vector2.Zero;
            return (speaker - screen / 2) * (2 * CameraController.Instance.OrthographicSize / screen.Y);
        }
    }

    BattleMusic? Music => World.First<BattleMusic>();

    public void Land()
    {
        embral.Node.Active = true;
        embral.Play(LandsClip);
        Music?.TurnTo(tune);
    }

    public void Halt() => Order(AnimationConstants.IDLE_NAME);

    /// <summary>Moves Embral to the place where she will speak.</summary>
    public void StepUp()
    {
        embral.Play(AnimationConstants.RUN_NAME, loop: true);
        Approach(StepSeconds);
    }

    /// <summary>Called when the scene is over. Puts all figures in their places, and hides Embral while the speech box shows her.</summary>
    public void Stay()
    {
        Node.StayOnMap();
        column.WorldPosition = halt.WorldPosition;
        Halt();
        Approach(0);
        embral.Node.Active = false;
        Music?.TurnTo(tune);
        Run(Leave());
    }

    void Approach(float seconds)
    {
        embral.Node.MoveTo(BesideBox, seconds).Ease(Ease.InOutSine);
        embral.Node.ScaleTo(DialogUi.BossScale, seconds).Ease(Ease.InQuad);
    }

    IEnumerable<Wait> Leave()
    {
        yield return Wait.Until(() => !IsAwaited);
        Music?.TurnTo(null);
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

/// <summary>The scene in which Lydia arrives on her glass sail. She lets an orb burst where the player will soon use her skill.</summary>
public class LydiaComes : PrologueScene
{
    const string PipeEnd = "muzzle";

    public Puppet lydia = null!;
    public Node landing = null!, burst = null!;
    public Flight orb = null!;

    public void Throw()
    {
        orb.Node.WorldPosition = lydia.PlaceOf(PipeEnd);
        orb.Node.Active = true;
        orb.goal = MapTutorial.Instance.pointUseSkillLydia;
        orb.Fly();
    }

    public void Burst()
    {
        orb.Node.Active = false;
        burst.WorldPosition = orb.Node.WorldPosition;
        burst.Active = true;
    }

    /// <summary>Leaves the scene's Lydia on the map for a moment, while the hero herself appears.</summary>
    public override void SkipCutScene()
    {
        landing.StayOnMap();
        base.SkipCutScene();
    }
}
