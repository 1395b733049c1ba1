namespace Lampway;

/// <summary>Lowers armour and resistance. Further ones strengthen the first one, up to a limit, without making it last longer.</summary>
[Kept]
public class ArmorReduceEffect : DynamicEffect
{
    float _armor, _resistance;
    int _maxStack, _stack;

    public void Init(BaseUnit target, float armorReduce, int maxStack, float duration) => Init(target, armorReduce, armorReduce, maxStack, duration);

    /// <param name="maxStack">With 0, several effects don't combine: each counts by itself, for its own time.</param>
    public void Init(BaseUnit target, float armorReduce, float resistanceReduce, int maxStack, float duration)
    {
        this.target = target;
        _armor = armorReduce;
        _resistance = resistanceReduce;
        _maxStack = maxStack;
        liveTime = duration;
        Init();
    }

    protected override void Begin(BaseUnit target)
    {
        _stack = 0;
        Shred();
    }

    protected override void HandleOnNewEffectAdded(DynamicEffect effect)
    {
        if (_maxStack == 0 || effect is not ArmorReduceEffect { isAcceptable: true, _maxStack: > 0 } || effect.id != id)
            return;

        if (_stack < _maxStack)
            Shred();
        effect.isAcceptable = false;
    }

    void Shred()
    {
        _stack++;
        Lend(Bearer.Stats.Armor, -_armor);
        Lend(Bearer.Stats.Resistance, -_resistance);
    }
}
