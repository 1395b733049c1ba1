/*
 * Checks an enemy's life from its entry to its return to the pool: walking its lane, fighting a
 * blocker, using skills, fleeing, being taunted, dying and being reused. The tests spawn an enemy,
 * mostly of the kind Hob, change it through its own methods and step the game with Player. An
 * enemy starts at x = -1 and walks one unit a second, and the expected positions follow from that.
 * The kills that EventManager announces are collected in _killers. Guards that count the hits they
 * take stand in for soldiers.
 */
namespace Lampway.Tests;

public class BaseEnemyTests : EnemyTest
{
    /// <summary>
    /// Holds one entry for each announced kill, and null if the kill had no killer.
    /// </summary>
    readonly List<BaseUnit?> _killers = [];

    [SetUp]
    public void Listen()
    {
        // NUnit normally runs the tests of a class on one instance, so kills from the test before
        // must go.
        _killers.Clear();
        EventManager.UnitKillAnEnemy += (_, killer) => _killers.Add(killer);
    }

    /// <summary>
    /// The enemy moves from the default layer to the enemy layer about a second after it enters.
    /// Killing it after the gate must not announce a kill, or the player would be paid for an enemy
    /// that got through.
    /// </summary>
    [Test]
    public void It_enters_unnoticed_and_leaves_through_the_gate_unpaid()
    {
        var passed = 0;
        EventManager.EnemyPassGate += _ => passed++;
        var enemy = Spawn(Hob);

        Player.Step(0.9f);
        Assert.That(enemy.Node.Layer, Is.EqualTo(LayerConstants.DEFAULT));
        Player.Step(0.2f);
        Assert.That(enemy.Node.Layer, Is.EqualTo(LayerConstants.ENEMY));

        Player.StepUntil(() => enemy.IsPassGate, atMost: 6);
        Kill(enemy);
        Player.Step(0.9f);
        Assert.That(passed, Is.EqualTo(1));
        Assert.That(_killers, Is.Empty);
        Assert.That(enemy.IsActive, Is.False);
    }

    [TestCase(0)]
    [TestCase(3)]
    public void What_fells_at_once_fells_the_stronger_too(float healthIncrease)
    {
        var enemy = Spawn(Hob);
        enemy.SetUpgradeData(healthIncrease, 0, 0, 0, 0);
        // An increase of 3 raises the maximum health to four times its value. Filling it up makes
        // sure that the KO hit faces all of it.
        enemy.health = enemy.maxHealth;
        enemy.EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.OTHER, Spawn(Hob), enemy);

        Assert.That(enemy.IsDead);
    }

    [Test]
    public void Whatever_is_on_it_stays_behind_when_it_leaves()
    {
        var enemy = Spawn(Hob);
        StunEffect.Put(enemy, 9);

        // The stun would last 9 seconds, so only the leaving can have removed it.
        enemy.PushEnemy();

        Assert.That(enemy.myEffects, Is.Empty);
    }

    /// <summary>
    /// The forecast follows the lane ahead even if the enemy is fleeing, so the actual place
    /// matches it only when the enemy doesn't flee.
    /// </summary>
    [Test]
    public void It_comes_to_where_it_was_foreseen_unless_it_flees([Values] bool flees)
    {
        var enemy = Spawn(Hob);
        Player.Step(flees ? 5 : 0.5f);
        enemy.SetReverseMove(flees);
        var foreseen = enemy.GetFuturePosition(4.5f);

        Player.Step(4.5f);

        Assert.That(Vector3.Distance(foreseen, flees ? new(3, 3, 0.3f) : new(3, 1, 0.1f)), Is.LessThan(0.04f));
        // With flees false the distance must be below the limit, and with flees true it must not.
        Assert.That(Vector3.Distance(enemy.Position, foreseen) < 0.04f, Is.Not.EqualTo(flees));
    }

    [Test]
    public void It_keeps_one_run_on_a_road_that_wavers_round_the_diagonal()
    {
        // The steps in x alternate between 0.271 and 0.221 while y grows by 0.315, so the heading
        // changes slightly at each point. That must not start another animation.
        var enemy = Spawn(Hob, new WayPoint(Enumerable.Range(0, 20).Select(i => new Vector3(i * 0.246f + i % 2 * 0.025f, i * 0.315f, 0))));
        var changes = 0;
        enemy.onStartAnimation += _ => changes++;

        Player.Step(6);

        Assert.That(changes, Is.Zero);
    }

    /// <summary>
    /// With 1.5 seconds between blows, 8 fit into 11.9 seconds. Half the animation speed also
    /// halves the blows, but double speed adds none, because the attack time still sets the pace.
    /// </summary>
    [TestCase(1, 8)]
    [TestCase(0.5f, 4)]
    [TestCase(2, 8)]
    public void It_waits_for_its_blocker_and_then_strikes_at_its_pace(float animationSpeed, int blows)
    {
        var enemy = Spawn(Hob);
        var guard = GuardAt(Vector3.Zero);
        enemy.attackSpeed = 1.5f;
        enemy.skills[0].SetReady(false);   // only plain blows
        enemy.SetAnimationSpeed(animationSpeed);
        var place = enemy.Position;

        guard.target = enemy;
        enemy.GetChallenged(guard);
        // While the blocker is still on its way, the enemy stands and waits without striking. The
        // blows start only with OnTargetComeClose.
        Player.Step(3);
        Assert.That(guard.Hits, Is.Empty);

        enemy.OnTargetComeClose(guard);
        Player.Step(11.9f);
        Assert.That((guard.Hits.Count, enemy.Position), Is.EqualTo((blows, place)));
    }

    [Test]
    public void It_walks_on_when_its_blocker_vanishes_without_a_word()
    {
        var enemy = Spawn(Hob);
        // The guard disappears without cancelling the fight, so the enemy has to notice it by
        // itself. From -1 it needs a full second to reach 0, which leaves less than a tenth of a
        // second for that.
        Block(enemy).Node.Active = false;

        Player.Step(1.1f);

        Assert.That(enemy.Position.X, Is.Positive);
    }

    [Test]
    public void Carried_past_a_point_of_its_lane_it_doesnt_turn_back()
    {
        var enemy = Spawn(Hob);
        Player.Step(1.3f);
        var guard = Block(enemy);
        // Moves the enemy ahead by hand, from about 0.3, as if something had carried it during the
        // fight.
        enemy.Node.Position = new(0.55f, 0, 0);

        guard.Node.Active = false;
        Player.Step(0.1f);

        Assert.That(enemy.Position.X, Is.GreaterThan(0.55f));
    }

    /// <summary>
    /// The body stays fully visible for at least 2.7 seconds, is fading at 2.9 and is gone by 3.1.
    /// </summary>
    [Test]
    public void It_falls_and_lies_there_until_it_leaves_the_field_after_three_seconds()
    {
        var enemy = Spawn(Hob);
        Player.Step(1);
        Kill(enemy);

        Player.Step(2.7f);
        Assert.That((enemy.myAnimSkeleton!.color.A, enemy.IsActive), Is.EqualTo((1f, true)));
        Player.Step(.2f);
        Assert.That((enemy.myAnimSkeleton.color.A, enemy.IsActive), Is.EqualTo((.4f, true)).Within(.1f));
        Player.Step(.2f);
        Assert.That(enemy.IsActive, Is.False);
    }

    /// <summary>
    /// One second of walking leads to x = 1, so the enemy starts again from 0, not from its spawn
    /// point at -1. It could not have moved at all if the stun of 9 seconds were still on it.
    /// </summary>
    [Test]
    public void Sent_back_it_is_rid_of_blocker_and_effects_and_sets_out_from_the_edge_of_the_map()
    {
        var enemy = Spawn(Hob);
        Player.Step(3);
        var guard = Block(enemy);
        StunEffect.Put(enemy, 9);

        enemy.TelePort();
        Player.Step(1);

        Assert.That(guard.target, Is.Null);
        Assert.That(enemy.Position.X, Is.EqualTo(1).Within(0.05f));
    }

    [Test]
    public void Put_to_flight_it_stands_at_the_edge_of_the_map_until_its_fear_is_over()
    {
        var enemy = Spawn(Hob);
        Player.Step(2);
        enemy.SetReverseMove(true);
        // The way back from 1 to 0 takes one second. In the other the enemy must stand idle
        // instead of walking on to -1.
        Player.Step(2);
        Assert.That((enemy.Position.X, enemy.IsAnimating("idle")), Is.EqualTo((0f, true)));

        enemy.SetReverseMove(false);
        Player.Step(1);
        Assert.That(enemy.Position.X, Is.EqualTo(1).Within(0.05f));
    }

    [Test]
    public void The_end_of_a_skill_hands_it_back_to_its_fight_or_its_walk([Values] bool isBlocked, [Values] bool byRoutine)
    {
        var enemy = Spawn(Hob);
        var skill = enemy.Node.Add<CountingSkill>();
        var guard = isBlocked ? Block(enemy) : null;
        skill.enemy = enemy;
        // These settings imitate an enemy in the middle of a skill, which neither walks nor
        // strikes by itself.
        enemy.canAttack = false;
        enemy.AIState = BaseEnemy.AI_STATE.NONE;
        enemy.attackSpeed = 1;
        enemy.SetAnimation("skill_1", loop: true);

        // Both ways of ending must wait the same 2 seconds before the enemy does anything else.
        if (byRoutine)
            skill.StartEndSkillRoutine(2);
        else
            skill.EndSkill(2);

        Player.Step(1.9f);
        Assert.That(enemy.IsAnimating("skill_1"));
        Player.StepUntil(() => isBlocked ? guard!.Hits.Count > 0 : enemy.Position.X > -1, atMost: 1);
    }

    [Test]
    public void Released_while_stunned_it_neither_walks_nor_runs_on_the_spot()
    {
        var enemy = Spawn(Hob);
        Block(enemy);
        StunEffect.Put(enemy, 1);
        // The release comes during the stun, so the walk has to wait until the stun is over.
        enemy.OnCancelCombat();

        Player.Step(0.9f);
        Assert.That((enemy.Position.X, enemy.IsAnimating("run")), Is.EqualTo((-1f, false)));
        Player.Step(1.3f);
        Assert.That(enemy.Position.X, Is.Positive);
    }

    [Test]
    public void Its_death_is_told_once_while_it_is_still_blocked_and_frees_the_blocker()
    {
        var enemy = Spawn(Hob);
        var guard = Block(enemy);
        BaseUnit? fought = null;
        // Reads the target while the kill is being announced. This shows that listeners still see
        // the blocker, which is freed only afterwards.
        EventManager.UnitKillAnEnemy += (dead, _) => fought = dead.target;

        Kill(enemy, guard);
        // Damage to a body that is already dead must not announce a second kill.
        enemy.EventTakeDamage(5, DamageType.DIRECT, AttackType.AOE, null, enemy);
        Player.Step(2);

        Assert.That(_killers, Is.EqualTo([guard]));
        Assert.That(fought, Is.SameAs(guard));
        Assert.That(guard.target, Is.Null);
        Assert.That(enemy.Node.Layer, Is.EqualTo(LayerConstants.DEFAULT), "A fallen enemy shouldn't become a target again");
    }

    [Test]
    public void A_death_that_nobody_told_is_told_even_without_a_tower([Values(BaseEnemy.AI_STATE.MOVE, BaseEnemy.AI_STATE.NONE)] BaseEnemy.AI_STATE state)
    {
        var enemy = Spawn(Hob);
        enemy.AIState = state;

        // Calls TakeDamage directly, so the death isn't announced by an attack event. The enemy
        // must find it out in its own update, in either state, and without an attacker the killer
        // is null.
        enemy.TakeDamage(new(1000, DamageType.DIRECT, AttackType.AOE, null, enemy));
        Player.Step(0.1f);

        Assert.That(_killers, Is.EqualTo(new BaseUnit?[] { null }));
    }

    /// <summary>
    /// An enemy that comes back must start like a new one: at its plain damage, visible, walking
    /// forwards and free of the root, which would have held it for 9 seconds.
    /// </summary>
    [Test]
    public void From_the_pool_it_has_forgotten_its_last_life()
    {
        var enemy = EnemySpawner.Instance.GetEnemy(Hob, 0.5f, 0.5f, 0, 0, 0)!;
        var kind = EnemySpawner.Instance.GetEnemyData(Hob)!;
        enemy.Init(Lane);
        Assert.That((enemy.health, enemy.maxDamage), Is.EqualTo((kind.health * 1.5f, kind.maxDamage * 1.5f)));
        enemy.SetReverseMove(true);
        enemy.Rooting(9);
        Kill(enemy);
        Player.Step(3.1f);
        // The enemy has already left by itself after 3 seconds, so this returns it a second time.
        // The pool must not hand it out to two owners.
        enemy.PushEnemy();

        Assert.That(Spawn(Hob), Is.SameAs(enemy));
        Assert.That(Spawn(Hob), Is.Not.SameAs(enemy), "An enemy that was returned twice should come back only once");
        Player.Step(2);
        Assert.That(enemy.Position.X, Is.EqualTo(1).Within(0.05f));
        Assert.That((enemy.maxDamage, enemy.myAnimSkeleton!.color.A), Is.EqualTo((kind.maxDamage, 1f)));
    }

    [Test]
    public void A_taunt_pulls_it_to_the_hero_and_it_goes_on_from_there()
    {
        var enemy = Spawn(Hob);
        var hero = Unit<BaseHero>();
        hero.Node.Position = new(2, 0.5f, 0);

        enemy.PrepareTaunt(hero, 0.5f);
        // Cancelling the fight during the half second of preparation must not spoil the taunt that
        // follows.
        enemy.OnCancelCombat();
        Player.Step(0.6f);
        enemy.Taunt(hero);
        Player.StepUntil(() => hero.health < hero.maxHealth, atMost: 2);
        Assert.That(Vector3.Distance(enemy.Position, hero.Position), Is.LessThan(0.8f));

        enemy.RemoveTaunt(hero);
        // After the taunt the enemy walks again at once, towards point 4 of its lane.
        Assert.That((enemy.IsMove(), enemy.nextPoint), Is.EqualTo((true, 4)));
    }

    [Test]
    public void The_first_ready_active_skill_takes_the_place_of_a_blow_unless_it_is_silenced()
    {
        var enemy = Spawn(Hob);
        var record = EnemySpawner.Instance.GetEnemyData(Hob)!.GetSkills()[0];
        CountingSkill[] skills = [.. Enumerable.Range(0, 4).Select(_ => enemy.Node.Add<CountingSkill>())];
        Array.ForEach(skills, skill => skill.enemy = enemy);
        // The passive skill stands first in the list and must be passed over, so skills[1] is the
        // first that may be played.
        skills[0].skillType = BaseSkillEnemy.SKILL_TYPE.PASSIVE;
        enemy.skills.Clear();
        enemy.skills.AddRange(skills);
        enemy.SetSkillData([record, record, record]);

        enemy.IsSilent = true;
        var guard = Block(enemy);
        // While it is silenced, the enemy uses a plain blow although skills are ready.
        Player.StepUntil(() => guard.Hits.Count == 1, atMost: 2);
        enemy.IsSilent = false;
        Player.StepUntil(() => skills[1].Played == 1, atMost: 2);
        Assert.That(skills[2].Played, Is.Zero);

        // While the first active skill recovers, the next ready one gets its turn, so both have
        // been played once when the first is ready again.
        Player.StepUntil(() => skills[1].isReady, atMost: record.Cooldown + 0.1f);
        Assert.That(skills.Select(skill => skill.Played), Is.EqualTo([0, 1, 1, 0]));
    }

    /// <summary>
    /// A tournament has its own table whatever the difficulty: HELL gives EnemyChallenge only in
    /// the campaign.
    /// </summary>
    [TestCase(GameMode.CAMPAIGN, DifficultyType.NORMAL, LocalDataType.EnemyNormal)]
    [TestCase(GameMode.CAMPAIGN, DifficultyType.NIGHTMARE, LocalDataType.EnemyHard)]
    [TestCase(GameMode.CAMPAIGN, DifficultyType.HELL, LocalDataType.EnemyChallenge)]
    [TestCase(GameMode.TOURNAMENT, DifficultyType.HELL, LocalDataType.EnemyTournament)]
    public void Its_numbers_go_by_mode_and_difficulty(GameMode mode, DifficultyType difficulty, LocalDataType table)
    {
        StartGameData.SetData(mode, difficulty, mapId: 1);

        // The spawner chooses its table here, so the mode and difficulty must be set before.
        EnemySpawner.Instance.SetEnemyType();

        Assert.That(EnemySpawner.Instance.GetEnemyData(Hob), Is.SameAs(BaseData.Instance.GetLocalData<BaseEnemyData>(table, Hob)));
    }

    [Test]
    public void Coming_shooting_and_dying_make_no_garbage()
    {
        // Room for 1000 hits keeps the guard's own list from growing and being counted as garbage.
        GuardAt(new(1, 1, 0)).Hits.Capacity = 1000;
        // The least of four rounds counts, so early rounds may still allocate while pools and
        // lists fill up.
        Assert.That(LeastGarbageOf(Round, rounds: 4), Is.Zero);

        void Round()
        {
            var slinger = Spawn(Slinger);
            Spawn(Hob);
            // The 300 ticks make 10 seconds. The slinger dies after 5, which leaves time for its 3
            // seconds on the ground and its return to the pool.
            for (var tick = 0; tick < 300; tick++)
            {
                World.Tick(1 / 30f);
                if (tick == 150)
                    Kill(slinger);
            }
        }
    }

    /// <summary>
    /// Counts how often the enemy plays it and otherwise behaves like the base skill.
    /// </summary>
    sealed class CountingSkill : BaseSkillEnemy
    {
        public int Played { get; private set; }

        public override void PlaySkill()
        {
            base.PlaySkill();
            Played++;
        }
    }
}
