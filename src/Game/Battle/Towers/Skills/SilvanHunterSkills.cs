namespace Lampway;

/// <summary>Hunting Fever: when ready, it starts with the tower's next attack. For a while the tower shoots faster and poisons some arrows.</summary>
public class SilvanHunterSkill0 : ArcherSkill<SilvanHunterSkillData0>
{
    const float FlyTime = 0.5f;

    /// <summary>`audioSkill`: played when the faster shooting begins. `arrowSound`: played for each poisoned arrow.</summary>
    public HeroSound audioSkill = new(), arrowSound = new();

    EffectHandle _fever;

    Action OnStartAttack => field ??= Begin;
    Action ShootPoison => field ??= Utilize;

    public override void OnUpgrade() => Tower.RegisterListenStartAttackEvent(OnStartAttack);
    public override void OnSell() => Tower.IgnorStartAttackEvent(OnStartAttack);

    protected override void Shoot(BaseUnit enemy)
    {
        BulletSpawner.Take<PoisonArrow>(BulletIdConstants.SILVAN_HUNTER_SKILL0_BULLET, ShootPoint)
            .Init(Tower.GetRandomDamage(), FlyTime, Tower, enemy, data.effectDuration[Level], data.poisonousDamagePerSecond[Level]);
        SoundManager.Instance.PlaySound(arrowSound.GetClip(-1));
    }

    void Begin()
    {
        if (IsReady)
        {
            CatchFever();
            StartCooldown();
        }
        if (_fever.IsRunning && RandomUtils.Range(0f, 1f) < data.poisonRate[Level])
            Tower.RegisterListenStartAttackSkillEvent(ShootPoison);
    }

    void CatchFever()
    {
        var secondsSaved = StatsUtils.GetAttackSpeedIncrease(data.attackSpeedBonus[Level], Tower.maxAttackSpeed);
        var fever = EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.SILVAN_HUNTER_RAGE_EFFECT)
            .SetAffectData(secondsSaved, isPercent: false, Tower, Tower, EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_SPEED, isIncrease: true, data.duration[Level]);
        fever.Init();
        _fever = fever.Handle;
        SoundManager.Instance.PlaySound(audioSkill.GetClip(-1));
    }
}

/// <summary>Moss Trap: lays a limited number of traps on the roads around. If the pool reuses a sold tower, its old traps still count.</summary>
public class SilvanHunterSkill1 : TowerSkill<SilvanHunterSkillData1>
{
    public HeroSound audioSkill = new();

    readonly List<Vector3> _places = [];
    int _traps;

    Action OnReady => field ??= TryLayTrap;
    Action OnSprung => field ??= HandleOnActiveTrap;

    public override bool IsMatchSkillCondition => base.IsMatchSkillCondition && _traps < data.maxOfTrap[Level];

    public override void OnUpgrade() => Skills.RegisterListenReadySkillEvent(OnReady);

    void TryLayTrap()
    {
        if (!IsReady)
            return;

        _traps++;
        StartCooldown();
        BulletSpawner.Take<Trap>(BulletIdConstants.SILVAN_HUNTER_SKILL1_BULLET)
            .Init(GetSummonPoint(), data.effectDuration[Level], data.brokenResistance[Level], OnSprung);
        SoundManager.Instance.PlaySound(audioSkill.GetClip(-1));
    }

    Vector3 GetSummonPoint()
    {
        var beside = Tower.myPoint!.defaultPos;
        MapController.Instance.GetInSightWayPoints(beside, Tower.attackRange, _places);
        return _places.Count == 0 ? beside : _places[RandomUtils.Next(_places.Count)];
    }

    void HandleOnActiveTrap()
    {
        _traps--;
        TryLayTrap();
    }
}
