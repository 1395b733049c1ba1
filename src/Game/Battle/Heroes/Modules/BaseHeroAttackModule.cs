namespace Lampway;

/// <summary>Decides whom a hero can fight, from where, and how soon he can attack again.</summary>
public class BaseHeroAttackModule : Component
{
    const float SightMargin = 0.05f;

    public BaseHero owner = null!;

    /// <summary>The circle in which the hero notices enemies on the ground, to walk up to them and fight in melee.</summary>
    public RangeUnit myDetectAttack = null!;

    /// <summary>The circle in which the hero notices enemies to shoot at. Null if he can't shoot.</summary>
    public RangeUnit? myDetectRange;

    readonly List<BaseUnit> _inSight = [];

    /// <summary>How the hero fights his current opponent: in melee, or from afar.</summary>
    public AttackType AttackTypeUnit { get; set; }

    /// <summary>True while the hero fights his opponent, but not while he is still walking to it.</summary>
    public bool IsAttack { get; set; }

    /// <summary>If false, the hero doesn't attack. The game never sets this to false.</summary>
    public bool canAttack { get; set; }

    /// <summary>The seconds until the hero can attack again. In the tick when they are over, this may be below 0.</summary>
    public float ReloadSeconds { get; set; }
    public bool ReadyToAttack => ReloadSeconds <= 0;

    /// <summary>How far from his opponent the hero may stand in melee. Farther away, he might lose sight of it and end the fight.</summary>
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

    /// <summary>Living enemies in sight: first those near, then those in range of shots; some may be in both. Valid until the next call.</summary>
    public List<BaseUnit> GetEnemyInSights()
    {
        _inSight.Clear();
        AddTheLiving(myDetectAttack);
        if (myDetectRange != null)
            AddTheLiving(myDetectRange);
        return _inSight;
    }

    /// <summary>True if the hero can keep a living enemy as his opponent: he sees it or, with isOnHisWay, is still walking to it.</summary>
    public bool CanGoOnWith(BaseUnit enemy, bool isOnHisWay) => enemy is { isDead: false, Node.ActiveInTree: true }
        && (isOnHisWay || (AttackTypeUnit == AttackType.MELEE ? myDetectAttack : myDetectRange)?.listUnitDetect.Contains(enemy) == true);

    /// <summary>From where the hero fights an enemy: in front of it, behind it if it has another opponent, or where he is if he taunts it.</summary>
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

    /// <summary>True if heroes can fight the enemy in melee, however far away it is: it doesn't fly, and is on the battlefield.</summary>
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
