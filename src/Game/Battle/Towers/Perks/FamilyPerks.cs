namespace Lampway;

/// <summary>An archer tower's perks. The family's own one: after a kill, the archers shoot faster for a while.</summary>
public sealed class ArcherPerks(ArcherTower tower) : TowerPerks(tower)
{
    readonly ArcherTower _tower = tower;
    float _haste, _hasteSeconds;

    public void Hasten()
    {
        if (_haste <= 0)
            return;

        // A share is counted from the tower's own speed. If it were counted from the current one, a kill during an earlier haste would give less.
        var haste = EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.KILL_HASTE);
        haste.SetAffectData(_haste, isPercent: true, shooter: null, _tower, EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_SPEED, isIncrease: true, _hasteSeconds);
        haste.Init();
    }

    protected override void ReadOwn(UpgradeTowerPurpleData tree)
    {
        if (tree is UpgradeArcherPurpleData own)
        {
            _haste = Of(own.kill_increase_attack_speed_percents);
            _hasteSeconds = Of(own.kill_increase_attack_speed_times);
        }
    }
}

/// <summary>A barracks' perks. The family's own one: when a soldier dies, the others get more health and damage.</summary>
public sealed class BarrackPerks(BarrackTower tower) : TowerPerks(tower)
{
    readonly BarrackTower _tower = tower;
    float _growth;

    public void StrengthenComrades()
    {
        if (_growth <= 0)
            return;

        foreach (var soldier in _tower.Troops)
        {
            if (soldier.isDead)
                continue;

            soldier.AddHealth(_growth * _tower.maxHealth);
            soldier.ChangeStat(StatType.DAMAGE, new(0, _growth * _tower.minDamageInit, _growth * _tower.maxDamageInit,
                _growth * _tower.minRangedDamageInit, _growth * _tower.maxRangedDamageInit));
            HealingEffect.ShowGain(soldier);
        }
    }

    protected override void ReadOwn(UpgradeTowerPurpleData tree)
    {
        if (tree is UpgradeBarrackPurpleData own)
            _growth = Of(own.die_increase_damage_hp_percents);
    }
}

/// <summary>A mage tower's perks. The family's own one: hits on badly hurt enemies may cause extra hits, each stronger than the one before.</summary>
public sealed class MagePerks(MageTower tower) : TowerPerks(tower)
{
    readonly MageTower _tower = tower;
    float _chance, _woundedBelow, _damage, _damagePerStrike;
    int _strikes;

    public void TryStrikeAgain(CombatEvent hit)
    {
        var enemy = hit.Target;
        if (_chance <= 0 || hit.AttackType is AttackType.DAMAGE_OVER_TIME or AttackType.DAMAGE_BONUS
            || enemy.isDead || enemy.HealthPercent >= _woundedBelow || !RandomUtils.GetBool(_chance))
            return;

        EffectSpawner.Take<BaseEffect>(EffectIdConstants.EXPLODE_PURPLE).Init(enemy.EffectPoint);
        enemy.EventAttack(_damage + _damagePerStrike * ++_strikes, DamageType.MAGIC, AttackType.DAMAGE_BONUS, _tower, enemy);
    }

    protected override void ReadOwn(UpgradeTowerPurpleData tree)
    {
        _strikes = 0;
        if (tree is not UpgradeMagePurpleData own)
            return;

        _chance = Of(own.rate_percents);
        _woundedBelow = Of(own.health_percents);
        _damage = Of(own.magic_damages);
        _damagePerStrike = Of(own.magic_damage_points);
    }
}

/// <summary>A golem tower's perks. The family's own one: an attack may also bring down a meteor on the same place.</summary>
public sealed class GolemPerks(GolemTower tower) : TowerPerks(tower)
{
    const float SecondsToMeteor = 0.2f;

    static readonly Vector3 Sky = new(0, 10, 0);

    readonly GolemTower _tower = tower;
    float _chance, _damage, _resistanceShare, _radius;
    Vector3 _place;

    Action Drop => field ??= DropMeteor;

    public void TryMeteor(BaseUnit victim)
    {
        if (_chance <= 0 || !RandomUtils.GetBool(_chance))
            return;

        _place = victim.Position;
        InvokeProxy.Iinvoke.Invoke(_tower, Drop, SecondsToMeteor);
    }

    protected override void ReadOwn(UpgradeTowerPurpleData tree)
    {
        if (tree is not UpgradeGolemPurpleData own)
            return;

        _chance = Of(own.meteor_rate_percents);
        _radius = Of(own.meteor_ranges);
        _damage = Of(own.meteor_damages);
        _resistanceShare = Of(own.meteor_resistance_percents);
    }

    void DropMeteor() => BulletSpawner.Take<Meteor>(BulletIdConstants.GOLEM_UPGRADE_PURPLE_METEOR)
        .Init(_place, Sky, _damage, _resistanceShare, _radius, LayerConstants.ENEMY_ONLY);
}
