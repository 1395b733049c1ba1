/*
 * Checks how a barracks troop musters, fights, walks to its flag, dies, gets replaced, is upgraded
 * and is sold, by playing a simulated battle. The setup begins a battle, builds a barracks on spot
 * 1 and waits until its soldiers rest. A test then brings in enemies through Tough, Post or Fight,
 * lets time pass with Tick, Player.Step or StepUntil, and reads the state of soldiers and enemies.
 * Short steps are part of the meaning: a check without a step before it demands an effect within
 * the same call.
 */
using static Lampway.Soldier.AI_STATE;

namespace Lampway.Tests;

public class BarracksTests : BattleTest
{
    const int Slinger = 0, Spearman = 4, Flyer = 13;

    /// <summary>
    /// Looked up on the map at each use, so after an upgrade or a death it shows the present tower
    /// and troop. A test that needs the former soldiers must copy them first, and spot 1 must still
    /// hold a barracks.
    /// </summary>
    static BarrackTower Barracks => (BarrackTower)Map.Spots[1].myTower!;
    static List<Soldier> Troop => Barracks.Troops;

    [SetUp]
    public void Muster()
    {
        Begin();
        Build(spot: 1, TowerType.Barrack);
        AwaitRest();
    }

    [Test]
    public void The_whole_troop_comes_at_once_with_the_numbers_of_its_barracks_and_forms_a_triangle()
    {
        Assert.That(Troop.Select(it => (it.health, it.moveSpeed)), Is.All.EqualTo((Barracks.maxHealth, Barracks.maxMoveSpeed)));
        AssertFormedAround(Map.Spots[1].defaultPos);
    }

    [Test]
    public void They_climb_no_cliff_to_their_flag_but_take_the_stairs_and_relieved_stay_up_there()
    {
        // The test begins again on map 5 and builds on spot 3, so it reads its tower from there,
        // as Barracks looks at spot 1.
        const int BesideTheStairs = 3;
        Restart();
        StartServices();
        Begin(map: 5);
        Build(BesideTheStairs, TowerType.Barrack);
        AwaitUp(atMost: 6);
        ((BarrackTower)Map.Spots[BesideTheStairs].myTower!).OnUpgrade(0);
        // The upgraded troop gets half a second against six for the first climb, which leaves no
        // time to walk the whole way up again.
        AwaitUp(atMost: .5f);

        // The terrain check sits inside the awaited condition, so it runs whenever the condition
        // is evaluated and catches a soldier who crosses the cliff on his way, not just one who
        // ends up in a wrong place.
        void AwaitUp(float atMost) => StepUntil(() =>
        {
            var troop = ((BarrackTower)Map.Spots[BesideTheStairs].myTower!).Troops;
            Assert.That(troop.All(it => Map.IsTerrain(it.Position)), "A soldier is where nobody can stand");
            return troop.All(it => it.myState == NONE);
        }, atMost);
    }

    [Test]
    public void One_holds_an_enemy_from_the_front_and_the_others_strike_from_behind_until_it_falls()
    {
        var enemy = Fight();
        // Place and health are noted once all three are in striking distance, so the changes below
        // come from the fight itself.
        var place = enemy.Position;
        var health = enemy.health;

        Player.Step(3);
        // Enemies walk towards greater X here, so a soldier with a greater X than the enemy stands
        // in front of it. The one found there must be the very soldier whom the enemy targets.
        Assert.That(Troop.Where(it => it.Position.X > place.X), Is.EqualTo(new[] { enemy.target }));
        Assert.That(Troop.Count(it => it.secondaryTarget), Is.EqualTo(2));
        Assert.That(Vector3.Distance(enemy.Position, place), Is.LessThan(.1f));
        Assert.That(enemy.health, Is.LessThan(health));
        Assert.That(enemy.target!.HealthPercent, Is.LessThan(1));

        Kill(enemy);
        AwaitRest();
        AssertFormedAround(Barracks.rallyPoint);
    }

    [Test]
    public void A_flanker_takes_over_from_a_fallen_holder_and_the_enemy_walks_on_after_the_last()
    {
        var enemy = Fight();
        // Twice the holder falls and a flanker must step in, which shows as a living target whose
        // secondaryTarget is false. The third death leaves nobody, and the enemy must be free
        // without a further Tick.
        for (var left = 2; left > 0; left--)
        {
            Kill(enemy.target!);
            Tick(2);
            Assert.That(enemy.target, Is.InstanceOf<Soldier>().And.Matches<Soldier>(it => it is { isDead: false, secondaryTarget: false }));
        }

        Kill(enemy.target!);
        Assert.That(enemy.IsMove());
    }

    [Test]
    public void A_flanker_who_leaves_does_not_set_the_enemy_free()
    {
        var enemy = Fight();
        var holder = enemy.target;

        // The holder and the enemy are compared right after the call, so even a brief release
        // would show.
        Troop.First(it => it.secondaryTarget).OnCancelCombat();

        Assert.That((enemy.target, enemy.IsMove()), Is.EqualTo((holder, false)));
    }

    [Test]
    public void A_flanker_whose_enemy_walked_on_while_he_was_stunned_strikes_no_farther_than_his_arm()
    {
        var enemy = Fight();
        var flankers = Troop.FindAll(it => it.secondaryTarget);
        // Both flankers are stunned before the holder dies, so neither can take his place and the
        // enemy walks off.
        flankers.ForEach(it => StunEffect.Put(it, 5));
        Kill(enemy.target!);

        // The stun lasts 5 seconds and the check comes .2 seconds after it. Flankers who still
        // believed themselves close would then be striking from more than 1 away.
        Player.Step(5.2f);
        Assert.That(flankers.Where(it => it.closeToAttack && Vector3.Distance(it.Position, enemy.Position) > 1), Is.Empty);
    }

    [Test]
    public void An_enemy_waits_for_a_soldier_who_is_stunned_on_his_way()
    {
        var enemy = Tough(Spearman);
        // Stops as soon as the enemy has a target, while the soldier is still walking towards it.
        StepUntil(() => enemy.target != null);
        var soldier = (Soldier)enemy.target!;

        StunEffect.Put(soldier, 1);
        // Ends .1 seconds before the stun does, so the enemy is seen waiting for a man who cannot
        // move.
        Player.Step(.9f);
        Assert.That(enemy.target, Is.SameAs(soldier));
        Assert.That(enemy.IsMove(), Is.False);
        Assert.That(soldier.closeToAttack, Is.False);

        StepUntil(() => soldier.closeToAttack, atMost: 2);
    }

    [Test]
    public void A_soldier_whose_death_nobody_told_is_replaced_all_the_same()
    {
        // The deadly damage goes straight to TakeDamage instead of through the Kill helper, so the
        // barracks has to notice the loss by itself.
        Troop[0].TakeDamage(new(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.OTHER, null, Troop[0]));

        StepUntil(() => Troop.Count(it => !it.isDead) == 3, atMost: 20);
    }

    [Test]
    public void Flankers_leave_for_enemies_whom_nobody_holds()
    {
        BaseEnemy[] enemies = [Tough(Spearman), Tough(Spearman, lane: 1), Tough(Spearman, lane: 2)];

        StepUntil(() => enemies.All(it => it.target != null), atMost: 15);

        // Three enemies and three soldiers: the targets can match the troop just when each soldier
        // holds a different enemy, so nobody is left flanking.
        Assert.That(enemies.Select(it => it.target), Is.EquivalentTo(Troop));
    }

    [Test]
    public void Until_his_next_blow_is_due_a_flanker_of_the_fallen_may_take_on_a_newcomer()
    {
        var enemy = Fight();
        var newcomer = Tough(Spearman);
        // Six units away keeps the newcomer out of the fight until it is moved below.
        Post(newcomer, enemy.Position + new Vector3(6, 0, 0));
        var flanker = Troop.First(it => it.secondaryTarget);
        // The enemy must fall while the flanker is waiting for his next blow, so this steps to a
        // moment when he is not ready.
        StepUntil(() => !flanker.readyToAttack);

        Kill(enemy);
        Tick(2);
        newcomer.Node.WorldPosition = flanker.Position;
        Tick(2);

        Assert.That(newcomer.target, Is.EqualTo(flanker));
    }

    [Test]
    public void A_flyer_passes_over_them()
    {
        var flyer = Tough(Flyer);
        // Ends when the flyer is 1 past the flag, or early if a soldier takes a target, in which
        // case the assertion fails without a long wait.
        StepUntil(() => flyer.Position.X > Barracks.rallyPoint.X + 1 || Troop.Any(it => it.target != null));

        Assert.That(Troop.Select(it => it.target), Is.All.Null);
    }

    /// <summary>The Night Courier is left out, because he may hit soldiers who can't see him.</summary>
    [Test]
    public void One_of_them_goes_for_any_shooter_of_the_playable_maps_before_it_hits_anybody()
    {
        // The position in ENEMY_IN_MAP is the map number. Maps without content drop out, and a
        // kind that appears on several maps is tried once.
        var kinds = ConfigStatics.ENEMY_IN_MAP.Where((_, map) => World.Content.Has<MapController>(PrefabPathUtils.Map(map))).SelectMany(it => it).Distinct();
        foreach (var kind in kinds)
        {
            var enemy = Tough(kind);
            // Bosses, flyers and enemies without a ranged attack skip the checks and are cleared
            // away at once.
            if (enemy is BaseRangedEnemy { IsBoss: false } and not Enemy30 and var shooter && !shooter.IsType(UnitType.FLY))
            {
                shooter.myRange.SetRange(shooter.attackRange + .2f);   // as far as the enemy of this kind who sees farthest
                // Stops at the first contact of either sort. If the shooter hit somebody before a
                // soldier took it on, the health check fails; if it was taken on first, both
                // checks pass.
                StepUntil(() => Troop.Exists(it => it.target != null || it.HealthPercent < 1));
                Assert.That(shooter.target, Is.InstanceOf<Soldier>(), $"{shooter}");
                Assert.That(Troop.Select(it => it.HealthPercent), Is.All.EqualTo(1), $"{shooter}");
            }
            // The field is emptied and the troop is at rest again before the next kind comes, so
            // no round inherits wounds, targets or enemies from the one before.
            Kill(enemy);
            Player.Step(1.1f);   // long enough for a fallen rider to get up and go on without his goat
            EnemySpawner.Instance.PushAllEnemyActive();
            AwaitRest();
        }
    }

    [Test]
    public void Nor_do_specialists_stand_and_let_themselves_be_shot([Values(0, 1, 2)] int branch)
    {
        // Two plain upgrades come first and the third chooses the branch. Barracks is read afresh
        // in every round, so each upgrade goes to the tower that stands there then.
        foreach (var way in (int[])[0, 0, branch])
            Barracks.OnUpgrade(way);
        AwaitRest();

        var shooter = Tough(Slinger);
        StepUntil(() => Troop.Exists(it => it.target != null || it.HealthPercent < 1));
        Player.Step(4);
        Assert.That(shooter.HealthPercent, Is.LessThan(1));
    }

    [TestCase(.25f, true)]
    [TestCase(3, false)]
    public void Who_holds_an_enemy_lets_it_go_only_when_it_is_out_of_his_sight(float step, bool isKept)
    {
        var enemy = Fight();
        var holder = enemy.target!;

        // Moves the enemy back along its path, away from its holder: .25 leaves it in his sight, 3
        // does not.
        enemy.Node.WorldPosition -= new Vector3(step, 0, 0);
        Tick(2);

        Assert.That(holder.target, isKept ? Is.EqualTo(enemy) : Is.Not.EqualTo(enemy));
    }

    [Test]
    public void They_let_go_of_an_opponent_who_cannot_be_noticed_any_more()
    {
        var enemy = Fight();

        // Nobody is hurt or moved. The soldiers must drop the enemy merely because it can no
        // longer be detected.
        enemy.SetUnitDetectAttack(false);
        Tick(2);

        Assert.That(Troop.Select(it => it.target), Is.All.Null);
    }

    [Test]
    public void They_fight_on_where_a_taunt_has_left_their_enemy()
    {
        var enemy = Fight();
        var hero = HeroSpawner.Instance.GetHero((int)HeroType.Lucius)!;
        // The hero stands on the side away from the holder, so that following the taunt takes the
        // enemy off its place.
        hero.Node.WorldPosition = enemy.Position - new Vector3(2, 0, 0);

        enemy.PrepareTaunt(hero, .5f);
        Player.Step(2);
        enemy.RemoveTaunt(hero);
        Player.Step(1);

        Assert.That(Troop.Select(it => it.target), Is.All.EqualTo(enemy));
    }

    [TestCase(1.4f, true)]
    [TestCase(1.6f, false)]
    public void An_idle_soldier_goes_for_a_shooter_who_is_near_enough(float rallyRanges, bool goes)
    {
        var soldier = Troop[0];
        var shooter = Tough(Slinger);
        // The two cases bracket the limit: a shooter at 1.4 rally ranges is pursued, one at 1.6 is
        // not.
        shooter.Node.WorldPosition = soldier.Position + new Vector3(rallyRanges * Barracks.rallyRange, 0, 0);

        // The hit is reported directly, so the result does not depend on whether the shooter would
        // fire from there.
        soldier.EventGetAttacked(1, DamageType.DIRECT, AttackType.RANGED, shooter, soldier);
        Tick();

        Assert.That(shooter.target, goes ? Is.EqualTo(soldier) : Is.Not.EqualTo(soldier));
    }

    [Test]
    public void Each_goes_only_for_whom_he_sees_from_where_he_stands_whoever_else_fights_close_by()
    {
        var front = Troop.MaxBy(it => it.Position.X)!;
        var enemy = Tough(Spearman);
        // The front soldier is 1.8 from the enemy. In the usual triangle he stands .43 right of
        // the flag, so the man at the lower point is about 2.3 away and the one on the left about
        // 2.66. Just the first may notice it.
        Post(enemy, front.Position + new Vector3(1.8f, 0, 0));
        LetAHeroFightAt(Barracks.rallyPoint - new Vector3(3, 0, 0));

        Player.Step(2);

        Assert.That(Troop.Select(it => it.target), Is.EquivalentTo(new BaseUnit?[] { enemy, null, null }));
    }

    [Test]
    public void On_the_way_to_his_flag_he_sees_nobody_whether_sent_or_back_from_a_fight([Values] bool isSent)
    {
        Kill(Fight());
        Tick();
        if (isSent)
            Barracks.HandleOnRallyDone(Barracks.rallyPoint + new Vector3(1, 0, 0), isSuccess: true);
        // Picks the man with the longest way left, so that there is room for an enemy on his path.
        var soldier = Troop.MaxBy(it => Vector3.Distance(it.Position, it.soldierRallyModule.rallyPoint))!;
        var enemy = Tough(Spearman);
        // At .7 of the way the soldier has to walk past the enemy. With 1 unit to go, it stands .3
        // short of his place.
        Post(enemy, Vector3.Lerp(soldier.Position, soldier.soldierRallyModule.rallyPoint, .7f));

        StepUntil(() => soldier.myState != RALLY, atMost: 3);
        // Exact equality shows that he went the whole way; two ticks later he must have turned to
        // the enemy he passed.
        Assert.That(soldier.Position, Is.EqualTo(soldier.soldierRallyModule.rallyPoint));
        Tick(2);
        Assert.That(soldier.target, Is.EqualTo(enemy));
    }

    [Test]
    public void The_first_in_sight_is_next_not_the_nearest()
    {
        var soldier = Troop[0];
        // While stunned the soldier cannot go for anybody, so both enemies are in place before he
        // acts. The ticks between the two posts make the farther one the first to be seen.
        StunEffect.Put(soldier, 1);
        var first = Tough(Spearman);
        var nearest = Tough(Spearman);
        Post(first, soldier.Position + new Vector3(1.2f, 0, 0));
        Tick(2);
        Post(nearest, soldier.Position + new Vector3(.5f, 0, 0));

        StepUntil(() => soldier.target != null, atMost: 2);

        Assert.That(soldier.target, Is.EqualTo(first));
    }

    [TestCase(-.35f)]
    [TestCase(.8f)]
    public void Round_a_flag_at_a_tower_each_finds_a_place_of_his_own_where_he_is_seen(float above)
    {
        var tower = Build(spot: 0, TowerType.Archer);

        Barracks.HandleOnRallyDone(tower.Position + new Vector3(0, above, 0), isSuccess: true);
        StepUntil(() => Troop.All(it => it.myState == NONE), atMost: 30);
        Player.Step(1);

        Assert.That(Troop.Select(it => Map.HasFooting(it.Position)), Is.All.True);
        // The inner minimum is a soldier's distance to his nearest comrade, the outer one the
        // closest pair. The shortest side of the usual triangle is about .7, so .5 lets places
        // shift round the tower but not fall together.
        Assert.That(Troop.Min(one => Troop.Where(it => it != one).Min(it => Vector3.Distance(it.Position, one.Position))), Is.GreaterThan(.5f));
    }

    [Test]
    public void On_a_shore_they_fight_with_dry_feet()
    {
        // Looks for the shore from the first map's harbour westward.
        var shore = MapController.OnMap(new(-1, -4));
        // Steps left by .1 until a soldier could stand there, which puts the flag at the edge of
        // the walkable ground.
        while (!Map.IsTerrain(shore))
            shore.X -= .1f;
        Barracks.HandleOnRallyDone(shore, isSuccess: true);
        AwaitRest();

        var enemy = Tough(Spearman);
        // The enemy stands still right on the flag, so places for striking it may lie off the
        // terrain, and soldiers must avoid those.
        enemy.UpdateRandomPoint(10, shore);
        enemy.moveSpeed = 0;
        StepUntil(() => Troop.TrueForAll(it => it.closeToAttack), atMost: 5);

        Assert.That(Troop.Select(it => Map.IsTerrain(it.Position)), Is.All.True);
    }

    [Test]
    public void An_idle_soldier_heals_once_a_second_after_two_seconds_of_peace()
    {
        var soldier = Troop[0];
        soldier.EventGetAttacked(30, DamageType.DIRECT, AttackType.AOE, null, soldier);

        // Healing begins 2 seconds after the hit, so nothing has come back at 1.9. At 3.2 seconds
        // the heals of the second and third second are in, hence twice the regenRate.
        Player.Step(1.9f);
        Assert.That(soldier.maxHealth - soldier.health, Is.EqualTo(30));
        Player.Step(1.3f);
        Assert.That(soldier.maxHealth - soldier.health, Is.EqualTo(30 - 2 * soldier.regenRate));
    }

    [Test]
    public void The_fallen_are_replaced_in_their_own_places_one_for_each_training_time()
    {
        // A full training time passes first, so the barracks has no recent training behind it when
        // the two fall.
        Player.Step(Barracks.timeTrainNewSoldier);
        Kill(Troop[0]);
        Kill(Troop[1]);

        // Seconds add up from row to row. The first recruit comes between 2.8 and 3.2 after the
        // deaths, the second between 2.7 and 3.3 plus one training time, so the two are not
        // trained side by side.
        foreach (var (seconds, living) in new[] { (2.8f, 1), (.4f, 2), (Barracks.timeTrainNewSoldier - .5f, 2), (.6f, 3) })
        {
            Player.Step(seconds);
            Assert.That(Troop.Count(it => !it.isDead), Is.EqualTo(living));
        }
        AwaitRest();
        AssertFormedAround(Barracks.rallyPoint);
        // Recruits must be indistinguishable from the veterans: unhurt, fully opaque and on the
        // layer of allies.
        Assert.That(Troop.Select(it => (it.HealthPercent, it.myAnimSkeleton!.color.A, it.Node.Layer)), Is.All.EqualTo((1f, 1f, LayerConstants.ALLY)));
    }

    [Test]
    public void A_recruit_shares_what_is_lent_to_the_barracks_and_gives_back_no_more()
    {
        Kill(Troop[0]);
        // The armor is lent while one soldier is dead, so his replacement can get it just through
        // the barracks. Taking 25 back must then bring him to the plain value, not below it.
        Barracks.UpdateStatChange(StatType.ARMOR, new(25));
        StepUntil(() => Troop.Count(it => !it.isDead) == 3);
        Assert.That(Troop.Select(it => it.armor), Is.All.EqualTo(Barracks.maxArmor + 25));

        Barracks.UpdateStatChange(StatType.ARMOR, new(-25));
        Assert.That(Troop.Select(it => it.armor), Is.All.EqualTo(Barracks.maxArmor));
    }

    [Test]
    public void An_upgrade_keeps_flag_places_and_fights()
    {
        // Moves the flag off its default, so that an upgrade which reset it would be noticed.
        Barracks.HandleOnRallyDone(Barracks.rallyPoint + new Vector3(.3f, 0, 0), isSuccess: true);
        Kill(Troop[0]);   // so that the soldiers' order differs from that of their places
        StepUntil(() => Troop.Count(it => it.myState == NONE) == 3);
        var enemy = Fight();
        var old = Troop.ToArray();
        var flag = Barracks.rallyPoint;
        var before = Stands();

        Barracks.OnUpgrade(0);

        // Compared before any time passes: the new soldiers must take over number, position,
        // target and the role of holder at once.
        Assert.That(Stands(), Is.EquivalentTo(before));
        Assert.That(old.Select(it => it.Node.Active), Is.All.False);
        Assert.That(Troop.Select(it => it.health), Is.All.EqualTo(Barracks.maxHealth).And.All.GreaterThan(old[0].maxHealth));
        Player.Step(1);
        Assert.That(enemy.IsMove(), Is.False);
        Kill(enemy);
        AwaitRest();
        AssertFormedAround(flag);

        // Anonymous objects compare by their values, so the stands match although the soldiers are
        // new ones, and in whatever order they come.
        object[] Stands() => [.. Troop.Select(it => new { it.soldierRallyModule.id, it.Position, it.target, isHolder = enemy.target == it })];
    }

    [Test]
    public void A_new_flag_ends_their_fight_and_raises_no_dead()
    {
        var enemy = Fight();
        var fallen = Troop.First(it => it.secondaryTarget);
        Kill(fallen);

        Barracks.HandleOnRallyDone(Barracks.rallyPoint + new Vector3(2, 0, 0), isSuccess: true);
        Tick(2);

        Assert.That(enemy.IsMove());
        // The dead man stays in the troop with state DIE; the flag must send just the two living
        // ones.
        Assert.That(Troop.Select(it => it.myState), Is.EquivalentTo(new[] { RALLY, RALLY, DIE }));
    }

    [Test]
    public void Selling_frees_the_enemy_at_once_and_the_soldiers_fade_for_good()
    {
        var enemy = Fight();
        var troop = Troop.ToArray();
        // One flanker is already dead at the sale, so that the troop sold contains a corpse as
        // well as living men.
        Kill(troop.First(it => it.secondaryTarget));

        Barracks.OnSell();
        Player.Step(.2f);
        Assert.That(enemy.IsMove());
        Assert.That(troop.Select(it => it.Node.Active), Is.All.True);

        Player.Step(15);
        Assert.That(World.First<Soldier>(), Is.Null);
    }

    [Test]
    public void Fighting_falling_and_training_allocate_nothing()
    {
        var enemy = Fight();
        enemy.AddDamage(15, canAddInit: false);
        enemy.Rooting(0);
        // Ninety seconds of fighting let one-time allocations happen before the measuring starts.
        Player.Step(90);

        // The least of three runs counts, so a stray allocation in one of them does no harm, while
        // garbage made steadily shows in all three.
        Assert.That(Enumerable.Range(0, 3).Min(_ => GarbageOf(() => Tick(900))), Is.Zero);
    }

    static BaseEnemy Tough(int id, int lane = 0)
    {
        // The extra health keeps the enemy alive through long fights, so it falls when a test
        // kills it.
        var enemy = Spawn(id, lane: lane);
        enemy.AddHealth(10_000);
        return enemy;
    }

    void LetAHeroFightAt(Vector3 place)
    {
        var hero = HeroSpawner.Instance.GetHero((int)HeroType.Lucius)!;
        var enemy = Tough(Spearman);
        Post(enemy, place);
        // The hero is placed and activated before InitHero, and the helper returns when the enemy
        // has turned to him, so a fight is under way for the caller.
        hero.Node.WorldPosition = place + new Vector3(.5f, 0, 0);
        hero.Node.Active = true;
        hero.InitHero(isFirst: true);

        StepUntil(() => enemy.target == hero);
    }

    static void Post(BaseEnemy enemy, Vector3 place)
    {
        // Puts the enemy on the spot and makes it detectable at once. With moveSpeed 0 it stays
        // there.
        enemy.UpdateRandomPoint(10, place);
        enemy.SetUnitDeteckAttackImmediately();
        enemy.moveSpeed = 0;
    }

    BaseEnemy Fight()
    {
        var enemy = Tough(Spearman);
        StepUntil(() => enemy.target != null);
        // One soldier finds the enemy himself and the others are told of it directly, so the whole
        // troop joins even if some could not see it. On return all three are close enough to
        // strike: one holder and two flankers.
        foreach (var soldier in Troop.Where(it => it.target == null))
            soldier.OnDetectEnemyInRange(enemy);
        StepUntil(() => Troop.All(it => it.closeToAttack), atMost: 5);
        return enemy;
    }

    /// <summary>
    /// A dead soldier is in state DIE and counts as not resting, so after losses this succeeds just
    /// when the replacements arrive and take their places within 5 seconds.
    /// </summary>
    void AwaitRest() => StepUntil(() => Troop.All(it => it.myState == NONE), atMost: 5);

    /// <summary>
    /// Offsets are rounded to hundredths and compared in any order. Round a flag at (2, 1) the
    /// soldiers must stand at (1.57, 1.25), (2.43, 1.25) and (2, .7).
    /// </summary>
    static void AssertFormedAround(Vector3 flag) => Assert.That(
        Troop.Select(it => (MathF.Round(it.Position.X - flag.X, 2), MathF.Round(it.Position.Y - flag.Y, 2))),
        Is.EquivalentTo(new[] { (-.43f, .25f), (.43f, .25f), (0f, -.3f) }));
}
