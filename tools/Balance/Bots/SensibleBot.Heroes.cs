namespace Lampway.Balance;

// It leads the heroes by what a player sees: who is nearest the gate, how far a skill reaches, and how long its blow takes to land.
public partial class SensibleBot
{
    const float LeadSeconds = 1.5f, AtHisPost = 2;

    /// <summary>A shooter stays so much of her range away from whoever is nearest the gate.</summary>
    const float ShootersShare = .8f;

    /// <summary>A crowd that would put out so many flames is worth a skill, if the hero needs no more than so many seconds to get there.</summary>
    const int WorthASkill = 3;
    const float MostSecondsToGo = 2;

    /// <summary>An enemy with no more of its road before it is worth one by itself.</summary>
    const float CloseToGate = 8;

    /// <summary>Some skills strike along a line. Where it crosses a crowd, it meets about as many as this circle holds.</summary>
    const float LineRadius = 1;

    /// <summary>So far beyond the rim of a threat he is safe, whatever pushes him.</summary>
    const float SafeDistance = .5f;

    float _ledOutAt = float.NegativeInfinity;

    readonly List<BaseEnemy> _enemies = [];
    readonly List<ThreatMark> _threats = [];

    /// <summary>
    /// From a mark, or the last hero who was led out of one, until the next sets off. People take a second and a half for two clicks; here half a move is added.
    /// </summary>
    protected virtual float SecondsToAnswer => 1.25f;

    /// <summary>One order a move, as a hand would give.</summary>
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

    /// <summary>Its eye falls on one of them.</summary>
    protected virtual void LeadOne(BaseEnemy foremost) => TryLead(UIManager.Instance.listBtnHero[Dice.Next(Math.Max(Controller.Heroes.Count, 1))], foremost);

    /// <summary>Whether there was something for him to do.</summary>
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

    /// <summary>A hero who stands where an enemy's skill is about to strike is led out, if he isn't on his way already.</summary>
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

    /// <summary>A post outside isn't enough: from there he may have gone back to fight.</summary>
    bool IsLeaving(BaseHero hero) => hero is { target: null, myState: StateUnit.MOVE } && !IsThreatened(hero.movementModule.RallyPoint);

    bool IsThreatened(Vector3 place, float seconds = 0) => HeedsThreats && ThreatMark.Covers(place, SafeDistance / 2, seconds);

    /// <summary>Where it expects an enemy to be in so many seconds.</summary>
    protected virtual Vector3 Foresee(BaseEnemy enemy, float seconds) => enemy.GetFuturePosition(seconds);

    /// <summary>Where those whom his skill should strike will be by then; none if nobody is worth it yet.</summary>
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

    /// <summary>Fighters stand in the way of whoever is nearest the gate, shooters a shot farther on, behind those who hold it.</summary>
    protected virtual Vector3 PostOf(BaseHero hero, BaseEnemy foremost) =>
        IsShooter(hero) ? foremost.GetDistancePosition(hero.attackRange * ShootersShare) : Foresee(foremost, LeadSeconds);

    /// <summary>She hits far harder from afar than with her hands.</summary>
    protected static bool IsShooter(BaseHero hero) => hero.minRangedDamage > 1.5f * hero.minDamage;

    protected virtual bool IsWorthMeeting(BaseEnemy enemy) => IsPastHalfWay(enemy);

    protected static bool IsPastHalfWay(BaseEnemy enemy) => WayLeft(enemy) < enemy.path!.length / 2;

    protected static float WayLeft(BaseEnemy enemy) => enemy.path!.LengthFrom(enemy.currentPoint);
}
