namespace Lampway;

// How a unit keeps the status effects on it. Effects add and remove themselves.
public partial class BaseUnit
{
    /// <summary>The capacity with which some of the unit's lists are created, so that they seldom have to grow.</summary>
    const int UsualEffects = 8;

    /// <summary>The effects on the unit, in the order in which they were accepted.</summary>
    public readonly List<DynamicEffect> myEffects = new(UsualEffects);

    /// <summary>The last damage number that this hero's skills showed over their victims. By now, it may belong to another hero.</summary>
    public SkillNumber? lastNumber;

    /// <summary>Raised when an effect is about to be added. A listener refuses it by clearing <see cref="DynamicEffect.isAcceptable"/>.</summary>
    public Signal<DynamicEffect> OnNewEffectAdded = new(UsualEffects);
    public Signal<(BaseUnit Unit, DynamicEffect Effect)> OnEffectRemoved = new();

    /// <summary>Effects that are being ended. Ending one may start another removal, which adds its own effects at the end.</summary>
    readonly List<EffectHandle> _ending = new(UsualEffects);

    Action<DynamicEffect> _refuseDebuffs = null!;

    public void EventNewEffectAdded(DynamicEffect effect) => OnNewEffectAdded.Raise(effect);

    public void EventEffectRemoved(DynamicEffect effect) => OnEffectRemoved.Raise((this, effect));

    /// <summary>Makes the unit refuse new debuffs until <see cref="RemoveImmune"/> has been called just as often.</summary>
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

    /// <summary>Returns all effects with that id, in a new list. Not used.</summary>
    [Kept] public virtual List<DynamicEffect> GetEffects(int id) => myEffects.FindAll(effect => effect.id == id);

    /// <summary>Returns all effects of that type, in a new list. Not used.</summary>
    [Kept] public virtual List<T> GetEffects<T>() where T : class => [.. myEffects.OfType<T>()];

    [Kept] public bool CheckIsEffectBuff(DynamicEffect? effect) => effect.Exists() && effect.IsEffectBuff();

    /// <summary>Ends the first effect with that id.</summary>
    public void RemoveEffect(int id) => GetEffect(id)?.OnGetRemove();

    [Kept] public virtual void RemoveEffect(EFFECT_TYPE effectTyppe) => EndEffects(static (effect, type) => effect.myType == type, effectTyppe);
    [Kept] public void RemoveAllEffect(int id) => EndEffects(static (effect, id) => effect.id == id, id);
    public virtual void RemoveAllEffect() => EndEffects(static (_, _) => true, 0);
    public virtual void RemoveAllEffectDebuff() => EndEffects(static (effect, _) => effect.IsDebuffEffect(), 0);

    /// <summary>Ends all effects that aren't buffs, not only debuffs. Those with that id stay. Not used.</summary>
    [Kept] public virtual void RemoveAllEffectDebuff(int effectIgnoreId) => EndEffects(static (effect, id) => !effect.IsEffectBuff() && effect.id != id, effectIgnoreId);

    /// <summary>Sets the speed of the unit's clips from the slows and the ice on it. A dead unit falls at full speed.</summary>
    public void FitAnimationSpeedToEffects()
    {
        var speed = 1f;
        foreach (var effect in myEffects)
            speed *= effect.AnimationSpeed;
        SetAnimationSpeed(isDead ? 1 : speed);
    }

    static void HandleOnNewEffectAdded(DynamicEffect effect) => effect.isAcceptable &= !effect.IsDebuffEffect();

    /// <summary>Ends effects from the unit's last life, which would otherwise affect its new one.</summary>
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
