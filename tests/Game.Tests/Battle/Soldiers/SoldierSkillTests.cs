/*
 * Checks the skills of the three barracks branches in a simulated battle, along with how the third
 * branch picks its opponents and how skeletons fight without a barracks. Muster must come first,
 * because it builds and upgrades the tower whose skills Buy then changes. Buy writes a test's own
 * numbers into a skill and buys it, so expected damage and healing can be worked out by hand. Post
 * adds enemies that stand still, and Wound hurts a soldier and lets two ticks pass for his
 * reaction.
 */
using static Lampway.Soldier.AI_STATE;

namespace Lampway.Tests;

public class SoldierSkillTests : BattleTest
{
    const int Spearman = 4, Flyer = 13;
    /// <summary>
    /// The number given to the third upgrade, which settles the branch.
    /// </summary>
    const int HillBrawlers = 0, MirrorGuard = 1, GroveBlades = 2;

    /// <summary>
    /// Column names for the rows passed to Buy, in the same order as the values. SecondWind with
    /// "30,2" means a healing_health of 30 and a healing_range of 2.
    /// </summary>
    const string SecondWind = "healing_health,healing_range",
        ThickSkull = "cooldown,effect_lifetime,reduced_damage,pure_damage_bonus",
        MirrorMark = "stack_count,effect_lifetime,damage_bonus_by_magic_resistance",
        CrackedMirror = "health_condition,aspd_bonus,lifesteal_bonus",
        LeafWhirl = "trigger_rate,damage,percent_convert_resist,crit_rate",
        HeartwoodArrow = "trigger_rate,damage,percent_convert_armor,crit_rate";

    static BarrackTower Barracks => (BarrackTower)Map.Spots[1].myTower!;
    static List<Soldier> Troop => Barracks.Troops;

    /// <summary>
    /// With a healing_range of 2, a death at distance 1 heals and one at 2.7 does not. Silence
    /// stops the healing even close by.
    /// </summary>
    [TestCase(1, false, 30)]
    [TestCase(2.7f, false, 0)]
    [TestCase(1, true, 0)]
    public void Brawlers_drink_to_every_enemy_who_falls_near_them(float distance, bool isSilent, float healed)
    {
        Muster(HillBrawlers);
        Buy(0, SecondWind, "30,2");
        var soldier = Troop[0];
        var enemy = Post(Flyer, soldier.Position + new Vector3(distance, 0, 0));
        // Makes room for the healing, which could not be measured on an unhurt soldier.
        Wound(soldier, 100);
        soldier.isSilent = isSilent;
        var before = soldier.health;

        Kill(enemy);
        Tick(3);
        Assert.That(soldier.health, Is.EqualTo(before), "The flask should heal him only after he has opened it");
        // Stays below the two seconds of peace after which an idle soldier also heals by himself,
        // which would spoil the count.
        Player.Step(1.7f);

        Assert.That(soldier.health - before, Is.EqualTo(healed));
    }

    [Test]
    public void The_unhurt_raise_their_flasks_as_well()
    {
        Muster(HillBrawlers);
        Buy(0, SecondWind, "30,2");
        var enemy = Post(Flyer, Barracks.rallyPoint);
        Tick(2);

        Kill(enemy);
        Tick(2);

        // Full health must not keep a soldier from using the skill, so the animation is checked
        // instead of the healing.
        Assert.That(Troop.Select(it => it.IsAnimating("skill_1")), Is.All.True);
    }

    [TestCase(0)]
    [TestCase(20)]
    public void Brawlers_fight_on_however_many_fall_around_them(float woundEachSecond)
    {
        Muster(HillBrawlers);
        Buy(0, SecondWind, "20,2");
        var enemy = Post(Spearman, Barracks.rallyPoint);
        var blows = 0;
        (enemy.minDamage, enemy.maxDamage) = (0, 0);
        enemy.OnTakeDamage += _ => blows++;

        // A round lasts about a second: .9 plus two ticks for each of the three wounds. In the
        // harder case a soldier loses 20 per round and gets a drink of 20 for each victim.
        for (var second = 0; second < 12; second++)
        {
            Troop.ForEach(it => Wound(it, woundEachSecond));
            var victim = Post(Flyer, Barracks.rallyPoint);
            Player.Step(.9f);
            Kill(victim);
        }

        // Drinking may cost some blows but not more than half of them, or deaths nearby would keep
        // the troop from fighting.
        Assert.That(blows, Is.GreaterThan(15), "Blows in 12 seconds. Without the skill there would be 30");
        Assert.That(Troop.Select(it => it.HealthPercent), Is.All.GreaterThan(.8f));
    }

    [Test]
    public void A_brawler_on_his_way_drinks_at_once_and_a_fallen_or_sold_one_never()
    {
        Muster(HillBrawlers);
        Buy(0, SecondWind, "30,2");
        var enemies = Enumerable.Range(0, 3).Select(_ => Post(Flyer, Barracks.rallyPoint)).ToArray();
        var fallen = Troop[0];
        var walker = Troop[1];
        Kill(fallen);
        Wound(walker, 100);
        Barracks.HandleOnRallyDone(Barracks.rallyPoint + new Vector3(1.5f, 0, 0), isSuccess: true);
        var before = walker.health;

        Kill(enemies[0]);
        Tick(3);
        // Three ticks are enough for the walker, while a standing soldier takes longer to open his
        // flask. The dead man gets no effect.
        Assert.That((walker.health - before, fallen.HasEffect<HealingEffect>()), Is.EqualTo((30f, false)));

        // Waits for the recruit, so that the next check covers a soldier who joined after the
        // skill was bought.
        StepUntil(() => Troop.Count(it => !it.isDead && it.myState == NONE) == 3, atMost: 20);
        Barracks.HandleOnRallyDone(enemies[1].Position, isSuccess: true);
        StepUntil(() => Troop.TrueForAll(it => it.myState == NONE));
        // Copied because the tower is sold below, and Troop reaches the soldiers through the tower
        // on the spot.
        var troop = Troop.ToList();
        troop.ForEach(it => Wound(it, 100));
        Kill(enemies[1]);
        Player.Step(.5f);
        Assert.That(troop.Select(it => it.HasEffect<HealingEffect>()), Is.All.True, "Every soldier should drink, the recruit too");

        Barracks.OnSell();
        Kill(enemies[2]);
        Player.Step(.4f);
        Assert.That(troop.Select(it => it.HasEffect<HealingEffect>()), Is.All.False);
    }

    [Test]
    public void A_thick_skull_takes_less_and_adds_to_each_blow_until_it_wears_off()
    {
        Muster(HillBrawlers);
        // In the order of the columns: cooldown 14, lifetime 5, damage reduced by 25 percent, and
        // 10 added to each blow.
        Buy(1, ThickSkull, "14,5,25,10");
        var soldier = Troop[0];
        var enemy = Post(Spearman, Barracks.rallyPoint);
        // The enemy must not strike back, so that Wound alone hurts the soldier.
        enemy.canAttack = false;
        enemy.minDamage = 0;
        enemy.maxDamage = 0;
        List<CombatEvent> hits = [];
        enemy.OnTakeDamage += hits.Add;

        StepUntil(() => soldier.HasEffect<DamageBonusEachAttacksEffect>(), atMost: 5);
        Assert.That(Wound(soldier, 100), Is.EqualTo(75));
        hits.Clear();
        Player.Step(3);
        // The bonus arrives as a separate hit of 10 DIRECT damage beside the plain blow, so it
        // makes up half of the recorded hits.
        Assert.That(hits.Count(it => it is { Damage: 10, DamageType: DamageType.DIRECT }), Is.EqualTo(hits.Count / 2).And.Positive);

        // Six seconds after the first check the lifetime of 5 is over and a wound of 100 costs 100
        // again. Ten more seconds leave room for the cooldown of 14.
        Player.Step(3);
        Assert.That(Wound(soldier, 100), Is.EqualTo(100));
        StepUntil(() => soldier.HasEffect<DamageBonusEachAttacksEffect>(), atMost: 10);
    }

    /// <summary>
    /// Every third blow bursts for 80 percent of the resistance of 50, which is 40. Seven blows
    /// burst at the third and the sixth, and the seventh starts a new count.
    /// </summary>
    [TestCase(2, "")]
    [TestCase(3, "40")]
    [TestCase(7, "40 40")]
    public void Every_third_blow_of_the_whole_guard_bursts_with_the_victims_resistance(int blows, string bursts)
    {
        Muster(MirrorGuard);
        Buy(0, MirrorMark, "3,4,80");
        var enemy = Post(Flyer, Barracks.rallyPoint);
        enemy.armor = 0;
        enemy.maxResistance = 50;
        List<float> burst = [];
        // Bursts are told from plain blows by their attack type, as the blows below are MELEE.
        enemy.OnTakeDamage += hit => burst.AddRange(hit.AttackType == AttackType.OTHER ? [hit.Damage] : []);

        for (var i = 0; i < blows; i++)
            Troop[i % 3].EventAttack(1, DamageType.PHYSICS, AttackType.MELEE, Troop[i % 3], enemy);

        Assert.That(string.Join(' ', burst), Is.EqualTo(bursts));
    }

    [Test]
    public void A_guard_rages_below_half_his_health_until_a_blow_finds_him_well_again()
    {
        Muster(MirrorGuard);
        Buy(1, CrackedMirror, "50,25,20");
        var soldier = Troop[0];
        // With a base of 1, a bonus of 25 percent gives 1 / 1.25 = .8 seconds between blows.
        soldier.maxAttackSpeed = soldier.attackSpeed = 1;
        var calm = new { attackSpeed = 1f, lifeSteal = 0f };
        var raging = new { attackSpeed = .8f, lifeSteal = .2f };

        // Exactly half is not yet below the limit; one more point of damage is.
        Wound(soldier, soldier.maxHealth / 2);
        Assert.That(Mood(), Is.EqualTo(calm));
        Wound(soldier, 1);
        Assert.That(Mood(), Is.EqualTo(raging));

        // Healing alone leaves the rage in place, although he is now above half. The next hit
        // makes him look at his health again.
        soldier.Heal(100);
        Tick(3);
        Assert.That(Mood(), Is.EqualTo(raging));
        Wound(soldier, 1);
        Assert.That(Mood(), Is.EqualTo(calm));

        // Half, less 1, plus 100, less 1, less 120 leaves him 22 below half, so he is raging when
        // the barracks is sold, and the sale must clear that effect.
        Wound(soldier, 120);
        Barracks.OnSell();
        Player.Step(1);
        Assert.That(soldier.myEffects, Is.Empty);

        // Has the same property names and types as calm and raging, so the objects compare by
        // value. Rounding absorbs float error in the speed.
        object Mood() => new { attackSpeed = MathF.Round(soldier.attackSpeed, 3), soldier.lifeSteal };
    }

    [Test]
    public void One_who_is_badly_hurt_when_the_skill_is_bought_rages_at_once()
    {
        Muster(MirrorGuard);
        // Wounded before the purchase and not hit afterwards, so buying the skill must itself
        // check his health.
        Wound(Troop[0], 200);

        Buy(1, CrackedMirror, "50,25,20");

        Assert.That(Troop.Select(it => it.lifeSteal), Is.EqualTo([.2f, 0, 0]));
    }

    [Test]
    public void A_raging_guard_strikes_as_often_as_every_level_of_the_skill_promises([Values(1, 2, 3)] int level)
    {
        Muster(MirrorGuard);
        // Buys the levels with the game's own numbers instead of those of Buy, since those are
        // what is tested here.
        for (var bought = 0; bought < level; bought++)
            Barracks.OnUpgradeSkill(1);
        var soldier = Troop[0];
        var enemy = Post(Spearman, Barracks.rallyPoint);
        enemy.canAttack = false;
        StepUntil(() => soldier.closeToAttack, atMost: 5);
        // Leaves a fifth of his health, well under half, so he rages through the whole
        // measurement.
        Wound(soldier, soldier.maxHealth * .8f);
        List<double> blows = [];
        soldier.OnAttack += _ => blows.Add(World.Clock.Now);

        Player.Step(8);

        // Time from first to last blow divided by the gaps between them: nine blows from .4 to 6.8
        // make 6.4 / 8 = .8 seconds.
        Assert.That((blows[^1] - blows[0]) / (blows.Count - 1), Is.EqualTo(soldier.attackSpeed).Within(.07), "Seconds between blows. Each may be two ticks late");
    }

    /// <summary>Each plain blow makes the skill ready again.</summary>
    [Test]
    public void A_blade_whirls_every_other_time_and_cuts_all_in_reach()
    {
        Muster(GroveBlades);
        // A trigger rate of 100 and no critical hits make the outcome certain. The damage is 30
        // plus 40 percent of the resistance of 50, which is 50.
        Buy(0, LeafWhirl, "100,30,40,0");
        var soldier = Troop[0];
        var enemies = new[] { Post(Spearman, Barracks.rallyPoint), Post(Spearman, Barracks.rallyPoint + new Vector3(.3f, 0, 0)) };
        var clips = "";
        // Keeps one letter for each plain attack or whirl and ignores other clips, so the order
        // can be read from a string.
        soldier.onStartAnimation += clip => clips += clip.StartsWith("attack") ? "a" : clip == "skill_1" ? "S" : "";
        List<BaseUnit> cut = [];
        // The whirl is reported through the soldier but names the barracks as attacker, which sets
        // it apart from his own blows.
        soldier.OnAttack += hit => cut.AddRange(hit.Attacker == Barracks && hit.Damage == 50 ? [hit.Target] : []);
        foreach (var enemy in enemies)
            enemy.maxResistance = 50;

        StepUntil(() => clips.Length == 5, atMost: 12);

        Assert.That(clips, Is.EqualTo("aSaSa"));
        // Two whirls among the five clips, each of which cuts both enemies once.
        Assert.That(cut, Is.EquivalentTo(enemies.Concat(enemies)));
    }

    [Test]
    public void From_their_post_blades_shoot_a_flyer_whom_they_cannot_reach()
    {
        Muster(GroveBlades);
        // An arrow does 70 plus half of the armor of 40, which is 90.
        Buy(1, HeartwoodArrow, "100,70,50,0");
        // ToArray fixes the positions now; a lazy query would read them again at the end and match
        // whatever happened.
        var posts = Troop.Select(it => it.Position).ToArray();
        var flyer = Post(Flyer, Barracks.rallyPoint + new Vector3(2.4f, 0, 0));
        flyer.canAttack = false;
        flyer.maxArmor = 40;
        List<float> hits = [];
        flyer.OnTakeDamage += hit => hits.Add(hit.Damage);

        Player.Step(6);

        Assert.That(hits.Count(damage => damage == 90), Is.InRange(4, 9));
        // Shots other than the skill's must exist too and do plain ranged damage.
        Assert.That(hits.Where(damage => damage != 90), Is.Not.Empty.And.All.InRange(Troop[0].minRangedDamage, Troop[0].maxRangedDamage));
        Assert.That(Troop.Select(it => it.Position), Is.EqualTo(posts));
    }

    [Test]
    public void But_whoever_walks_up_to_their_flag_comes_first()
    {
        Muster(GroveBlades);
        var flyer = Post(Flyer, Barracks.rallyPoint + new Vector3(1, 0, 0));
        Player.Step(1);
        Assert.That(Troop.Select(it => it.Opponent), Is.All.EqualTo(flyer));

        var walker = Post(Spearman, Barracks.rallyPoint - new Vector3(1.5f, 0, 0));
        // Two ticks suffice for the change, so they drop the flyer without waiting for it to fall.
        Tick(2);

        Assert.That(Troop.Select(it => it.Opponent), Is.All.EqualTo(walker));
    }

    [Test]
    public void Blades_finish_the_fight_that_they_are_in_before_they_take_on_another()
    {
        Muster(GroveBlades);
        var first = Post(Spearman, Barracks.rallyPoint);
        StepUntil(() => Troop.TrueForAll(it => it.closeToAttack), atMost: 5);

        var second = Post(Spearman, Barracks.rallyPoint + new Vector3(1, 0, 0));
        Player.Step(2);
        Assert.That(Troop.Select(it => it.target), Is.All.EqualTo(first));

        // Remembered so that the second enemy can leave their sight and come back to the same
        // spot. Neither may disturb the fight with the first.
        var place = second.Position;
        second.UpdateRandomPoint(10, place + new Vector3(9, 0, 0));
        Tick(2);
        Assert.That(Troop.Select(it => it.target), Is.All.EqualTo(first), "They should keep their opponent when another enemy leaves their sight");
        second.UpdateRandomPoint(10, place);

        Kill(first);
        StepUntil(() => second.target != null, atMost: 5);
    }

    [Test]
    public void The_skills_of_a_fighting_troop_make_no_garbage([Values(HillBrawlers, MirrorGuard, GroveBlades)] int branch)
    {
        Muster(branch);
        // Buys both skills in turn, three times each.
        foreach (var index in new[] { 0, 1, 0, 1, 0, 1 })
            Barracks.OnUpgradeSkill(index);
        var enemy = Post(Spearman, Barracks.rallyPoint);
        (enemy.minDamage, enemy.maxDamage) = (60, 90);
        Player.Step(90);

        Assert.That(Enumerable.Range(0, 3).Min(_ => GarbageOf(() => Tick(900))), Is.Zero);
    }

    [TestCase(6, "Skeleton")]
    [TestCase(7, "Giant Skeleton")]
    public void A_skeleton_fights_for_nobodys_barracks_as_soon_as_it_is_raised(int id, string name)
    {
        Begin();
        var place = Map.Spots[1].defaultPos;
        var skeleton = SoldierSpawner.Instance.GetSoldier(id)!;
        var enemy = Post(Spearman, place + new Vector3(1, 0, 0));
        // With office null there is no barracks to supply these numbers, so they are set before
        // Init.
        skeleton.maxHealth = 100;
        skeleton.maxMoveSpeed = 1;
        skeleton.maxAttackSpeed = 1;
        skeleton.maxDamageInit = 5;
        skeleton.Node.WorldPosition = place;
        skeleton.Init(office: null, place, variation: -1);

        Assert.That((skeleton.MyName, skeleton.GetUnitTag()), Is.EqualTo((name, "Aldrych’s customer")));
        StepUntil(() => enemy.target == skeleton, atMost: .1f);
    }

    /// <summary>Builds a barracks with this specialisation, whose soldiers never hit critically.</summary>
    void Muster(int branch)
    {
        Begin();
        Build(spot: 1, TowerType.Barrack);
        foreach (var way in (int[])[0, 0, branch])
            Barracks.OnUpgrade(way);
        // Critical hits would make damage a matter of chance. The barracks is included because
        // some skill damage names it as the attacker.
        Troop.ForEach(it => it.critChance = 0);
        Barracks.critChance = 0;
        StepUntil(() => Troop.TrueForAll(it => it.myState == NONE), atMost: 5);
    }

    static void Buy(int index, string columns, string row)
    {
        // Reads a table of one row into the skill before buying it, so the purchase works with
        // these values.
        SkillRecord.Read(Barracks.mySkills[index].skill, CSVReader.Read(new("design/test.csv", $"{columns}\n{row}")));
        Barracks.OnUpgradeSkill(index);
    }

    /// <summary>Places an enemy who stands still, never shoots, and has too much health to fall in a fight.</summary>
    static BaseEnemy Post(int id, Vector3 place)
    {
        var enemy = Spawn(id);
        enemy.AddHealth(100_000);
        enemy.UpdateRandomPoint(10, place);
        enemy.SetUnitDeteckAttackImmediately();
        enemy.moveSpeed = 0;
        // Takes away ranged damage alone. A test that needs an enemy harmless in close combat must
        // also clear canAttack or the plain damage.
        enemy.minRangedDamage = 0;
        enemy.maxRangedDamage = 0;
        return enemy;
    }

    /// <summary>Hurts a soldier, and returns how much health that cost him.</summary>
    float Wound(Soldier soldier, float damage)
    {
        var before = soldier.health;
        soldier.EventGetAttacked(damage, DamageType.DIRECT, AttackType.AOE, null, soldier);
        // Worked out before the ticks, so healing or effects that follow the hit do not distort
        // the cost. Callers should reckon with the two ticks that pass.
        var cost = before - soldier.health;
        Tick(2);
        return cost;
    }
}
