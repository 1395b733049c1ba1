namespace Lampway;

/// <summary>How a tower appears and disappears: first as a transparent preview, then it springs up, and in the end it sinks.</summary>
public class TowerLook : Component
{
    const string BuildClip = "build";
    const float GhostAlpha = .68f, FadeInSeconds = .12f, RoofShare = .85f, SinkSeconds = .25f;

    /// <summary>The animator on the object that holds the tower's parts and figures.</summary>
    public StateAnimator animator = null!;

    /// <summary>The whole tower in one picture, for the preview. Separate parts would show through each other when they are transparent.</summary>
    public Sprite ghost = null!;

    /// <summary>Shows the tower that this one replaces, for a moment.</summary>
    public Sprite former = null!;

    /// <summary>About how high the tower is, in world units, without any flag or spire at its top.</summary>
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

    /// <summary>Lets the old tower sink into the dust from which this one springs up.</summary>
    public void Replace(TowerLook? old)
    {
        former.picture = old?.ghost.picture;
        former.Node.Scale = Vector2.One;
        former.Node.Active = true;
        former.Node.ScaleTo(new Vector2(.7f, 0), SinkSeconds).Ease(Ease.InQuad);
    }

    /// <summary>Lets a sold tower sink. An effect shows its picture, because the tower itself is gone at once.</summary>
    public void Crumble()
    {
        var ruin = EffectSpawner.Take<BaseEffect>(EffectIdConstants.SELL_TOWER);
        ruin.myRenderer!.picture = ghost.picture;
        ruin.Init(Node.WorldPosition);
        SoundManager.Instance.PlayTowerSell();
    }

    /// <summary>Switches the animator off after building. It costs time every tick, even if nothing moves.</summary>
    void StandStill()
    {
        animator.Show(AnimationConstants.IDLE, 0);
        animator.enabled = false;
        former.Node.Active = false;
    }
}
