namespace Lampway;

/// <summary>Whom a hero can fight, from where, and how soon again.</summary>
public class BaseHeroAttackModule : Component
{
    const float SightMargin = 0.05f;

    public BaseHero owner = null!;

    /// <summary>He walks up to those in the first, and shoots at those in the second.</summary>
    public RangeUnit myDetectAttack = null!;
    public RangeUnit? myDetectRange;

    readonly List<BaseUnit> _inSight = [];

    /// <summary>How he fights his present opponent.</summary>
    public AttackType AttackTypeUnit { get; set; }

    /// <summary>He has reached his opponent.</summary>
    public bool IsAttack { get; set; }

    /// <summary>A skill may forbid all attacks.</summary>
    public bool canAttack { get; set; }

    /// <summary>Below 0 for the one tick that has overshot it.</summary>
    public float ReloadSeconds { get; set; }
    public bool ReadyToAttack => ReloadSeconds <= 0;

    /// <summary>Any farther from his opponent, and he would lose sight of it.</summary>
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

    /// <summary>For a blow: the first who came, but for a shooter the nearest.</summary>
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

    /// <summary>For a shot: the first who came.</summary>
    public BaseUnit? GetEnemyAttackRange() => myDetectRange?.listUnitDetect.Find(static enemy => !enemy.isDead);

    /// <summary>The living in the first circle, then those in the second: who is in both is there twice. The list holds until the next call.</summary>
    public List<BaseUnit> GetEnemyInSights()
    {
        _inSight.Clear();
        AddTheLiving(myDetectAttack);
        if (myDetectRange != null)
            AddTheLiving(myDetectRange);
        return _inSight;
    }

    /// <param name="isOnHisWay">He may be going for one who shot at him from afar.</param>
    public bool CanGoOnWith(BaseUnit enemy, bool isOnHisWay) => enemy is { isDead: false, Node.ActiveInTree: true }
        && (isOnHisWay || (AttackTypeUnit == AttackType.MELEE ? myDetectAttack : myDetectRange)?.listUnitDetect.Contains(enemy) == true);

    /// <summary>Face to face with it; at its back if it already fights another.</summary>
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

    /// <summary>Whether he could walk up to it and strike it.</summary>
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
