namespace Lampway.Tests;

public class UsualPlayerTests : ProfileTest
{
    const DifficultyType Normal = DifficultyType.NORMAL, Nightmare = DifficultyType.NIGHTMARE, Hell = DifficultyType.HELL;

    static BaseData Data => BaseData.Instance;

    [Test]
    public void Who_comes_farther_is_stronger()
    {
        var bare = Strength();
        var grown = new[] { (1, Normal), (5, Normal), (10, Normal), (20, Normal), (10, Nightmare), (10, Hell) }.Select(StrengthOn).ToList();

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
        for (var map = 1; map <= 20; map++)
        {
            World.Dispose();
            World = NewWorld(Files);
            StartServices();
            UsualPlayer.GrowUpTo(map, difficulty);

            var info = User.InfoData;
            Assert.That(info.CheckUnlockHero((int)HeroType.Daena), $"map {map}: Daena is missing, although the tutorial sells her");
            var spent = info.GetListHero().Where(hero => hero.IsUnlock).Sum(hero => hero.JoiningPrice?.Quantity ?? 0);
            foreach (var node in Enum.GetValues<StarType>().SelectMany(Info.GetNodes).Where(node => node.IsOpen))
            {
                Assert.That(info.GetNumberStar(node.Kind), Is.AtLeast(Data.UpgradeData.GetStar(node.Kind, node.Place, node.Level - 1)), $"map {map}: {node}");
                spent += Enumerable.Range(1, node.Level).Sum(level => Data.UpgradeData.GetCost(node.Kind, level));
            }
            Assert.That(spent + User.MoneyData.Ruby, Is.AtMost(UsualPlayer.GemsUpTo(map, difficulty)), $"map {map}");
            Assert.That(info.GetNumberStar((StarType)difficulty), Is.AtMost(3 * (map - 1)), $"map {map}");
            Assert.That(info.GetMap(map)!.CheckUnlockDifficulty(difficulty), $"map {map} isn't open to him");
            Assert.That(info.GetListHero().TrueForAll(hero => hero.Actives.Concat(hero.Passives).Sum(skill => skill.level) <= hero.Level), $"map {map}");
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

    /// <summary>Returns the damage per second of an archer tower and of Daena, and the damage of a power-up's bolt.</summary>
    (float Archer, float Hero, float Jar) Strength()
    {
        var archer = World.Content.Load<BaseTower>(PrefabPathUtils.Tower((int)TowerType.Archer, level: 2, branch: 0))!;
        archer.InitData();
        var hero = Data.GetLocalData<BaseHeroData>(LocalDataType.Hero, (int)HeroType.Daena)!.Total;
        return (archer.maxRangedDamage / archer.maxAttackSpeed, hero.MaxRangedDamage / hero.AttackSpeed, Data.GetLocalData<JupiterItemData>(LocalDataType.Item, 0)!.Damage);
    }
}
