namespace Lampway;

/// <summary>Gap Finder: during the tower's other skill, Winning Streak, every few hits on one enemy add damage that grows with its armour.</summary>
public class RoyalSentinelSkill0 : TowerSkill<RoyalSentinelSkillData0>
{
    UnitRef _victim;
    int _hits;
    bool _isStriking;

    /// <summary>Counts hits credited to the tower itself, such as those of golden bolts. Plain bolts are credited to the archers.</summary>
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

/// <summary>Winning Streak: kills raise the tower's damage, until it kills nobody for a while. Meanwhile it shoots golden bolts.</summary>
public class RoyalSentinelSkill1 : ArcherSkill<RoyalSentinelSkillData1>
{
    const float FLY_TIME = 0.4f;

    /// <summary>`audioSkill`: played for each golden bolt. `killSound`: played when a kill has raised the tower's damage.</summary>
    public HeroSound audioSkill = new(), killSound = new();

    EffectHandle _medal;
    int _kills;
    double _endsAt;

    /// <summary>How many kills count in the present streak, which ends a while after the last one. A sale of the tower doesn't end it.</summary>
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
