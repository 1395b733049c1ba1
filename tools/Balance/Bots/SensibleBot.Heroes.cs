namespace Lampway.Balance;

// Commands the heroes, using only what a player can see: which enemy is nearest the gate, how far a skill reaches, and how long it takes to strike.
public partial class SensibleBot
{
    const float LeadSeconds = 1.5f, AtHisPost = 2;

    /// <summary>The part of her range that a shooter keeps between herself and the enemy who is nearest the gate.</summary>
    const float ShootersShare = .8f;

    /// <summary>A skill is worth using on enemies who would cost this many flames, if the hero can reach them in <see cref="MostSecondsToGo"/>.</summary>
    const int WorthASkill = 3;
    const float MostSecondsToGo = 2;

    /// <summary>An enemy who has less of the road left than this is worth a skill even alone.</summary>
    const float CloseToGate = 8;

    /// <summary>The least radius of a crowd. A skill that strikes along a line hits about as many enemies as such a circle holds.</summary>
    const float LineRadius = 1;

    /// <summary>How far outside a marked area it sends a hero. From half of that distance on, the hero counts as safe.</summary>
    const float SafeDistance = .5f;

    float _ledOutAt = float.NegativeInfinity;

    readonly List<BaseEnemy> _enemies = [];
    readonly List<ThreatMark> _threats = [];

    /// <summary>
    /// Seconds from when an area is marked, or another hero was led out of one, until the bot leads a hero out. People need a second and a half for
    /// two clicks. This is a quarter of a second less, because the bot only acts twice a second, and so comes that much later on average.
    /// </summary>
    protected virtual float SecondsToAnswer => 1.25f;

    /// <summary>Gives the heroes at most one order, because a player's hand can't give several at once. May also use a power-up.</summary>
    void LeadHeroes()
    {
        EnemySpawner.Instance.Node.GetAll(_enemies);
        _enemies.RemoveAll(static enemy => !LayerConstants.IsEnemy(enemy.Node.Layer));
        if (_enemies.MinBy(WayLeft) is not { } foremost)
            return;

        if (TryLeadOutOfDanger())
            return;

        UsePowers(foremost);
        LeadOne(foremost);
    }

    /// <summary>Chooses a hero at random, and gives the hero an order if there is something to do.</summary>
    protected virtual void LeadOne(BaseEnemy foremost) => TryLead(UIManager.Instance.listBtnHero[Dice.Next(Math.Max(Controller.Heroes.Count, 1))], foremost);

    /// <summary>Uses a hero's skill or sends him to a better place. False if there was nothing to do.</summary>
    protected bool TryLead(HeroButton portrait, BaseEnemy foremost)
    {
        if (portrait.myHero is not { isDead: false, skillModule.skillActiveReady: false } hero)
            return false;

        if (portrait.mySkill.IsAvailable && AimOf(hero, foremost) is { } aim)
        {
            Order(portrait.mySkill.OnPressed, aim);
            return true;
        }
        if (!IsWorthMeeting(foremost) || PostOf(hero, foremost) is var post && (MathUtils.IsInCircleRange(hero.movementModule.RallyPoint, post, AtHisPost) || IsThreatened(post)))
            return false;

        Order(portrait.OnPressed, post);
        return true;
    }

    /// <summary>Leads a hero out of an area where an enemy's skill is about to strike, unless he is leaving already. False if none was led.</summary>
    protected bool TryLeadOutOfDanger()
    {
        if (GameController.Instance.Time - _ledOutAt < SecondsToAnswer)
            return false;

        EffectSpawner.Instance.Node.GetAll(_threats);
        foreach (var portrait in UIManager.Instance.listBtnHero)
        {
            if (portrait.myHero is not { isDead: false, isStun: false } hero || !IsThreatened(hero.Position, SecondsToAnswer) || IsLeaving(hero))
                continue;

            var ways = from threat in _threats
                       from turn in Enumerable.Range(0, 12)
                       let way = Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(turn * MathF.Tau / 12))
                       let place = MapController.OnMap(threat.Node.WorldPosition.AsVector2() + way * (threat.Radius + SafeDistance))
                       where MapController.Instance.HasFooting(place) && !IsThreatened(place)
                       select place;
            if (ways.Cast<Vector3?>().MinBy(place => Vector3.Distance(place!.Value, hero.Position)) is not { } wayOut)
                continue;

            Order(portrait.OnPressed, wayOut);
            _ledOutAt = GameController.Instance.Time;
            return true;
        }
        return false;
    }

    /// <summary>True if the hero is walking out of danger. Having his post outside isn't enough, because he may have gone back to fight.</summary>
    bool IsLeaving(BaseHero hero) => hero is { target: null, myState: StateUnit.MOVE } && !IsThreatened(hero.movementModule.RallyPoint);

    bool IsThreatened(Vector3 place, float seconds = 0) => HeedsThreats && ThreatMark.Covers(place, SafeDistance / 2, seconds);

    /// <summary>Returns where the bot expects an enemy to be in so many seconds.</summary>
    protected virtual Vector3 Foresee(BaseEnemy enemy, float seconds) => enemy.GetFuturePosition(seconds);

    /// <summary>Returns where a hero's skill should be aimed, considering how long it takes to strike. Null if it isn't worth using now.</summary>
    Vector3? AimOf(BaseHero hero, BaseEnemy foremost)
    {
        if ((WayLeft(foremost) < CloseToGate ? foremost : MiddleOfACrowd(hero)) is not { } victim)
            return null;

        var aim = Foresee(victim, hero.skillModule.SecondsToBlow(victim.Position));
        return MapController.Instance.IsTerrain(aim) ? aim : null;
    }

    BaseEnemy? MiddleOfACrowd(BaseHero hero)
    {
        var skill = hero.skillModule.GetSkillCurrent()!;
        var reach = skill.range + MostSecondsToGo * hero.moveSpeed;
        var radius = Math.Max(skill.region, LineRadius);
        var inReach = skill.range == 0 ? _enemies : _enemies.FindAll(enemy => MathUtils.IsInCircleRange(hero.Position, enemy.Position, reach));
        var places = inReach.ConvertAll(enemy => Foresee(enemy, skill.SecondsToBlow));
        var flames = places.ConvertAll(centre => inReach.Zip(places, (enemy, place) => MathUtils.IsInCircleRange(place, centre, radius) ? enemy.cost : 0).Sum());
        return flames.Count > 0 && flames.Max() is var most and >= WorthASkill ? inReach[flames.IndexOf(most)] : null;
    }

    /// <summary>Returns where a hero should stand: fighters in the way of the enemy nearest the gate, shooters farther on, behind the fighters.</summary>
    protected virtual Vector3 PostOf(BaseHero hero, BaseEnemy foremost) =>
        IsShooter(hero) ? foremost.GetDistancePosition(hero.attackRange * ShootersShare) : Foresee(foremost, LeadSeconds);

    /// <summary>True if the hero hits far harder from a distance than in close combat.</summary>
    protected static bool IsShooter(BaseHero hero) => hero.minRangedDamage > 1.5f * hero.minDamage;

    protected virtual bool IsWorthMeeting(BaseEnemy enemy) => IsPastHalfWay(enemy);

    protected static bool IsPastHalfWay(BaseEnemy enemy) => WayLeft(enemy) < enemy.path!.length / 2;

    protected static float WayLeft(BaseEnemy enemy) => enemy.path!.LengthFrom(enemy.currentPoint);
}
