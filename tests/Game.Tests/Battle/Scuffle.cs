/*
 * Stress test for effects that overlap, end early or lose their unit. The constructor builds the
 * units and notes each one's stats as text. Play then draws a few effects and units from a seed,
 * makes weighted random moves and checks after each that no unit is in an impossible state. At the
 * end it removes what is left and compares the stats with the notes. The moves share the dice, the
 * favourite effects and the kept handles, all of which Play sets up before the first move.
 */
namespace Lampway.Tests;

/// <summary>Puts random effects on a few units in random order. When all effects have ended, the units must have exactly the same stats as before.</summary>
sealed class Scuffle
{
    const int Steps = 60;
    const float Tick = 1 / 30f;

    /// <summary>
    /// The times include a negative one, zero and one shorter than a tick. The strength 1 is listed
    /// twice and so comes up twice as often.
    /// </summary>
    static readonly float[] Seconds = [-1, 0, .02f, .1f, .3f, .7f, 1.5f, 4], Strengths = [0, .1f, .37f, 1, 1, 1.9f, 3.3f, 7];
    static readonly int[] Areas = [EffectIdConstants.MelaenaSkillActive, EffectIdConstants.BLACKWOOD_WARDEN_IMPACT_SKILL0];

    readonly World _world = World.Current;
    readonly List<BaseUnit> _units;
    /// <summary>
    /// Stats of each unit as text, in the same order as the units, because Play pairs the two lists
    /// by position.
    /// </summary>
    readonly List<string> _own;
    readonly int[] _statuses;
    /// <summary>
    /// Handles stay here after their effects have ended, so a move may also end an effect that is
    /// long gone. While the list is empty, the move calls End on a default handle.
    /// </summary>
    readonly List<EffectHandle> _kept = [];
    readonly (int Weight, Action<BaseUnit> Do)[] _moves;
    Random _dice = null!;
    int[] _favourites = [];

    public Scuffle()
    {
        // PutFavourite casts what it gets to DynamicEffect, so effects of other kinds must be left
        // out here.
        _statuses = [.. EffectSamples.Ids.Where(id => _world.Content.Load<BaseEffect>(PrefabPathUtils.Effect(id)) is DynamicEffect)];
        _units = [Dummy("goblin"), Dummy("flyer"), Dummy("boss"), Dummy("hero"), Dummy("tower"), Plain<Soldier>(LayerConstants.ALLY), Plain<Garrison>(LayerConstants.TOWER)];
        _units[1].myType.Add(UnitType.IGNORE_EFFECT);
        var soldier = _units.OfType<Soldier>().Single();
        soldier.guide = soldier.Node.Add<Walker>();
        soldier.guide.speed = 0;
        // Stats are noted only after Init, in the state in which Enter puts a unit at the start of
        // each play.
        _units.ForEach(unit => unit.Init());
        _own = _units.ConvertAll(Describe);
        // The number is the weight of a move. They add up to 93, so a favourite effect is put in
        // 30 of 93 steps on average.
        _moves =
        [
            (30, PutFavourite),
            (14, ChangeAnyStat),
            (1, unit => EffectSamples.Put(Any(Areas), unit, Any(_units), seconds: 1)),
            (2, unit => EffectSamples.PutHalo(unit, range: _dice.Between(.5f, 4), priority: _dice.Next(1, 4))),
            (1, _ => AnyOrNone(AuraSpawner.Instance.Working)?.DestroyAura()),
            (12, _ => Pass(_dice.Next(1, 12))),
            (5, unit => AnyOrNone(unit.myEffects)?.Expire()),
            (2, unit => AnyOrNone(unit.myEffects)?.Init()),
            (1, unit => AnyOrNone(unit.myEffects)?.IncreaseTime()),
            (1, unit => AnyOrNone(unit.myEffects)?.PushEffect()),
            (2, _ => AnyOrNone(_kept).End()),
            (1, unit => unit.RemoveAllEffectDebuff()),
            (1, unit => unit.RemoveAllEffectDebuff(Any(_favourites))),
            (1, unit => unit.RemoveAllEffect(Any(_favourites))),
            (6, Strike),
            (3, unit => unit.EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.OTHER, Any(_units), unit)),
            (1, unit => unit.TakeDamage(new(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.OTHER, null, unit))),
            (2, unit => unit.Node.Active = false),
            (5, Enter),
            (2, Move),
        ];
    }

    /// <summary>Plays the sequence of a seed. Returns what is wrong afterwards, or null.</summary>
    public string? Play(int seed)
    {
        _dice = new Random(seed);

        // Only a few kinds of effects and a few units are used at a time, so that effects meet each other often.
        _favourites = _dice.GetItems(_statuses, _dice.Next(1, 9));
        // One to three picks, since the upper bound is exclusive. The same unit may be picked
        // twice, which makes the cast smaller still.
        var cast = _dice.GetItems([.. _units], _dice.Next(1, 4));
        // Each move is repeated as often as its weight says, so an even pick from the list follows
        // the weights.
        var lots = _moves.SelectMany(move => Enumerable.Repeat(move.Do, move.Weight)).ToList();
        // An earlier play may have left units dead or inactive, so all of them start a new life
        // first, including those outside the cast.
        _units.ForEach(Enter);
        _kept.Clear();

        for (var step = 0; step < Steps; step++)
        {
            Any(lots)(Any(cast));
            // All units are checked and not just the cast, because attackers, sources and auras
            // can involve the others.
            if (_units.Find(IsAbsurd) is { } absurd)
                return $"after step {step}, {absurd} has {absurd.health} health and {Describe(absurd)}";
        }

        EndAll();
        foreach (var (unit, own) in _units.Zip(_own))
        {
            // Health isn't part of the text, because damage may change it for good. It only has to
            // fit the maximum and the dead flag.
            if (Describe(unit) != own || unit.health > unit.maxHealth || IsAbsurd(unit))
                return $"{unit} had\n{own}\nand has {unit.health} health and\n{Describe(unit)}";
        }

        // Effects that still show something without belonging to a unit are sent back first.
        // Whatever is counted after that was lost on its way to the pool.
        EffectSpawner.Instance.PushAllEffectActive();
        return (EffectSpawner.Instance.Count, AuraSpawner.Instance.Count) == (0, 0) ? null : "some effects or auras are not back in their pools";
    }

    /// <summary>
    /// Writes down all that an effect might leave behind: stats, flags, looks, the number of
    /// effects and whether anyone still listens to the events. Floats are written with all the
    /// digits that tell them apart, so even the smallest rounding error makes the texts differ.
    /// Values that only heroes or the garrison have stay blank for others.
    /// </summary>
    static string Describe(BaseUnit it) => string.Join(' ',
        it.moveSpeed, it.attackSpeed, it.armor, it.resistance, it.minDamage, it.maxDamage, it.minRangedDamage, it.maxRangedDamage, it.attackRange,
        it.critChance, it.critDamage, it.regenRate, it.lifeSteal, it.CooldownReducePercent, it.maxHealth, it.SheildPoint, (it as BaseHero)?.timeRevive,
        string.Join(' ', Enum.GetValues<DamageChangeType>().Select(type => it.GetChangeDamageAttack(type).Percent)),
        it.isStun, it.isRooting, it.isSilent, it.isTaunt, it.isImportal, it.GetAnimationSpeed(), it.Look, it.Stats.Health.IsLent,
        it.myEffects.Count, it.OnNewEffectAdded.IsEmpty, it.OnEffectRemoved.IsEmpty, (it as BaseHero)?.OnHeroMove.IsEmpty, (it as Garrison)?.Outstanding);

    /// <summary>
    /// The limits are written as a negated condition so that NaN, which fails every comparison,
    /// counts as absurd too. The dead flag must agree with health at or below 0, and each listed
    /// effect must be running on this very unit.
    /// </summary>
    static bool IsAbsurd(BaseUnit it) => !(it.moveSpeed >= 0 && it.attackSpeed >= StatsUtils.MAX_ATTACK_SPEED && it.minDamage >= 0 && it.maxRangedDamage >= 0)
        || it.isDead != it.health <= 0 || !it.myEffects.TrueForAll(effect => effect.IsRunning && effect.target == it);

    BaseUnit Dummy(string kind) => _world.Content.Template($"Showroom/Dummies/{kind}")!.Copy().Get<BaseUnit>()!;

    /// <summary>Creates a unit with stats that a float can't hold exactly, and that are close to their limits.</summary>
    static T Plain<T>(int layer) where T : BaseUnit, new()
    {
        var node = new Node(typeof(T).Name) { Layer = layer };
        node.Add<CircleShape>().radius = .2f;
        var unit = node.Add<T>();
        unit.maxHealth = 77.7f;
        unit.maxMoveSpeed = .13f;
        unit.maxAttackSpeed = .21f;
        unit.maxArmor = -3.3f;
        unit.maxResistance = 1.1f;
        unit.minDamageInit = 1.7f;
        unit.maxDamageInit = 3.1f;
        unit.maxCritChance = .3f;
        unit.maxCritDamage = .7f;
        unit.MaxLifeSteal = .1f;
        return unit;
    }

    void PutFavourite(BaseUnit unit) => _kept.Add(((DynamicEffect)EffectSamples.Put(Any(_favourites), unit, Any(_units), Any(Seconds), Any(Strengths))).Handle);

    void ChangeAnyStat(BaseUnit unit)
    {
        var stat = Any(Enum.GetValues<StatType>());
        // Only heroes have a time to respawn, so for other units this step does nothing.
        if (stat == StatType.TIME_RESPAWN && unit is not BaseHero)
            return;

        var effect = AffectStatEffect.Unseen();
        // The upper limit is drawn before the amount, so small changes come up as often as huge
        // ones.
        effect.SetAffectData(_dice.Between(0, Any([.5f, 2, 300])), _dice.Next(2) == 0, null, unit, (EFFECT_TYPE)_dice.Next(6), stat, _dice.Next(2) == 0, Any(Seconds));
        effect.priority = _dice.Next(3);
        effect.Init();
        _kept.Add(effect.Handle);
    }

    void Strike(BaseUnit unit)
    {
        // The attacker comes from all units, so it may be outside the cast, or even the victim
        // itself.
        var attacker = Any(_units);
        attacker.target = unit;
        attacker.Attack();
    }

    /// <summary>Starts a unit's life again, whether it comes from its pool, was dead or is still alive.</summary>
    static void Enter(BaseUnit unit)
    {
        unit.Node.Active = true;
        unit.Init();
    }

    void Move(BaseUnit unit)
    {
        // The position is set directly, so the event that heroes raise on moving is raised by hand
        // for effects that listen to it.
        unit.Node.Position = new Vector3(_dice.Between(-3, 3), 0, 0);
        (unit as BaseHero)?.OnHeroMove.Raise(unit.Position);
    }

    /// <summary>Ends all effects in random order. No unit starts a new life here, because that would hide what an effect has left behind.</summary>
    void EndAll()
    {
        // The loop runs over a copy, so that destroying an aura may change the list of working
        // ones.
        foreach (var aura in AuraSpawner.Instance.Working.ToList())
            aura.DestroyAura();
        Pass(ticks: 32);   // areas and auras are gone after a second
        // The list is gathered anew after each removal, since the end of one effect may end or add
        // others.
        while (_units.SelectMany(unit => unit.myEffects).ToList() is { Count: > 0 } left)
            Any(left).OnGetRemove();
    }

    void Pass(int ticks)
    {
        for (var i = 0; i < ticks; i++)
        {
            // The update manager and the world are separate, and both have to advance for a tick
            // to be complete.
            UpdateManager.Instance.Update();
            _world.Tick(Tick);
        }
    }

    T Any<T>(IReadOnlyList<T> items) => items[_dice.Next(items.Count)];

    /// <summary>
    /// An empty list gives null, or the default of a value type, and uses no roll of the dice.
    /// </summary>
    T? AnyOrNone<T>(IReadOnlyList<T> items) => items.Count > 0 ? Any(items) : default;

    /// <summary>A tower that remembers each change that it must pass on to its crew, until the opposite change comes.</summary>
    sealed class Garrison : BaseTower, IUpdateStatChange
    {
        readonly List<(StatType, StatChange)> _told = [];

        public int Outstanding => _told.Count;

        public void UpdateStatChange(StatType statType, StatChange changes)
        {
            // A change of 5 is stored until one of -5 for the same stat arrives and removes it.
            // Equal changes are stored separately, and each needs its own opposite.
            if (!_told.Remove((statType, -changes)))
                _told.Add((statType, changes));
        }
    }
}
