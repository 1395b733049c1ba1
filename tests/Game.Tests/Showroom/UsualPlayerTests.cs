namespace Lampway.Tests;

public class UsualPlayerTests : ProfileTest
{
    const DifficultyType Normal = DifficultyType.NORMAL, Nightmare = DifficultyType.NIGHTMARE, Hell = DifficultyType.HELL;

    static BaseData Data => BaseData.Instance;

    [Test]
    public void A_beginner_has_nothing_and_who_comes_farther_is_stronger()
    {
        var bare = Strength();
        var grown = new[] { (4, Normal), (5, Normal), (10, Normal), (20, Normal), (10, Nightmare), (10, Hell) }.Select(StrengthOn).ToList();

        Assert.That(grown[0], Is.EqualTo(bare));
        Assert.That(grown.Select(it => it.Archer), Is.Ordered);
        Assert.That(grown[1].Archer, Is.GreaterThan(bare.Archer));
        Assert.That(grown.Select(it => it.Hero), Is.Ordered.And.Unique);
        Assert.That(grown.Select(it => it.Jar > bare.Jar), Is.EqualTo([false, false, false, false, true, true]));
    }

    [TestCase(Normal)]
    [TestCase(Nightmare)]
    [TestCase(Hell)]
    public void He_owns_only_what_his_stars_open_and_his_gems_pay_for(DifficultyType difficulty)
    {
        var (info, prices) = (User.InfoData, Data.UpgradeData);
        for (var map = 1; map <= 20; map++)
        {
            info.ResetUpgrade();
            UsualPlayer.GrowUpTo(map, difficulty);

            var spent = 0;
            foreach (var kind in Enum.GetValues<StarType>())
            {
                foreach (var (tree, node) in from tree in info.GetUpgrades(kind) from node in Enumerable.Range(0, tree.Level) select (tree, node))
                {
                    var level = tree.GetItemLevel(node);
                    Assert.That(info.GetNumberStar(kind), Is.AtLeast(prices.GetStar(kind, node, level - 1)), $"map {map}: {kind}, node {node}, level {level}");
                    spent += Enumerable.Range(1, level).Sum(it => prices.GetCost(kind, it));
                }
            }
            Assert.That(spent, Is.AtMost(UsualPlayer.GemsUpTo(map, difficulty)), $"map {map}");
            Assert.That(info.GetNumberStar((StarType)difficulty), Is.AtMost(3 * (map - 1)), $"map {map}");
            Assert.That(map < 5 && difficulty == Normal || info.GetMap(map)!.CheckUnlockDifficulty(difficulty), $"map {map} isn't open to him");
        }
    }

    (float Archer, float Hero, float Jar) StrengthOn((int Map, DifficultyType Difficulty) place)
    {
        World.Dispose();
        World = NewWorld(Files);
        StartServices();
        UsualPlayer.GrowUpTo(place.Map, place.Difficulty);
        return Strength();
    }

    /// <summary>The damage a second of a tower and of a hero, and that of a bolt.</summary>
    (float Archer, float Hero, float Jar) Strength()
    {
        var archer = World.Content.Load<BaseTower>(PrefabPathUtils.Tower((int)TowerType.Archer, level: 2, branch: 0))!;
        archer.InitData();
        var hero = Data.GetLocalData<BaseHeroData>(LocalDataType.Hero, (int)HeroType.Daena)!.Total;
        return (archer.maxRangedDamage / archer.maxAttackSpeed, hero.MaxRangedDamage / hero.AttackSpeed, Data.GetLocalData<JupiterItemData>(LocalDataType.Item, 0)!.Damage);
    }
}
