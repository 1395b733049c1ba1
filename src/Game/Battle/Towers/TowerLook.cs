namespace Lampway;

/// <summary>How a tower comes and goes: a ghost while it is only thought of, then it springs up, and in the end it sinks.</summary>
public class TowerLook : Component
{
    const string BuildClip = "build";
    const float GhostAlpha = .68f, FadeInSeconds = .12f, RoofShare = .85f, SinkSeconds = .25f;

    /// <summary>On the object that holds its pieces and figures.</summary>
    public StateAnimator animator = null!;

    /// <summary>All of it in one picture: faded, its pieces would show through each other.</summary>
    public Sprite ghost = null!;

    /// <summary>Shows the tower that it replaces, for a moment.</summary>
    public Sprite former = null!;

    /// <summary>World units from the ground to its roof, without the flag or spire that is the last of its picture.</summary>
    public float Height => ghost.picture!.Bounds.Max.Y / Screen.UnitsPerWorldUnit * RoofShare;

    Action Stand => field ??= StandStill;

    public override void Deactivated() => InvokeProxy.Iinvoke.DropInvoke(this);

    public void ShowGhost()
    {
        ghost.Node.Active = true;
        animator.Node.Active = false;
        ghost.color = ghost.color with { A = 0 };
        former.Node.Active = false;
        ghost.FadeTo(GhostAlpha, FadeInSeconds).RealTime();
    }

    public void Build(bool isUpgrade)
    {
        ghost.Node.Active = false;
        animator.Node.Active = true;
        animator.enabled = true;
        animator.Show(BuildClip, 0);
        animator.Fire(BuildClip);
        InvokeProxy.Iinvoke.Invoke(this, Stand, animator.LengthOf(BuildClip));
        EffectSpawner.Take<BaseEffect>(EffectIdConstants.BUILD_TOWER).Init(Node.WorldPosition);
        if (isUpgrade)
            SoundManager.Instance.PlayTowerUpgrade();
        else
            SoundManager.Instance.PlayTowerBuild();
    }

    /// <summary>The old tower sinks into the dust from which this one springs.</summary>
    public void Replace(TowerLook? old)
    {
        former.picture = old?.ghost.picture;
        former.Node.Scale = Vector2.One;
        former.Node.Active = true;
        former.Node.ScaleTo(new Vector2(.7f, 0), SinkSeconds).Ease(Ease.InQuad);
    }

    /// <summary>Leaves a likeness to do so: the tower itself is gone at once.</summary>
    public void Crumble()
    {
        var ruin = EffectSpawner.Take<BaseEffect>(EffectIdConstants.SELL_TOWER);
        ruin.myRenderer!.picture = ghost.picture;
        ruin.Init(Node.WorldPosition);
        SoundManager.Instance.PlayTowerSell();
    }

    /// <summary>An animator costs every tick, also when it moves nothing.</summary>
    void StandStill()
    {
        animator.Show(AnimationConstants.IDLE, 0);
        animator.enabled = false;
        former.Node.Active = false;
    }
}
