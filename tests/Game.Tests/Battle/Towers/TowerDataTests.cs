namespace Lampway.Tests;

public class TowerDataTests : DesignTest
{
    const string Stats = "attack_speed,min_damage,max_damage,min_ranged_damage,max_ranged_damage,attack_range,health,crit_chance,crit_damage";

    static Info Trees => BaseUser.Instance.InfoData;

    [SetUp]
    public void BeginTrees() => Trees.ResetUpgrade();

    [Test]
    public void The_place_of_a_row_says_which_stage_it_is_whatever_its_cells_say()
    {
        SpeakInKeys();
        var loader = Loader(File(["id,level,branch", .. Enumerable.Repeat("9,9,0", 6), "9,9,7"]));

        loader.LoadData();

        var mages = Data.GetAllLocalData<MageTowerData>(LocalDataType.Mage)!;
        Assert.That(mages.Select(it => (it.level, it.branch)), Is.EqualTo([(0, 0), (1, 0), (2, 0), (3, 0), (3, 1), (3, 2), (3, 7)]));
        Assert.That(mages.Select(it => it.GetTowerType()), Is.All.EqualTo(TowerType.Mage));
        Assert.That(Data.GetLocalData<BarrackTowerData>(LocalDataType.Barrack, 4)!.MyName, Is.EqualTo("tower/tower_name_1_4"));
    }

    [Test]
    public void Templates_are_found_by_family_and_row()
    {
        UseFiles(
            ("objects/a.xml", "<object><BaseTower /></object>"),
            ("objects/b.xml", "<object><BaseTower /><Sprite /></object>"),
            ("data/families.xml", """<TowersAssets archerTower="a" golemTower="a b" />"""));
        var loader = Loader(File("cost"));
        loader.towerAssets = World.Content.Load<TowersAssets>("families");

        loader.LoadData();

        Assert.That(Data.GetPrefabData<Sprite>(PrefabDataType.Golem, 1), Is.SameAs(World.Content.Load<Sprite>("b")));
        Assert.That(Data.GetAllPrefabData<BaseTower>(PrefabDataType.Archer), Is.EqualTo([World.Content.Load<BaseTower>("a")]));
        Assert.That(Data.GetPrefabData<BaseTower>(PrefabDataType.Golem, 2), Is.Null);
        ExpectReport("[Data] Local data null: Golem");
        Assert.That(Data.GetAllPrefabData<BaseTower>(PrefabDataType.Hero), Is.Null);
        ExpectReport("[Data] Local data null: Hero");
    }

    // Expected: seconds between attacks, least and most damage of a blow and of a shot, range, health, chance and extra damage of critical hits.
    [TestCase(TowerType.Archer, 0, new[] { 3, 10, 20, 30, 40, 3, 100, 0.25f, 0.5f })]
    [TestCase(TowerType.Archer, 2, new[] { 2, 14, 24, 34, 44, 3, 100, 0.25f, 0.5f })]
    [TestCase(TowerType.Archer, 5, new[] { 2, 14, 24, 34, 44, 4, 100, 0.5f, 1.5f })]
    [TestCase(TowerType.Barrack, 5, new[] { 2, 14, 24, 30, 40, 3, 130, 0.5f, 1.5f })]
    [TestCase(TowerType.Mage, 4, new[] { 2, 10, 20, 34, 44, 4, 100, 0.5f, 0.5f })]
    [TestCase(TowerType.Golem, 5, new[] { 2, 10, 20, 34, 44, 4, 100, 0.5f, 1.5f })]
    public void A_family_gains_its_own_stats_from_the_nodes_that_its_tree_has_reached(TowerType family, int tree, float[] expected)
    {
        var tower = Upgraded(family, "3,10,20,30,40,3,100,25,50");

        Func<int, int, int, float>[] stats =
        [
            tower.GetTotalAttackSpeed, tower.GetTotalMinDamage, tower.GetTotalMaxDamage, tower.GetTotalMinRangeDamage, tower.GetTotalMaxRangeDamage,
            tower.GetTotalAttackRange, tower.GetTotalHealth, tower.GetTotalCritChance, tower.GetTotalCritDamage,
        ];
        Assert.That(stats.Select(stat => stat(0, tree, 0)), Is.EqualTo(expected).Within(1e-6));
        Assert.That(GarbageOf(() =>
        {
            foreach (var stat in stats)
                stat(0, tree, 0);
            tower.GetTotalSellCost(0, tree, 5);
        }), Is.Zero);
    }

    [TestCase("0.2", 1, 0.1667f)]
    [TestCase("9", 0, 6)]
    public void The_time_between_attacks_keeps_its_limits_with_and_without_upgrades(string seconds, int tree, float expected) =>
        Assert.That(Upgraded(TowerType.Mage, seconds).GetTotalAttackSpeed(0, tree, 0), Is.EqualTo(expected));

    [TestCase(0, 15, 70, 30)]
    [TestCase(1, 15, 70, 49)]   // half of 30 / 0.3 is slightly less than 50, because of rounding
    [TestCase(2, 15, 70, 49)]
    [TestCase(3, 10, 63, 45)]
    [TestCase(3, 15, 59, 42)]
    public void Perks_raise_the_refund_and_then_lower_the_price(int tree, int discount, int cost, int refund)
    {
        var tower = new GolemTowerData(Rows("cost,sell_cost", "70,30")[0], place: 0)
        {
            UpgradePurpleData = new(Rows("gold_refund_percents,cost_reduce_percents", $"50@90,1@{discount}")[0]),
        };
        Trees.GetTowerUpgradePurple(UpgradeType.Golem).itemLevels = [1, 0, 2];

        Assert.That((tower.GetTotalCost(0, 0, tree), tower.GetTotalSellCost(0, 0, tree)), Is.EqualTo((cost, refund)));
    }

    static TowerDataLoader Loader(TextFile table)
    {
        var loader = new Node("loader").Add<TowerDataLoader>();
        loader.archerTower = loader.barrackTower = loader.mageTower = loader.golemTower = table;
        return loader;
    }

    /// <summary>Reads a tower whose upgrade tree gives different values at each node.</summary>
    static BaseTowerData Upgraded(TowerType family, string stats)
    {
        Loader(File(Stats, stats)).ReadTowerData();
        var tower = Data.GetLocalData<BaseTowerData>(LocalDataType.Archer + (int)family, 0)!;
        tower.UpgradeUnitData = new(Rows(
            "attack_speed_percents,attacks,ranges,hps,crit_change_percents,crit_damage_percents",
            "50@99,1@4@9,7@8@1@9,10@20@30@40,1@2@3@25@99,1@2@3@4@100")[0]);
        Trees.GetTowerUpgrade((UpgradeType)family).itemLevels = [1, 2, 3, 4, 5];
        return tower;
    }
}
