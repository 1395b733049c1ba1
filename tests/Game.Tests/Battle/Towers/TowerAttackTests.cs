namespace Lampway.Tests;

public class TowerAttackTests : TowerTest
{
    [Test]
    public void It_deals_what_its_row_says([Values(TowerType.Archer, TowerType.Mage, TowerType.Golem)] TowerType family, [Range(0, 5)] int row)
    {
        var tower = Build(family, row);
        var table = BaseData.Instance.GetLocalData<BaseTowerData>(Enum.Parse<LocalDataType>($"{family}"), row)!;
        var hits = HitsOn(Foe(table.attackRange - .2f));
        var unseen = HitsOn(Foe(-table.attackRange - .2f));

        // Each wait overshoots by a part of so long a tick, which mustn't cost a shot in the end.
        for (var seconds = 0f; seconds < 60; seconds += .07f)
            World.Tick(.07f);
        tower.canAttack = false;
        Player.Step(3);

        Assert.That(hits, Has.Count.EqualTo(60 / table.attackSpeed).Within(1));
        Assert.That(hits.Select(hit => hit.Damage), Is.All.InRange(table.minRangedDamage, table.maxRangedDamage));
        Assert.That(hits.Select(hit => hit.DamageType), Is.All.EqualTo(table.DamageRangeType));
        Assert.That(unseen, Is.Empty);
    }

    [TestCase(TowerType.Archer, true)]
    [TestCase(TowerType.Mage, true)]
    [TestCase(TowerType.Golem, false)]
    public void Only_a_golem_lets_flyers_pass_and_kills_are_the_towers(TowerType family, bool killsFlyer)
    {
        var tower = Build(family);
        var kills = 0;
        var flyer = Foe(2, health: 10, types: UnitType.FLY);
        var walker = Foe(-2, health: 10);
        tower.OnKill += _ => kills++;

        Player.Step(8);

        Assert.That(flyer.isDead, Is.EqualTo(killsFlyer));
        Assert.That(walker.isDead);
        Assert.That(kills, Is.EqualTo(killsFlyer ? 2 : 1));
    }

    [Test]
    public void It_keeps_its_target_until_that_leaves_and_its_crew_turns_to_each()
    {
        var tower = Build(TowerType.Archer);
        var first = Foe(-2.5f);
        Player.Step(.1f);
        var nearer = Foe(1, 1.5f);
        Player.Step(3);
        Assert.That(first.health, Is.LessThan(Endless));
        Assert.That(nearer.health, Is.EqualTo(Endless));
        Assert.That(tower.crew.Select(it => (it.myAnimSkeleton!.Node.Scale.X < 0, it.isDown)), Is.All.EqualTo((true, false)));

        first.Node.Position = new(-9, 0, 0);
        Player.Step(3);
        Assert.That(nearer.health, Is.LessThan(Endless));
        Assert.That(tower.crew.Select(it => (it.myAnimSkeleton!.Node.Scale.X < 0, it.isDown)), Is.All.EqualTo((false, true)));

        nearer.Node.Position = new(9, 0, 0);
        Player.Step(3);
        Assert.That(tower.crew.Select(it => it.myAnimSkeleton!.Now()!.Clip), Is.All.EqualTo("idle"), "At rest, nobody should turn his back to the player");
    }

    [TestCase(TowerType.Archer, 0, "attack_range attack_range attack_range")]
    [TestCase(TowerType.Mage, 0, "attack_range_1 attack_range_1 attack_range_1")]
    [TestCase(TowerType.Mage, 3, "attack_range_1 attack_range_2 attack_range_1")]
    [TestCase(TowerType.Golem, 0, "attack_range attack_range attack_range")]
    public void Its_crew_takes_turns_with_its_clips_and_rests_as_it_has_shot(TowerType family, int row, string clips)
    {
        foreach (var (place, back) in new[] { (new Vector2(1, -1.5f), ""), (new Vector2(1, 1.5f), "_90") })
        {
            var tower = Build(family, row);
            var foe = Foe(place.X, place.Y);
            var begun = new List<string>();
            var shooter = tower.crew[0];
            shooter.onStartAnimation += begun.Add;

            Player.StepUntil(() => begun.Count == 3, atMost: 20);
            tower.canAttack = false;
            Player.StepUntil(() => shooter.myAnimSkeleton!.Now()!.Loop, atMost: 3);

            Assert.That(begun, Is.EqualTo(clips.Split(' ').Select(clip => clip + back)));
            Assert.That(shooter.myAnimSkeleton!.Now()!.Clip, Is.EqualTo("idle" + back));
            foe.Node.Active = false;
            tower.Node.Active = false;
        }
    }

    [TestCase(false)]
    [TestCase(true)]
    public void A_ball_goes_to_whom_the_cast_began_for_unless_that_one_was_pooled_meanwhile(bool isPooled)
    {
        var tower = Build(TowerType.Mage);
        var first = Foe(2);
        var second = Foe(-2);
        Player.StepUntil(() => tower.Shooter.target != null, atMost: 1);

        first.Node.Active = !isPooled;
        first.Node.Position = new(4, 0, 0);
        first.Node.Active = true;
        tower.canAttack = false;
        Player.Step(3);

        var struck = isPooled ? second : first;
        var spared = isPooled ? first : second;
        Assert.That(struck.health, Is.LessThan(Endless));
        Assert.That(spared.health, Is.EqualTo(Endless));
    }

    [Test]
    public void A_rock_hurts_as_far_as_the_row_says([Values(0, 1, 3)] int row)
    {
        var reach = ((GolemTower)Build(TowerType.Golem, row)).explodeRange;
        _ = Foe(2);
        var inside = Foe(2 + reach + .05f);
        var outside = Foe(2 + reach + .15f);

        Player.Step(2.5f);

        Assert.That(inside.health, Is.LessThan(Endless));
        Assert.That(outside.health, Is.EqualTo(Endless));
    }

    // An archer can't shoot faster than his clip of 0.4 s allows. Mages and golems play theirs faster.
    [TestCase(TowerType.Archer, 30)]
    [TestCase(TowerType.Mage, 40)]
    [TestCase(TowerType.Golem, 40)]
    public void Haste_loses_no_shot(TowerType family, int shots)
    {
        var tower = Build(family, change: it => it.maxAttackSpeed = .3f);
        var hits = HitsOn(Foe(2));

        Player.Step(12);
        tower.canAttack = false;
        Player.Step(3);

        Assert.That(hits, Has.Count.EqualTo(shots).Within(1));
    }

    [Test]
    public void Stun_range_crit_and_penetration_of_a_tower_hold_for_its_crew([Values(TowerType.Archer, TowerType.Mage, TowerType.Golem)] TowerType family)
    {
        var tower = Build(family, change: it => it.minRangedDamageInit = it.maxRangedDamageInit = 10);
        var foe = Foe(4);
        foe.armor = 100;
        foe.resistance = 100;
        tower.armorPenetrate = 1;
        tower.resistancePenetrate = 1;
        tower.critChance = 1;
        tower.critDamage = 2;
        AffectStatEffect.Unseen().SetAffectData(2, false, null, tower, EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_RANGE, true, 20).Init();
        tower.Stun(3);
        Player.Step(3);
        Assert.That(foe.health, Is.EqualTo(Endless));

        tower.RemoveStun();
        Player.StepUntil(() => foe.health < Endless, atMost: 3);
        Assert.That(Endless - foe.health, Is.EqualTo(30).Within(.1));
    }

    [Test]
    public void A_lone_archer_shoots_by_his_own_table()
    {
        World.Content.Template("Towers/support_archer")!.Copy();
        var hits = HitsOn(Foe(3));
        var table = BaseData.Instance.GetLocalData<BaseUnitData>(LocalDataType.SupportArcher, 0)!;

        Player.Step(12);

        Assert.That(hits, Has.Count.EqualTo(12 / table.attackSpeed).Within(1));
        Assert.That(hits.Select(hit => hit.Damage), Is.All.InRange(table.minRangedDamage, table.maxRangedDamage));
    }

    [Test]
    public void Steady_shooting_makes_no_garbage()
    {
        foreach (var family in new[] { TowerType.Archer, TowerType.Mage, TowerType.Golem })
            _ = (Build(family), Build(family, row: 3));
        _ = (Foe(2, 2), Foe(2, 1.8f));
        var player = Player;
        player.Step(60);

        Assert.That(LeastGarbageOf(() => player.Step(10), rounds: 3), Is.Zero);
    }
}
