namespace Lampway;

/// <summary>An enemy, which walks along a lane to the gate lamp. Its walk, fights and looks are in separate files.</summary>
public partial class BaseEnemy : Combatant, ITauntAble
{
    public enum AI_STATE { NONE, MOVE, ATTACK, DIE }

    /// <summary>How long an enemy stays visible after it has got through with the flames, in seconds. It runs on and fades.</summary>
    const float GateSeconds = 0.8f;

    /// <summary>Seconds between the enemy's death and the removal of its corpse.</summary>
    public float timeDelayPushEnemy = 3;

    /// <summary>What the player gets for killing the enemy: gold, experience, the chance of gems in percent, and about how many gems.</summary>
    public int goldDrop, expGain, chanceDropGem, gemDrop;

    /// <summary>The skills on the enemy's template, in their order there. If several are ready, the first is used.</summary>
    public readonly List<BaseSkillEnemy> skills = [];

    public AI_STATE AIState { get; set; }

    /// <summary>True once this enemy's death has been announced. Later hits don't announce it again.</summary>
    public bool HadCallEventDead { get; set; }

    public bool IsPassGate { get; private set; }

    // How much stronger than others of its kind the enemy is: 0.1 is 10 %. Enemies that it summons inherit this.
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

    /// <summary>Gives each skill its numbers. A skill without any is never ready.</summary>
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

    /// <summary>Makes the enemy stronger than its kind: 0.1 is 10 %. Call it after <see cref="SetData"/> and before <see cref="Init(WayPoint)"/>.</summary>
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

    /// <summary>Starts at the lane's first point. Other units don't notice the enemy on the first stretch, which is outside the map.</summary>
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
            // A hit that raised no event has killed it. Without an announced death, the wave would never end.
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

    /// <summary>Lets other units notice the enemy, or hides it from them. Dead enemies stay hidden, even if a delayed call wants to show them.</summary>
    public override void SetUnitDetectAttack(bool value) => SetLayer(value && !isDead ? LayerConstants.ENEMY : LayerConstants.DEFAULT);

    /// <summary>Kills the enemy without an attacker. A random tower gets the credit, if there is one.</summary>
    public void ForceDie()
    {
        if (AIState == AI_STATE.DIE || IsPassGate)
            return;

        health = 0;
        Die(TowerSpawner.IsNull ? null : RandomUtils.Random(TowerSpawner.Instance.TowersActive));
    }

    /// <summary>Removes all effects from the enemy and returns it to its pool at once.</summary>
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

        // Not earlier, because listeners to the kill may ask whom the enemy was fighting.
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
