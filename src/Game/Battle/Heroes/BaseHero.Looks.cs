using static Lampway.AnimationConstants;

namespace Lampway;

// What is seen and heard of him.
public partial class BaseHero
{
    const string StunClip = "stun";

    /// <summary>Of his figure, for <see cref="mixClip"/>.</summary>
    protected const int MixTrack = 1;

    const float GraveSeconds = 3, FadeSeconds = 0.35f;

    /// <summary>He doesn't turn for what is all but straight above or below him.</summary>
    const float TurningMargin = 0.02f;

    /// <summary>Goes on beside all others as long as he stands: a flame that flickers, a coin that spins.</summary>
    public string? mixClip;

    /// <summary>What his health bar's fill lies on.</summary>
    public Node? healthBarBg;
    public Image? healthBar;
    public Picture? healthyFill, woundedFill;
    public Sprite? aura, graveGo;
    public HeroRebornEffect? rebornEffect;

    bool _isBarHidden;

    public int SkinId => heroSkinComponent?.Id ?? 0;

    /// <summary>Where his shots leave.</summary>
    public virtual Vector3 FirePoint => myAnimSkeleton!.PlaceOf("muzzle");

    /// <summary>What his melee clips raise when the blow lands.</summary>
    protected virtual string BlowEvent => ATTACK_MELEE_NAME;

    Action ShowGrave => field ??= SetActiveGrave;
    Action HideGrave => field ??= () => graveGo?.Node.Active = false;

    protected override IEnumerable<string> Mistakes() =>
        base.Mistakes().Concat(MistakesIn(clips.melee, BlowEvent)).Concat(MistakesIn(clips.range, ATTACK_RANGE_NAME));

    public virtual string GetAnimationName(AnimationType type) => type switch
    {
        AnimationType.MELEE_ATTACK => RandomUtils.Random(clips.melee)!,
        AnimationType.RANGE_ATTACK => RandomUtils.Random(clips.range)!,
        AnimationType.MOVE => RUN_NAME,
        AnimationType.DIE => DIE_NAME,
        AnimationType.SKILL0 => SKILL_ACTIVE_NAME,
        AnimationType.SKILL1 => SKILL_PASSIVE1_NAME,
        AnimationType.SKILL2 => SKILL_PASSIVE2_NAME,
        AnimationType.SKILL3 => SKILL_PASSIVE3_NAME,
        _ => IDLE_NAME,
    };

    /// <summary>From a list with one for each of his outfits; the first stands in where it is too short.</summary>
    public T ForSkin<T>(List<T> bySkin) => bySkin[SkinId < bySkin.Count ? SkinId : 0];

    public float GetDurationAnim(string clip) => myAnimSkeleton?.LengthOf(clip) ?? 0;

    public override void PlayIdleAnim() => animationModule.Loop(GetAnimationName(AnimationType.IDLE));

    /// <summary>Only his figure turns; his bar and his grave don't.</summary>
    public override void Flip(float positionX)
    {
        if (Math.Abs(positionX - Position.X) > TurningMargin)
            SetFlip(positionX > Position.X);
    }

    public void Face(Vector3 point) => Flip(point.X);

    /// <summary>Hidden, it stays so however his health changes.</summary>
    public void SetActiveHealthBar(bool isActive)
    {
        _isBarHidden = !isActive;
        ShowHealth();
    }

    /// <summary>His body fades, and a stone rises in its place.</summary>
    protected virtual void SetActiveGrave()
    {
        if (graveGo == null)
            return;

        myAnimSkeleton?.FadeTo(0, FadeSeconds);
        graveGo.Node.Active = true;
        graveGo.Node.Scale = new Vector2(0.6f, 0);
        graveGo.Node.ScaleTo(Vector2.One, FadeSeconds).Ease(Ease.OutBack);
    }

    protected virtual void Fall()
    {
        myAnimSkeleton?.Clear(MixTrack);
        animationModule.PlayAndHold(GetAnimationName(AnimationType.DIE));
        soundModule?.PlaySound(SoundType.DIE);
        aura?.FadeTo(0, FadeSeconds);
        InvokeProxy.Iinvoke.Invoke(this, ShowGrave, GraveSeconds);
    }

    /// <summary>One foot meets the road.</summary>
    protected virtual void Tread() => soundModule?.PlaySound(SoundType.MOVE);

    void Appear()
    {
        InvokeProxy.Iinvoke.CancelInvoke(this, ShowGrave);
        SetVisible(true);
        SetFlip(isFlip);
        PlayIdleAnim();
        if (mixClip != null)
            myAnimSkeleton?.Play(mixClip, loop: true, MixTrack);
        SetActiveHealthBar(true);
        Glow();
        if (graveGo == null)
            return;

        graveGo.Node.ScaleTo(new Vector2(0.6f, 0), FadeSeconds / 2).OnDone(HideGrave);
        FadeIn(myAnimSkeleton);
        FadeIn(aura);
    }

    static void FadeIn(Visual? visual)
    {
        visual?.color = visual.color with { A = 0 };
        visual?.FadeTo(1, FadeSeconds);
    }

    void Glow()
    {
        if (rebornEffect != null)
            EffectSpawner.Take<HeroRebornEffect>(rebornEffect.id).InitOn(this);
    }

    void ShowHealth()
    {
        healthBarBg?.Active = health > 0 && !_isBarHidden;
        healthBar?.fill = HealthPercent;
        healthBar?.picture = HealthPercent < HeroButton.LowHealth ? woundedFill : healthyFill;
        btnHeroUI?.UpdateHealthUI(HealthPercent);
    }
}
