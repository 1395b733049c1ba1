namespace Lampway;

/// <summary>Frost on the ground: it slows all enemies in it, and freezes those who stay too long. That of a power-up also hurts them.</summary>
public class FrostNova : PowerField
{
    /// <summary>The radius of the frost at a scale of 1, in world units.</summary>
    public const float OwnRadius = 2;

    /// <summary>How many seconds a power-up's flower takes to open. Only then its frost begins. A flower on the map is already open.</summary>
    const float SecondsToOpen = .4f;

    /// <summary>Seconds added to the frost's full time: for the sum, an enemy that enters it is set to take extra damage while stunned.</summary>
    const float BonusLingerSeconds = 1;

    /// <summary>How long the frost of a flower on the map lasts, in seconds.</summary>
    public float slowTime;

    /// <summary>After how many seconds in the frost of a flower on the map an enemy freezes.</summary>
    public float slowStunTime;

    /// <summary>By how many percent the frost of a flower on the map slows enemies.</summary>
    public float slowPercent;

    /// <summary>How long a flower on the map freezes an enemy, in seconds (bosses: half).</summary>
    public float frozenTime;

    readonly List<Victim> _victims = [];
    float _slowTime, _slowStun, _slowPercent, _frozenTime, _damagePerSec, _damageBonusStuningPercent;

    Action Open => field ??= () => CameraController.Shake();

    /// <summary>Starts the frost of a power-up. Its flower first has to open.</summary>
    /// <param name="slowTime">How many seconds the frost lasts.</param>
    /// <param name="slowStun">Seconds in the frost until an enemy freezes.</param>
    /// <param name="slowPercent">By how many percent the frost slows enemies: 50, not 0.5.</param>
    /// <param name="damageBonusStuningPercent">The extra damage that frozen and stunned enemies take, as a share.</param>
    public void Init(float slowTime, float slowStun, float slowPercent, float frozenTime, float damagePerSec, float damageBonusStuningPercent)
    {
        _slowTime = slowTime;
        _slowStun = slowStun;
        _slowPercent = slowPercent;
        _frozenTime = frozenTime;
        _damagePerSec = damagePerSec;
        _damageBonusStuningPercent = damageBonusStuningPercent;
        Spread(SecondsToOpen);
        After(SecondsToOpen, Open);
    }

    /// <summary>Starts the frost of a flower on the map. Such a flower is already open, so the frost works at once.</summary>
    public void Init()
    {
        _slowTime = slowTime;
        _slowStun = slowStunTime;
        _slowPercent = slowPercent;
        _frozenTime = frozenTime;
        _damagePerSec = 0;
        _damageBonusStuningPercent = 0;
        Spread(secondsToOpen: 0);
    }

    public override void Step()
    {
        for (var i = 0; i < _victims.Count; i++)
        {
            var victim = _victims[i];
            if (victim.FreezesAt > World.Clock.Now)
                continue;

            _victims[i] = victim with { FreezesAt = double.PositiveInfinity };
            Freeze(victim.Enemy.Unit);
        }
    }

    /// <summary>Ends the slow and the damage for an enemy that leaves the frost. If it is already frozen, it stays so.</summary>
    public override void Parted(Shape other)
    {
        for (var i = _victims.Count - 1; i >= 0; i--)
        {
            var (enemy, slow, bite, _) = _victims[i];
            if (enemy.Unit is { } victim && victim.Node != other.Node)
                continue;

            _victims.RemoveAt(i);
            slow.End();
            bite.End();
            if (enemy.Unit?.HasEffect(EffectIdConstants.FROZEN) == false)
                enemy.Unit.ExpireDamageBonusStuningPercent();
        }
    }

    public override void Deactivated() => _victims.Clear();

    protected override void Reach(BaseUnit unit)
    {
        if (unit.isDead)
            return;

        var slow = SlowEffect.Put(unit, _slowPercent, _slowTime, EffectIdConstants.SLOW_GLACIA);
        unit.SetDamageBonusStuningPercentTime(_damageBonusStuningPercent, _slowTime + BonusLingerSeconds);
        _victims.Add(new(new(unit), slow, Bite(unit), World.Clock.Now + _slowStun));
    }

    void Spread(float secondsToOpen)
    {
        Radius = OwnRadius;
        SetLayer(LayerConstants.ENEMY_ONLY);
        OpenAfter(secondsToOpen, _slowTime);
        LastFor(secondsToOpen + _slowTime);
    }

    EffectHandle Bite(BaseUnit unit)
    {
        if (_damagePerSec <= 0)
            return default;

        var bite = EffectSpawner.Take<PoisonEffect>(EffectIdConstants.FROSTBITE);
        bite.SetPoisonData(_slowTime, unit.Position, unit, size: 1, _damagePerSec, reduceMoveSpeedPercent: 0, reduceAttackSpeedPercent: 0, DamageType.MAGIC);
        bite.Init();
        return bite.Handle;
    }

    void Freeze(BaseUnit? enemy)
    {
        if (enemy is not { isDead: false })
            return;

        EffectSpawner.Take<FrozenEffect>(EffectIdConstants.FROZEN).Init(enemy, _frozenTime);
        enemy.SetDamageBonusStuningPercentTime(_damageBonusStuningPercent, _frozenTime);
    }

    readonly record struct Victim(UnitRef Enemy, EffectHandle Slow, EffectHandle Bite, double FreezesAt);
}
