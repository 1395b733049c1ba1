using static Lampway.AnimationConstants;

namespace Lampway;

// How a hero looks and sounds.
public partial class BaseHero
{
    const string StunClip = "stun";

    /// <summary>The number of the animation track for <see cref="mixClip"/>, which is repeated while other clips play.</summary>
    protected const int MixTrack = 1;

    const float GraveSeconds = 3, FadeSeconds = 0.35f;

    /// <summary>How far to the side a point must be for the hero to turn to it, in world units.</summary>
    const float TurningMargin = 0.02f;

    /// <summary>A clip that is repeated while others play, such as a flickering flame. Null if there is none.</summary>
    public string? mixClip;

    /// <summary>The background of the hero's health bar.</summary>
    public Node? healthBarBg;
    public Image? healthBar;
    public Picture? healthyFill, woundedFill;
    public Sprite? aura, graveGo;
    public HeroRebornEffect? rebornEffect;

    bool _isBarHidden;

    public int SkinId => heroSkinComponent?.Id ?? 0;

    /// <summary>Where the hero's shots start.</summary>
    public virtual Vector3 FirePoint => myAnimSkeleton!.PlaceOf("muzzle");

    /// <summary>Only for the check of templates: the event that melee clips must have, at which the hero strikes or, like Aldrych, shoots.</summary>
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

    /// <summary>Chooses the entry for the hero's outfit from a list with one for each. If the list is too short, the first.</summary>
    public T ForSkin<T>(List<T> bySkin) => bySkin[SkinId < bySkin.Count ? SkinId : 0];

    public float GetDurationAnim(string clip) => myAnimSkeleton?.LengthOf(clip) ?? 0;

    public override void PlayIdleAnim() => animationModule.Loop(GetAnimationName(AnimationType.IDLE));

    /// <summary>Turns the hero's figure towards that position, but not his health bar or his gravestone.</summary>
    public override void Flip(float positionX)
    {
        if (Math.Abs(positionX - Position.X) > TurningMargin)
            SetFlip(positionX > Position.X);
    }

    public void Face(Vector3 point) => Flip(point.X);

    /// <summary>Shows or hides the hero's health bar. A hidden one stays hidden when his health changes.</summary>
    public void SetActiveHealthBar(bool isActive)
    {
        _isBarHidden = !isActive;
        ShowHealth();
    }

    /// <summary>Fades the hero's body out, and shows a gravestone in its place.</summary>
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

    /// <summary>Plays the sound of a step. Called when a foot touches the ground.</summary>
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
