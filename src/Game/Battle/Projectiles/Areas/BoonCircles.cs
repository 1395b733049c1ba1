namespace Lampway;

/// <summary>Sends into a rage whoever is in it or comes into it. Its layer decides whom.</summary>
[Kept]
public class BuffDamage : GroundArea
{
    const float OpenSeconds = 0.5f;

    float _damagePercent, _speedPercent, _buffTime;

    /// <summary>Both percentages are shares.</summary>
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

/// <summary>Armours those who stand in it as it is put down, wherever they go, until it ends.</summary>
[Kept]
public class CircleBuff : GroundArea
{
    const float OpenSeconds = 0.1f;

    readonly List<EffectHandle> _buffs = [];
    Action? _onComplete;
    float _armorBuff, _resistanceBuff;

    /// <param name="onComplete">Told once, when the buff is over.</param>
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

/// <summary>Washes all debuffs off those who stand in it as it is put down, and keeps new ones away for a while.</summary>
[Kept]
public class RemoveDebuff : GroundArea
{
    const float OpenSeconds = 0.1f, SeenSeconds = 1;

    float _immuneSeconds;

    /// <param name="time">With 0 or less, new debuffs come on at once.</param>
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

/// <summary>Heals allies for as long as they are in it. Who is there as it opens is also cleansed, and can't die for a while.</summary>
[Kept]
public class HealingWard : GroundArea
{
    const float BlessingSeconds = 0.2f, FadeSeconds = 0.5f;

    public float healPerSec;

    float _immortalTime;

    Action EndBlessing => field ??= () => _immortalTime = 0;

    /// <param name="immortalTime">The seconds for which they can't die; with 0 there is no such blessing.</param>
    public void Init(float range, float liveTime, float immortalTime)
    {
        Radius = range;
        _immortalTime = immortalTime;
        OpenAfter(0, liveTime);
        LieFor(liveTime + FadeSeconds);
        After(BlessingSeconds, EndBlessing);
    }

    /// <summary>All who are in it part from it when it ends, however it does.</summary>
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
