namespace Lampway;

/// <summary>Decides whom a hero can fight, from where, and how soon he can attack again.</summary>
public class BaseHeroAttackModule : Component
{
    const float SightMargin = 0.05f;

    public BaseHero owner = null!;

    /// <summary>Notices enemies to whom the hero walks up. Those in <see cref="myDetectRange"/> he shoots.</summary>
    public RangeUnit myDetectAttack = null!;
    public RangeUnit? myDetectRange;

    readonly List<BaseUnit> _inSight = [];

    /// <summary>How the hero fights his current opponent: in melee, or from afar.</summary>
    public AttackType AttackTypeUnit { get; set; }

    /// <summary>True once the hero has reached his opponent.</summary>
    public bool IsAttack { get; set; }

    /// <summary>False while a skill forbids the hero to attack.</summary>
    public bool canAttack { get; set; }

    /// <summary>The seconds until the hero can attack again. In the tick when they are over, this may be below 0.</summary>
    public float ReloadSeconds { get; set; }
    public bool ReadyToAttack => ReloadSeconds <= 0;

    /// <summary>How far from his opponent the hero may stand without losing sight of it.</summary>
    public float CloseRange => Math.Max(myDetectAttack.GetRange() - SightMargin, 0);

    public void Reset()
    {
        ReloadSeconds = 0;
        IsAttack = false;
        canAttack = true;
    }

    public void Update(float seconds)
    {
        ReloadSeconds = ReloadSeconds > 0 ? ReloadSeconds - seconds : 0;
        if (myDetectRange != null && myDetectRange.GetRange() != owner.attackRange)
            myDetectRange.SetRange(owner.attackRange);
    }

    public void Watch(bool isOn)
    {
        myDetectAttack.Node.Layer = isOn ? LayerConstants.ENEMY_ONLY : LayerConstants.DEFAULT;
        myDetectRange?.Node.Layer = isOn ? LayerConstants.ENEMY_OUTDOORS : LayerConstants.DEFAULT;
    }

    /// <summary>Chooses an enemy for melee: the one that came near first or, if the hero can shoot, the nearest.</summary>
    public BaseUnit? GetEnemyAttack()
    {
        BaseUnit? chosen = null;
        foreach (var enemy in myDetectAttack.listUnitDetect)
        {
            if (!enemy.isDead && IsWithinReach(enemy) && (chosen == null || (myDetectRange != null && DistanceTo(enemy) < DistanceTo(chosen))))
                chosen = enemy;
        }
        return chosen;
    }

    /// <summary>Chooses an enemy to shoot at: the one that came into range first.</summary>
    public BaseUnit? GetEnemyAttackRange() => myDetectRange?.listUnitDetect.Find(static enemy => !enemy.isDead);

    /// <summary>All living enemies in sight: first those for melee, then those in range. Some may be in both. The list is valid until the next call.</summary>
    public List<BaseUnit> GetEnemyInSights()
    {
        _inSight.Clear();
        AddTheLiving(myDetectAttack);
        if (myDetectRange != null)
            AddTheLiving(myDetectRange);
        return _inSight;
    }

    /// <param name="isOnHisWay">True if the hero is still walking to the enemy, which may have shot at him from out of sight.</param>
    public bool CanGoOnWith(BaseUnit enemy, bool isOnHisWay) => enemy is { isDead: false, Node.ActiveInTree: true }
        && (isOnHisWay || (AttackTypeUnit == AttackType.MELEE ? myDetectAttack : myDetectRange)?.listUnitDetect.Contains(enemy) == true);

    /// <summary>Where the hero stands to fight an enemy: in front of it, or behind it if somebody else blocks it.</summary>
    public Vector3 GetPointEnemyAttack(BaseUnit unit)
    {
        if (unit is not BaseEnemy enemy || (enemy.isTaunt && enemy.target == owner))
            return owner.Position;

        var place = enemy.target == null || enemy.target == owner ? enemy.GetCombatPoint(owner) : enemy.GetFlankPoint(owner);
        var apart = Vector3.Distance(place, enemy.Position);
        if (apart > CloseRange)
            place = Vector3.Lerp(enemy.Position, place, CloseRange / apart);
        return BaseHeroMovementModule.OnGround(place, around: enemy.Position);
    }

    /// <summary>True if a hero could walk up to the enemy and hit it.</summary>
    public static bool IsWithinReach(BaseUnit enemy) =>
        enemy.CanTarget() && !enemy.IsType(UnitType.FLY) && !BaseHeroMovementModule.CheckLimitPositionMap(enemy.Position);

    void AddTheLiving(RangeUnit circle)
    {
        foreach (var enemy in circle.listUnitDetect)
        {
            if (!enemy.isDead)
                _inSight.Add(enemy);
        }
    }

    float DistanceTo(BaseUnit enemy) => Vector2.Distance(owner.Position.AsVector2(), enemy.Position.AsVector2());
}
