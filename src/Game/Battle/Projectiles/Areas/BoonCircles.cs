namespace Lampway;

/// <summary>An area that lets each unit in it deal more damage and attack faster for a while. Its layer decides which units.</summary>
[Kept]
public class BuffDamage : GroundArea
{
    const float OpenSeconds = 0.5f;

    float _damagePercent, _speedPercent, _buffTime;

    /// <summary>Both percentages are shares: 0.25 is 25 %. Each unit keeps both for <paramref name="time"/> seconds.</summary>
    public void Init(float radius, float damagePercent, float speedPercent, float time)
    {
        Radius = radius;
        _damagePercent = damagePercent;
        _speedPercent = speedPercent;
        _buffTime = time;
        LieFor(OpenSeconds);
    }

    protected override void Affect(BaseUnit unit) =>
        EffectSpawner.Take<BerserkEffect>(EffectIdConstants.BUFF_DAMAGE).Init(unit, _damagePercent, _speedPercent, armorPenalty: 0, _buffTime);
}

/// <summary>Gives armour and resistance to units that are in the area when it is placed. They keep both until it ends, wherever they go.</summary>
[Kept]
public class CircleBuff : GroundArea
{
    const float OpenSeconds = 0.1f;

    readonly List<EffectHandle> _buffs = [];
    Action? _onComplete;
    float _armorBuff, _resistanceBuff;

    /// <param name="onComplete">Called once, when the bonus ends.</param>
    public void Init(float time, float region, float armorBuff, float resistanceBuff, int layer, Vector3 position, Action? onComplete)
    {
        Radius = region;
        Node.WorldPosition = position;
        _armorBuff = armorBuff;
        _resistanceBuff = resistanceBuff;
        _onComplete = onComplete;
        SetLayer(layer);
        OpenAfter(0, OpenSeconds);
        LieFor(OpenSeconds + time);
    }

    public override void PushBulletToPool()
    {
        foreach (var buff in _buffs)
            buff.End();
        _buffs.Clear();
        var listener = _onComplete;
        _onComplete = null;
        listener?.Invoke();
        base.PushBulletToPool();
    }

    protected override void Affect(BaseUnit unit)
    {
        var buff = EffectSpawner.Take<ArmorUpEffect>(EffectIdConstants.ARMOR_UP);
        buff.Init(unit, BaseEffect.UNCONTROL_LIFETIME, _armorBuff, _resistanceBuff);
        _buffs.Add(buff.Handle);
    }
}

/// <summary>Removes all debuffs from units that are in the area when it is placed, and protects them from new ones for a while.</summary>
[Kept]
public class RemoveDebuff : GroundArea
{
    const float OpenSeconds = 0.1f, SeenSeconds = 1;

    float _immuneSeconds;

    /// <param name="time">How many seconds the units are protected from new debuffs. With 0 or less, they aren't.</param>
    public void Init(float time, float region, int layer, Vector3 position)
    {
        _immuneSeconds = time;
        Radius = region;
        Node.WorldPosition = position;
        SetLayer(layer);
        OpenAfter(0, OpenSeconds);
        LieFor(SeenSeconds);
    }

    protected override void Affect(BaseUnit unit)
    {
        unit.RemoveAllEffectDebuff();
        if (_immuneSeconds <= 0)
            return;

        var ward = EffectSpawner.Take<CleanseEffect>(EffectIdConstants.CLEANSE);
        ward.SetData(_immuneSeconds, unit.Position, unit, size: 1, isFlip: false);
        ward.Init();
    }
}

/// <summary>Heals soldiers and heroes in the area. Can also free those inside at the start from debuffs, and protect them from hits.</summary>
[Kept]
public class HealingWard : GroundArea
{
    const float BlessingSeconds = 0.2f, FadeSeconds = 0.5f;

    public float healPerSec;

    float _immortalTime;

    Action EndBlessing => field ??= () => _immortalTime = 0;

    /// <param name="immortalTime">How many seconds units inside at the start can't be hurt. With 0, they can, and they keep their debuffs.</param>
    public void Init(float range, float liveTime, float immortalTime)
    {
        Radius = range;
        _immortalTime = immortalTime;
        OpenAfter(0, liveTime);
        LieFor(liveTime + FadeSeconds);
        After(BlessingSeconds, EndBlessing);
    }

    /// <summary>Ends the healing of a unit that leaves. When the area ends, all units inside count as leaving.</summary>
    public override void Parted(Shape other)
    {
        if (Sensor.UnitOf(other)?.GetEffect(EffectIdConstants.HEALING_EFFECT) is HealingEffect healing && healing.myWard == this)
            healing.OnGetRemove();
    }

    protected override void Affect(BaseUnit unit)
    {
        var healing = EffectSpawner.Take<HealingEffect>(EffectIdConstants.HEALING_EFFECT);
        healing.SetHealingData(unit, healPerSec, BaseEffect.UNCONTROL_LIFETIME, ward: this);
        healing.Init();
        if (_immortalTime <= 0)
            return;

        unit.RemoveAllEffectDebuff();
        var blessing = EffectSpawner.Take<ImmortalEffect>(EffectIdConstants.IMMORTAL);
        blessing.SetData(_immortalTime, unit.Position, unit, size: 1, isFlip: false);
        blessing.Init();
    }
}
