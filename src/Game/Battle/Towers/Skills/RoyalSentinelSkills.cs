namespace Lampway;

/// <summary>After some hits on the same enemy, the tower hits the gap in its armour. The more armour it has, the more that hurts.</summary>
public class RoyalSentinelSkill0 : TowerSkill<RoyalSentinelSkillData0>
{
    UnitRef _victim;
    int _hits;
    bool _isStriking;

    /// <summary>Counts only hits by the tower itself. Plain bolts are hits by its archers.</summary>
    Action<CombatEvent> OnAttack => field ??= Count;

    public override bool IsMatchSkillCondition => base.IsMatchSkillCondition && _hits >= data.bonusAttackIndex[Level] && _victim.Unit == Tower.target;

    public override void Init(BaseTower tower, BaseTowerData? towerData, Skills skills, BaseSkill skillData)
    {
        base.Init(tower, towerData, skills, skillData);
        _victim = default;
        _hits = 0;
    }

    public override void OnUpgrade()
    {
        if (IsUnlockUpgrade())
            Tower.OnAttack += OnAttack;
    }

    public override void OnSell() => Tower.OnAttack -= OnAttack;

    void Count(CombatEvent hit)
    {
        if (_isStriking)
            return;

        if (_victim.Unit != hit.Target)
        {
            _victim = new(hit.Target);
            _hits = 0;
        }
        _hits++;
        if (!CanAttack(hit.Target) || !IsMatchSkillCondition)
            return;

        _victim = default;
        _hits = 0;
        _isStriking = true;
        Strike(hit.Target);
        _isStriking = false;
    }

    void Strike(BaseUnit victim)
    {
        var damage = Math.Max(victim.armor * data.bonusDamageByArmor[Level], 0);
        EffectSpawner.Take<ImpactEffect>(EffectIdConstants.GAP_FOUND).Init(victim.EffectPoint);
        Tower.EventAttack(damage, data.damageType[Level], AttackType.RANGED, Tower, victim);
    }
}

/// <summary>Each kill raises the tower's damage, as long as the next one follows soon. Meanwhile its archers shoot golden bolts.</summary>
public class RoyalSentinelSkill1 : ArcherSkill<RoyalSentinelSkillData1>
{
    const float FLY_TIME = 0.4f;

    /// <summary>Played for each golden bolt, and for each kill that counts.</summary>
    public HeroSound audioSkill = new(), killSound = new();

    EffectHandle _medal;
    int _kills;
    double _endsAt;

    /// <summary>How many kills count now. They count for their full time, even if the tower is sold and built again.</summary>
    int Kills => World.Clock.Now < _endsAt ? _kills : 0;

    Action<CombatEvent> OnKill => field ??= _ => Count();

    public override bool IsMatchSkillCondition => base.IsMatchSkillCondition && Kills > 0;

    public override void OnUpgrade()
    {
        if (IsUnlockUpgrade())
            Tower.OnKill += OnKill;
        else if (_medal.IsRunning && Kills >= data.maxStack[Level])
            Reward(Kills);
    }

    public override void OnSell() => Tower.OnKill -= OnKill;

    protected override void Shoot(BaseUnit enemy)
    {
        BulletSpawner.Take<Arrow>(BulletIdConstants.ROYAL_SENTIMEL_SKILL0_BULLET, ShootPoint)
            .Init(Tower.GetRandomDamage(), FLY_TIME, Tower, enemy, onFlyFinish: null, Archer.StuckSeconds);
        SoundManager.Instance.PlaySound(audioSkill.GetClip(-1));
    }

    void Count()
    {
        if (!_medal.IsRunning || Kills < data.maxStack[Level])
        {
            Reward(Math.Min(Kills + 1, data.maxStack[Level]));
            return;
        }
        _medal.Effect!.IncreaseTime();
        _endsAt = World.Clock.Now + data.duration[Level];
    }

    void Reward(int kills)
    {
        var usualDamage = (Tower.minRangedDamageInit + Tower.maxRangedDamageInit) / 2;
        var medal = EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.MURDER_EFFECT).SetAffectData(usualDamage * data.bonusDamagePerHead[Level] * kills,
            isPercent: false, Tower, Tower, EFFECT_TYPE.ATTACK_DAMAGE, StatType.DAMAGE, isIncrease: true, data.duration[Level]);
        medal.Init();
        _medal = medal.Handle;
        _kills = kills;
        _endsAt = World.Clock.Now + data.duration[Level];
        SoundManager.Instance.PlaySound(killSound.GetClip(-1));
    }
}
