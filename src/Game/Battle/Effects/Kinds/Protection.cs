namespace Lampway;

/// <summary>Shield points, which are lost before health. A new shield replaces them. Of two different kinds, the first to end removes them.</summary>
public abstract class ShieldPointsEffect : LivingEffect
{
    protected float ShieldPoint { get; set; }

    public virtual void SetSheild(float shieldPoint, float duration, BaseUnit? unit)
    {
        ShieldPoint = shieldPoint;
        liveTime = duration;
        target = unit;
    }

    protected abstract bool BreaksWhenEmpty(BaseUnit target);

    protected override void Begin(BaseUnit target) => target.SheildPoint = ShieldPoint;

    protected override void Follow(BaseUnit target)
    {
        base.Follow(target);
        if (target.SheildPoint <= 0 && BreaksWhenEmpty(target))
            Expire();
    }

    protected override void End(BaseUnit target) => target.SheildPoint = 0;
}

public class Enemy27SheildEffect : ShieldPointsEffect
{
    protected override bool BreaksWhenEmpty(BaseUnit target) => true;
}

/// <summary>A shield. A hero's is shown on the health bar, and breaks when it is used up. On others, it is seen until its time is over.</summary>
public class SheildEffect : ShieldPointsEffect
{
    public Node? goEffect;

    ShieldProgressController? _shieldProgress;

    /// <param name="ratio">The shield's points, as a share of the unit's full health.</param>
    public void SetSheildData(float ratio, float duration, BaseUnit unit) => SetSheild(unit.maxHealth * ratio, duration, unit);

    public override void SetSheild(float shieldPoint, float duration, BaseUnit? unit)
    {
        base.SetSheild(shieldPoint, duration, unit);
        EnableEffectVfx(true);
    }

    /// <summary>Refills the shield and starts its time again.</summary>
    [Kept]
    public void RefreshSheild(float shieldPoint, float duration)
    {
        SetSheild(shieldPoint, duration, target);
        if (!IsRunning)
            return;

        InvokeProxy.Iinvoke.DropInvoke(this);
        ApplyLiveTime(duration);
        Begin(Bearer);
    }

    public virtual void EnableEffectVfx(bool enable) => goEffect?.Active = enable;

    protected override bool BreaksWhenEmpty(BaseUnit target) => target is BaseHero;

    protected override void Begin(BaseUnit target)
    {
        base.Begin(target);
        if (target is not BaseHero { healthBarBg: { } bar } hero)
            return;

        if (!_shieldProgress.Exists())
            _shieldProgress = World.Content.Load<ShieldProgressController>(ShieldProgressController.Template)!.CreateInstance(bar);
        _shieldProgress.Node.MoveTo(bar);
        _shieldProgress.InitProgress(hero, ShieldPoint);
    }

    protected override void End(BaseUnit target)
    {
        base.End(target);
        _shieldProgress?.Node.Active = false;
    }
}

/// <summary>The shield that absorbs damage for Graldur and allies near him. Its look matches his skin.</summary>
public class GraldurSheildEffect : SheildEffect
{
    /// <summary>The scale of the shield on a soldier: smaller than on a hero, because soldiers stand close together.</summary>
    static readonly Vector2 SoldierSize = new(.7f, .9f);

    public SkinLooks skins = null!;

    public void SetIdSkin(int skinId, BaseUnit wearer)
    {
        skins.Show(skinId);
        skins.Node.Scale = wearer is BaseHero ? Vector2.One : SoldierSize;
    }
}

public class ImmortalEffect : DynamicEffect
{
    public override bool CheckCanAddAffect(BaseUnit target) => !target.isDead && liveTime > 0;

    public override bool IsEffectBuff() => true;

    protected override void Begin(BaseUnit target) => target.SetImportal(true);

    protected override void End(BaseUnit target) => target.SetImportal(target.HasEffect<ImmortalEffect>());
}

/// <summary>Keeps new effects off its target, except buffs.</summary>
public class AntiDebuffEffect : AboutUnderDynamicEffect
{
    public override bool IsEffectBuff() => true;

    protected override void HandleOnNewEffectAdded(DynamicEffect effect)
    {
        base.HandleOnNewEffectAdded(effect);
        effect.isAcceptable &= effect.IsEffectBuff();
    }
}

/// <summary>Keeps each new <see cref="HealingEffect"/> off its target. Other healing, such as life steal, still works.</summary>
public class AntiHealingEffect : DynamicEffect
{
    protected override void HandleOnNewEffectAdded(DynamicEffect effect)
    {
        base.HandleOnNewEffectAdded(effect);
        effect.isAcceptable &= effect.myType != EFFECT_TYPE.BUFF_HEALING;
    }
}

/// <summary>Removes all debuffs, and keeps new ones off its target.</summary>
[Kept]
public class CleanseEffect : DynamicEffect
{
    public override bool IsEffectBuff() => true;

    protected override void Begin(BaseUnit target)
    {
        target.Immune();
        target.RemoveAllEffectDebuff();
    }

    protected override void End(BaseUnit target) => target.RemoveImmune();
}
