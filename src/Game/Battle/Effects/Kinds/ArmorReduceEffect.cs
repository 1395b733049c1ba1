namespace Lampway;

/// <summary>Lowers armour and resistance.</summary>
[Kept]
public class ArmorReduceEffect : DynamicEffect
{
    float _armor, _resistance;
    int _maxStack, _stack;

    public void Init(BaseUnit target, float armorReduce, int maxStack, float duration) => Init(target, armorReduce, armorReduce, maxStack, duration);

    /// <param name="maxStack">How many of these effects add up on a unit. All end with the first. With 0, any number, each for its own time.</param>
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
