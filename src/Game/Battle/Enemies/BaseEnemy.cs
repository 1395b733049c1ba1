namespace Lampway;

/// <summary>An enemy. Most walk along a lane to steal the player's flames (lives). Their walk, fights and looks are in separate files.</summary>
public partial class BaseEnemy : Combatant, ITauntAble
{
    public enum AI_STATE { NONE, MOVE, ATTACK, DIE }

    /// <summary>How many seconds an enemy stays visible after it has reached the gate lamp, where its lane ends. It runs on and fades.</summary>
    const float GateSeconds = 0.8f;

    /// <summary>The most seconds between the enemy's death and the removal of its corpse.</summary>
    public float timeDelayPushEnemy = 3;

    /// <summary><c>goldDrop</c>: the gold for the enemy's death; <c>expGain</c>: the experience that each hero nearby gets for it.</summary>
    public int goldDrop, expGain;

    /// <summary><c>chanceDropGem</c>: the chance of gems for its death, in percent, in modes with gems; <c>gemDrop</c>: about how many.</summary>
    public int chanceDropGem, gemDrop;

    /// <summary>The skills on the enemy's template, in their order there. If several are ready, the first is used.</summary>
    public readonly List<BaseSkillEnemy> skills = [];

    public AI_STATE AIState { get; set; }

    /// <summary>True once this enemy's death has been announced. Later hits don't announce it again.</summary>
    public bool HadCallEventDead { get; set; }

    public bool IsPassGate { get; private set; }

    // How much more health, damage and so on the enemy has than others of its kind: 0.1 is 10 %. An enemy that appears when it dies inherits this.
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

    /// <summary>Makes an enemy stronger than its kind: 0.1 is 10 %. Call it between <see cref="SetData"/> and <see cref="Init(WayPoint)"/>.</summary>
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

    /// <summary>Puts the enemy at the start of a lane. Other units don't notice it on the first stretch, which is usually outside the map.</summary>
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
            // A hit that raised no event may have killed the enemy. If its death were not announced, the battle would still wait for it.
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

    /// <summary>Lets other units notice the enemy, or hides it from them. Dead enemies stay hidden, even if a delayed call would show them.</summary>
    public override void SetUnitDetectAttack(bool value) => SetLayer(value && !isDead ? LayerConstants.ENEMY : LayerConstants.DEFAULT);

    /// <summary>Kills the enemy without an attacker. A random tower gets the credit, if there is one.</summary>
    public void ForceDie()
    {
        if (AIState == AI_STATE.DIE || IsPassGate)
            return;

        health = 0;
        Die(TowerSpawner.IsNull ? null : RandomUtils.Random(TowerSpawner.Instance.TowersActive));
    }

    /// <summary>Removes all effects from a dead or escaped enemy, and returns it to its pool at once. A living one would still count as left.</summary>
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

        // Not earlier, so that listeners to the kill can still see whom the enemy was fighting.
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
