namespace Lampway;

/// <summary>The fire of Azarish's active skill. It burns on the ground around him, follows him, and lasts its full time even if he dies.</summary>
public class AzarishFire : GroundArea
{
    /// <summary>The seconds until the first of the fire's regular hits. Not 0, because it must first notice who stands in it.</summary>
    const float FirstSeconds = 0.1f;

    public SkinLooks skins = null!;

    /// <summary>What an enemy loses that has entered the fire: a share of its full health per second, for so many seconds (a boss: half).</summary>
    public readonly record struct Burn(float Share, float Seconds);

    readonly List<BaseUnit> _inside = [];
    Burn _burn;
    bool _isNew;

    Action OnTick => field ??= Tick;

    /// <param name="damage">What each enemy in the fire takes at each interval.</param>
    public void Init(BaseUnit shooter, int skinId, float radius, float seconds, float damage, float interval, Burn burn)
    {
        Shooter = shooter;
        Radius = radius;
        Damage = damage;
        _burn = burn;
        _isNew = true;
        skins.Show(skinId);
        skins.Node.GetBelow<BurningRim>()!.Burn(seconds);
        InvokeProxy.Iinvoke.InvokeRepeating(this, OnTick, FirstSeconds, interval);

        // Comes last, because a fire that lasts 0 seconds ends at once and cancels all delayed calls.
        LieFor(seconds);
    }

    public override void Step()
    {
        if (Shooter is { } dragon)
            Node.WorldPosition = dragon.Position;
    }

    public override void Parted(Shape other)
    {
        if (Sensor.UnitOf(other) is { } unit)
            _inside.Remove(unit);
    }

    public override void Deactivated() => _inside.Clear();

    protected override void Affect(BaseUnit unit)
    {
        _inside.Add(unit);
        BurningEffect.Put(unit, Shooter, _burn.Share * unit.maxHealth, _burn.Seconds);
    }

    /// <summary>Hurts all enemies in the fire. Only the first time, the damage is shown as a number, because there would be too many.</summary>
    void Tick()
    {
        for (var i = _inside.Count - 1; i >= 0; i--)
        {
            if (_isNew)
                SkillNumber.Hurt(Source, _inside[i], Damage, DamageType.MAGIC, AttackType.DAMAGE_OVER_TIME);
            else
                Source.Hurt(_inside[i], Damage, DamageType.MAGIC, AttackType.DAMAGE_OVER_TIME);
        }
        _isNew = false;
    }
}

/// <summary>A ring of flames that go out one after another, like the hours on a clock. They show how long a fire still burns.</summary>
public class BurningRim : Component
{
    const float DieSeconds = 0.2f;

    int _left;

    Action OnNext => field ??= () => Node.Children[--_left].ScaleTo(0, DieSeconds);

    public void Burn(float seconds)
    {
        _left = Node.Children.Count;
        for (var i = 0; i < _left; i++)
            Node.Children[i].Scale = Vector2.One;
        InvokeProxy.Iinvoke.InvokeRepeating(this, OnNext, seconds / (_left + 1), seconds / (_left + 1));
    }

    public override void Deactivated() => InvokeProxy.Iinvoke.DropInvoke(this);
}
