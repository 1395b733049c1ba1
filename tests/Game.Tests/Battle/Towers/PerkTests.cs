namespace Lampway.Tests;

public class PerkTests : TowerTest
{
    [Test]
    public void Every_hit_ignores_its_share_of_armour_and_resistance([Range(0, 3)] int family)
    {
        Grow((TowerType)family, tree: 2, ("ignore_armor_resistance_percents", 50));
        var fighters = FightersOf(Stand((TowerType)family));
        var foe = Foe(50);
        foe.armor = 100;
        foe.resistance = 100;

        foreach (var fighter in fighters)
        {
            Assert.That(LostBy(foe, fighter, DamageType.PHYSICS), Is.EqualTo(100 / 1.5).Within(.1));
            Assert.That(LostBy(foe, fighter, DamageType.MAGIC), Is.EqualTo(100 / 1.5).Within(.1));
        }
    }

    [TestCase(TowerType.Archer, 50)]
    [TestCase(TowerType.Mage, 50)]
    [TestCase(TowerType.Golem, 100 / 1.5)]
    public void Of_the_hits_in_a_towers_own_name_only_a_golems_do(TowerType family, double lost)
    {
        Grow(family, tree: 2, ("ignore_armor_resistance_percents", 50));
        var tower = Stand(family);
        var foe = Foe(50);
        foe.armor = 100;

        Assert.That(LostBy(foe, tower, DamageType.PHYSICS), Is.EqualTo(lost).Within(.1));
    }

    [Test]
    public void Each_tower_that_stands_strengthens_all_of_its_family_while_it_stands([Range(0, 3)] int id)
    {
        var family = (TowerType)id;
        var other = (TowerType)((id + 1) % 4);
        Grow(family, tree: 4, ("increase_damage_per_actives", 2));
        var first = Stand(family);
        Assert.That(Gains(first), Is.All.EqualTo(2));

        var second = Stand(family, x: 20);
        _ = (Stand(other, x: 30), Preview(family));
        Assert.That(Gains(first).Concat(Gains(second)), Is.All.EqualTo(4));

        second.OnUpgrade(0);
        Assert.That(Gains(first).Concat(Gains(second.myPoint!.myTower!)), Is.All.EqualTo(4));

        second.myPoint.myTower!.OnSell();
        Assert.That(Gains(first), Is.All.EqualTo(2));

        first.OnSell();
        BaseUser.Instance.InfoData.ResetUpgrade();
        Assert.That(Gains(Stand(family)).Concat(Gains(Stand(family, x: 20))), Is.All.Zero, "Towers that are built again without upgrades should gain nothing");
    }

    [Test]
    public void Archers_are_as_much_faster_after_each_kill_and_calm_down()
    {
        Grow(TowerType.Archer, tree: 5, ("kill_increase_attack_speed_percents", 25), ("kill_increase_attack_speed_times", 3));
        var tower = (RangedTower)Stand(TowerType.Archer);

        for (var kill = 0; kill < 3; kill++)
        {
            Kill(Foe(50), tower.Shooter);
            Player.Step(2);
            Assert.That(tower.attackSpeed, Is.EqualTo(.8f).Within(1e-5));
        }
        Player.Step(1.1f);
        Assert.That(tower.attackSpeed, Is.EqualTo(1));
    }

    [Test]
    public void A_fallen_soldier_strengthens_his_living_comrades_for_their_lives()
    {
        Grow(TowerType.Barrack, tree: 5, ("die_increase_damage_hp_percents", 10));
        var barracks = (BarrackTower)Stand(TowerType.Barrack);
        var others = (BarrackTower)Stand(TowerType.Barrack, x: 20);
        List<Soldier> troop = [.. barracks.Troops];

        Kill(troop[0]);
        Kill(troop[1]);

        Assert.That(troop.Select(it => (it.maxHealth, it.minDamage, it.maxDamage)), Is.EqualTo([(100, 10, 20), (110, 11, 22), (120, 12, 24)]));
        Assert.That((troop[2].health, others.Troops.Max(it => it.health)), Is.EqualTo((120, 100)));

        barracks.OnSell();
        Player.Step(5);
        var next = ((BarrackTower)Stand(TowerType.Barrack)).Troops;
        Assert.That(next.Select(it => (troop.Contains(it), it.health, it.minDamage)), Is.All.EqualTo((true, 100, 10)));
        Kill(next[0]);
        Assert.That(next[1].health, Is.EqualTo(110), "A death should count once, although these soldiers have served another barracks before");
    }

    [Test]
    public void A_mage_strikes_the_wounded_once_more_and_harder_each_time()
    {
        Grow(TowerType.Mage, tree: 5, ("rate_percents", 100), ("health_percents", 50), ("magic_damages", 20), ("magic_damage_points", 5));
        var tower = (RangedTower)Stand(TowerType.Mage);
        var foe = Foe(50, health: 1000);
        var hits = HitsOn(foe);

        foreach (var (damage, type) in new[] { (400, AttackType.RANGED), (200, AttackType.DAMAGE_OVER_TIME), (10, AttackType.RANGED), (10, AttackType.AOE), (999, AttackType.RANGED) })
            tower.Shooter.EventAttack(damage, DamageType.DIRECT, type, tower.Shooter, foe);

        Assert.That(hits.Where(it => it.AttackType == AttackType.DAMAGE_BONUS).Select(it => (it.Damage, it.DamageType)),
            Is.EqualTo([(25, DamageType.MAGIC), (30, DamageType.MAGIC)]));
    }

    [Test]
    public void A_meteor_falls_where_the_victim_stood_and_hurts_all_around_by_their_resistance([Values(0, 3)] int row)
    {
        Grow(TowerType.Golem, tree: 5, ("meteor_rate_percents", 100), ("meteor_damages", 40), ("meteor_resistance_percents", 50), ("meteor_ranges", 1));
        var tower = (RangedTower)Stand(TowerType.Golem, row);
        var victim = Foe(2);
        BaseUnit[] foes = [victim, Foe(2.8f, 0, Endless, UnitType.FLY), Foe(3.3f)];
        foes[1].resistance = 100;
        var hits = Array.ConvertAll(foes, HitsOn);

        Player.StepUntil(() => tower.Shooter.target != null, atMost: 1);
        tower.canAttack = false;
        Player.Step(4);

        Assert.That(hits.Select(its => its.Where(it => it.AttackType == AttackType.DAMAGE_OVER_TIME).Sum(it => it.Damage)), Is.EqualTo([40, 90, 0]));
        Assert.That(BulletSpawner.Instance.Count, Is.Zero);
    }

    [Test]
    public void Perks_at_work_make_no_garbage()
    {
        Grow(TowerType.Archer, tree: 5, ("kill_increase_attack_speed_percents", 25), ("kill_increase_attack_speed_times", 3));
        Grow(TowerType.Barrack, tree: 5, ("die_increase_damage_hp_percents", 10));
        Grow(TowerType.Mage, tree: 5, ("rate_percents", 100), ("health_percents", 50), ("magic_damages", 20));
        Grow(TowerType.Golem, tree: 5, ("meteor_rate_percents", 100), ("meteor_damages", 40), ("meteor_ranges", 1));
        var archers = Stand(TowerType.Archer);
        var barracks = (BarrackTower)Stand(TowerType.Barrack, x: 20);
        _ = (Stand(TowerType.Mage), Stand(TowerType.Golem));
        var foe = Foe(2);
        var player = Player;
        for (var round = 0; round < 5; round++)
            Fight();

        Assert.That(LeastGarbageOf(Fight, rounds: 4), Is.Zero);

        void Fight()
        {
            foe.health = Endless / 3;
            archers.EventKill(1, DamageType.PHYSICS, AttackType.RANGED, archers, foe);
            Kill(barracks.Troops[0]);
            player.Step(15);
        }
    }

    /// <summary>Sets a family's upgrade tree: each node has its first level, which gives these values.</summary>
    static void Grow(TowerType family, int tree, params (string Column, int Value)[] gives)
    {
        var text = $"{string.Join(',', gives.Select(it => it.Column))}\n{string.Join(',', gives.Select(it => it.Value))}";
        var row = CSVReader.Read(new("design/test.csv", text)).FirstRow;
        foreach (var stage in BaseData.Instance.GetAllLocalData<BaseTowerData>(Enum.Parse<LocalDataType>($"{family}"))!)
        {
            stage.UpgradePurpleData = family switch
            {
                TowerType.Archer => new UpgradeArcherPurpleData(row),
                TowerType.Barrack => new UpgradeBarrackPurpleData(row),
                TowerType.Mage => new UpgradeMagePurpleData(row),
                _ => new UpgradeGolemPurpleData(row),
            };
        }
        var owned = BaseUser.Instance.InfoData.GetTowerUpgradePurple((UpgradeType)family);
        owned.Level = tree;
        owned.itemLevels = [1, 1, 1, 1, 1];
    }

    /// <summary>Builds a tower that attacks once a second for 10 to 20 damage, and whose soldiers have 100 health.</summary>
    static BaseTower Stand(TowerType family, int row = 0, float x = 0)
    {
        var spot = new Node("spot").Add<TowerPointController>();
        var tower = Preview(family, row);
        spot.Place(new(x, 0, 0), rally: new(x, -1, -.1f));
        tower.maxHealth = 100;
        tower.maxAttackSpeed = 1;
        tower.maxCritChance = 0;
        tower.minDamageInit = 10;
        tower.maxDamageInit = 20;
        tower.InitTower(spot);
        return tower;
    }

    static IEnumerable<BaseUnit> FightersOf(BaseTower tower) => tower is BarrackTower barracks ? barracks.Troops : ((RangedTower)tower).crew;

    /// <summary>Returns what upgrades add to the least damage of each soldier, or to a tower's own least and greatest damage.</summary>
    static List<float> Gains(BaseTower tower) => tower is BarrackTower barracks
        ? barracks.Troops.ConvertAll(it => it.minDamage - it.minDamageInit)
        : [tower.minRangedDamage - tower.minRangedDamageInit, tower.maxRangedDamage - tower.maxRangedDamageInit];

    static float LostBy(BaseUnit foe, BaseUnit fighter, DamageType type)
    {
        foe.health = Endless;
        fighter.EventAttack(100, type, AttackType.AOE, fighter, foe);
        return Endless - foe.health;
    }
}
