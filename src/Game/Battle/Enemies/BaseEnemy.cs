namespace Lampway;

/// <summary>One of those who come for the lamp. Its walk, its fights and its looks have a file each.</summary>
public partial class BaseEnemy : Combatant, ITauntAble
{
    public enum AI_STATE { NONE, MOVE, ATTACK, DIE }

    /// <summary>It runs on with the flames that it took, out of sight or, in a wide window, until it has faded.</summary>
    const float GateSeconds = 0.8f;

    /// <summary>Seconds from its death until its corpse is gone.</summary>
    public float timeDelayPushEnemy = 3;

    /// <summary>What killing it pays: gold, experience, and in so many of 100 cases about so many gems.</summary>
    public int goldDrop, expGain, chanceDropGem, gemDrop;

    /// <summary>Those on its template, in their order there, which is also their priority.</summary>
    public readonly List<BaseSkillEnemy> skills = [];

    public AI_STATE AIState { get; set; }

    /// <summary>The end of this life has been announced.</summary>
    public bool HadCallEventDead { get; set; }

    public bool IsPassGate { get; private set; }

    // How much stronger than its kind it is: 0.1 is a tenth. Those whom it summons inherit that.
    public float HealthIncrease { get; private set; }
    public float DamageIncrease { get; private set; }
    public float ArmorIncrease { get; private set; }
    public float ResistanceIncrease { get; private set; }
    public float MoveSpeedIncrease { get; private set; }

    public override string MyName => LocalizeUtils.GetEnemyName(id);

    public override void Created()
    {
        base.Created();
        Node.GetAll(skills);
    }

    public override void SetData(BaseUnitData? data)
    {
        if (data is not BaseEnemyData enemy)
            return;

        base.SetData(enemy);
        goldDrop = enemy.GoldDrop;
        expGain = enemy.ExpGain;
        cost = enemy.Life;
        gemDrop = enemy.GemDrop;
        chanceDropGem = enemy.ChanceDropGem;
        HealthIncrease = DamageIncrease = ArmorIncrease = ResistanceIncrease = MoveSpeedIncrease = 0;
        SetSkillData(enemy.GetSkills());
    }

    /// <summary>A skill for which there is no record is never ready.</summary>
    public void SetSkillData(IReadOnlyList<SkillData> records)
    {
        for (var i = 0; i < skills.Count; i++)
        {
            if (i < records.Count)
                skills[i].SetData(records[i]);
            else
                skills[i].SetReady(false);
        }
    }

    /// <summary>Between <see cref="SetData"/> and <see cref="Init(WayPoint)"/>.</summary>
    public void SetUpgradeData(float health, float damage, float armor, float resistance, float moveSpeed)
    {
        HealthIncrease = health;
        DamageIncrease = damage;
        ArmorIncrease = armor;
        ResistanceIncrease = resistance;
        MoveSpeedIncrease = moveSpeed;
        maxHealth *= 1 + health;
        maxArmor *= 1 + armor;
        maxResistance *= 1 + resistance;
        maxMoveSpeed *= 1 + moveSpeed;
        AddDamageMultiplier(damage, canAddInit: true);
    }

    public override void Init()
    {
        base.Init();
        AIState = AI_STATE.NONE;
        IsPassGate = false;
        myAnimSkeleton?.shade = Color.White;
    }

    /// <summary>Sets out from the lane's first point. Nobody notices it on the first stretch, which lies outside the map.</summary>
    public virtual void Init(WayPoint? lane)
    {
        Init();
        path = lane;
        currentPoint = 0;
        nextPoint = 1;
        _isReverseMove = false;
        AIState = AI_STATE.MOVE;
        SetOpacity(0);
        PlaySpawnSound();
        PlayIdleAnim();
        if (lane == null)
            return;

        PlaceAt(PointAt(0));
        FaceNextPoint();
        if (moveSpeed > 0)
            SetUnitDeteckAttack(Vector2.Distance(PointAt(0), PointAt(1)) / moveSpeed);
    }

    public override void UpdateManually()
    {
        if (isDead)
        {
            // A blow that told nobody has killed it, and the wave would wait for it in vain.
            if (health <= 0)
                ForceDie();
            else if (IsPassGate)
                PlaceAt(Place + _direction * (moveSpeed * World.Clock.Delta));
        }
        else if (AIState == AI_STATE.ATTACK)
        {
            Fight();
        }
        else if (AIState == AI_STATE.MOVE && !isStun && !isRooting)
        {
            Walk(World.Clock.Delta);
        }

        base.UpdateManually();
    }

    public override void Deactivated()
    {
        base.Deactivated();
        _pull.Stop();
        AIState = AI_STATE.NONE;
        target = null;
        _standsToCast = false;
    }

    public override bool CheckCanTakeDamage() => true;

    public override string GetUnitTagKey() => $"enemy/enemy_tag_{id}";

    /// <summary>The dead stay unnoticed, whatever was planned for them.</summary>
    public override void SetUnitDetectAttack(bool value) => SetLayer(value && !isDead ? LayerConstants.ENEMY : LayerConstants.DEFAULT);

    /// <summary>Dies of no one's blow. Any tower gets the credit, or nobody.</summary>
    public void ForceDie()
    {
        if (AIState == AI_STATE.DIE || IsPassGate)
            return;

        health = 0;
        Die(TowerSpawner.IsNull ? null : RandomUtils.Random(TowerSpawner.Instance.TowersActive));
    }

    /// <summary>Back to its pool, at once and with nothing on it.</summary>
    public void PushEnemy()
    {
        RemoveAllEffect();
        EnemySpawner.Instance.PushEnemy(this);
    }

    protected override void HandleOnGetKilled(CombatEvent hit)
    {
        AIState = AI_STATE.DIE;
        base.HandleOnGetKilled(hit);
        Die(hit.Attacker);
    }

    protected override void Retire(float seconds)
    {
        base.Retire(seconds);
        _pull.Stop();
    }

    protected override void Vanished() => PushEnemy();

    void Die(BaseUnit? killer)
    {
        AIState = AI_STATE.DIE;
        Retire(timeDelayPushEnemy);
        SetAnimation(clips.die, loop: false);
        PlayDieSound();
        EventManager.OnUnitKillAnEnemy(this, killer);

        // Only now: whoever hears of the kill may ask whom it was fighting.
        ReleaseBlocker();
    }

    void OnGetLastPoint()
    {
        IsPassGate = true;
        AIState = AI_STATE.NONE;
        Retire(GateSeconds);
        EventManager.OnEnemyPassGate(this);
    }
}
