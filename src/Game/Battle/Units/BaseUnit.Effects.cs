namespace Lampway;

// The status effects on it. They enter and leave the list themselves.
public partial class BaseUnit
{
    /// <summary>Its lists have room for so many from the start.</summary>
    const int UsualEffects = 8;

    /// <summary>In the order in which they were accepted.</summary>
    public readonly List<DynamicEffect> myEffects = new(UsualEffects);

    /// <summary>The last that its skills made jump up. By now it may be another unit's.</summary>
    public SkillNumber? lastNumber;

    /// <summary>An effect asks to be let on. A listener refuses it by clearing its <see cref="DynamicEffect.isAcceptable"/>.</summary>
    public Signal<DynamicEffect> OnNewEffectAdded = new(UsualEffects);
    public Signal<(BaseUnit Unit, DynamicEffect Effect)> OnEffectRemoved = new();

    /// <summary>Those about to be ended. Ending one may begin another removal, which stacks its own on top.</summary>
    readonly List<EffectHandle> _ending = new(UsualEffects);

    Action<DynamicEffect> _refuseDebuffs = null!;

    public void EventNewEffectAdded(DynamicEffect effect) => OnNewEffectAdded.Raise(effect);

    public void EventEffectRemoved(DynamicEffect effect) => OnEffectRemoved.Raise((this, effect));

    /// <summary>It refuses new debuffs, until <see cref="RemoveImmune"/> was called as often.</summary>
    public void Immune() => OnNewEffectAdded += _refuseDebuffs;

    public void RemoveImmune() => OnNewEffectAdded -= _refuseDebuffs;

    public virtual bool HasEffect(int id) => GetEffect(id) != null;
    public virtual bool HasEffect<T>() where T : class => CountEffects<T>() > 0;
    [Kept] public virtual bool HasMoreEffect<T>() where T : class => CountEffects<T>() > 1;

    public virtual DynamicEffect? GetEffect(int id)
    {
        foreach (var effect in myEffects)
        {
            if (effect.id == id)
                return effect;
        }
        return null;
    }

    /// <summary>A new list at every call.</summary>
    [Kept] public virtual List<DynamicEffect> GetEffects(int id) => myEffects.FindAll(effect => effect.id == id);

    /// <inheritdoc cref="GetEffects(int)"/>
    [Kept] public virtual List<T> GetEffects<T>() where T : class => [.. myEffects.OfType<T>()];

    [Kept] public bool CheckIsEffectBuff(DynamicEffect? effect) => effect.Exists() && effect.IsEffectBuff();

    /// <summary>The first one with that id.</summary>
    public void RemoveEffect(int id) => GetEffect(id)?.OnGetRemove();

    [Kept] public virtual void RemoveEffect(EFFECT_TYPE effectTyppe) => EndEffects(static (effect, type) => effect.myType == type, effectTyppe);
    [Kept] public void RemoveAllEffect(int id) => EndEffects(static (effect, id) => effect.id == id, id);
    public virtual void RemoveAllEffect() => EndEffects(static (_, _) => true, 0);
    public virtual void RemoveAllEffectDebuff() => EndEffects(static (effect, _) => effect.IsDebuffEffect(), 0);

    /// <summary>More than the debuffs: all that is no buff, but for those with that id.</summary>
    [Kept] public virtual void RemoveAllEffectDebuff(int effectIgnoreId) => EndEffects(static (effect, id) => !effect.IsEffectBuff() && effect.id != id, effectIgnoreId);

    /// <summary>Moves as fast as the slows and the ice that are on it now allow; the dead fall at full speed.</summary>
    public void FitAnimationSpeedToEffects()
    {
        var speed = 1f;
        foreach (var effect in myEffects)
            speed *= effect.AnimationSpeed;
        SetAnimationSpeed(isDead ? 1 : speed);
    }

    static void HandleOnNewEffectAdded(DynamicEffect effect) => effect.isAcceptable &= !effect.IsDebuffEffect();

    /// <summary>They would notice in their next step, but by then they would have acted on the new life.</summary>
    void EndLeftOverEffects() => EndEffects(static (effect, isDead) => isDead || effect.HasOutlivedTarget, isDead);

    int CountEffects<T>()
    {
        var count = 0;
        foreach (var effect in myEffects)
            count += effect is T ? 1 : 0;
        return count;
    }

    void EndEffects<T>(Func<DynamicEffect, T, bool> isChosen, T by)
    {
        var first = _ending.Count;
        foreach (var effect in myEffects)
        {
            if (isChosen(effect, by))
                _ending.Add(effect.Handle);
        }
        for (var i = first; i < _ending.Count; i++)
            _ending[i].End();
        _ending.RemoveRange(first, _ending.Count - first);
    }
}
