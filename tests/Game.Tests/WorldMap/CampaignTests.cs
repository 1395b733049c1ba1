using static Lampway.DifficultyType;

namespace Lampway.Tests;

public class CampaignTests : ProfileTest
{
    static Info Info => User.InfoData;

    [TestCase(0, 0, 0, 0, NORMAL, 0, StarType.NORMAL)]
    [TestCase(2, 2, 0, 0, NORMAL, 2, StarType.NORMAL)]
    [TestCase(3, 3, 0, 0, NIGHTMARE, 0, StarType.NORMAL)]
    [TestCase(5, 3, 2, 0, NIGHTMARE, 2, StarType.HARD)]
    [TestCase(6, 3, 3, 0, HELL, 0, StarType.HARD)]
    [TestCase(9, 3, 3, 3, HELL, 3, StarType.CHALLENGE)]
    public void A_maps_result_holds_the_stars_of_three_difficulties(int result, int normal, int nightmare, int hell, DifficultyType next, int starsOfNext, StarType shown)
    {
        Win(0, result);
        var map = Info.GetMap(1)!;

        Assert.That((Info.GetNormalStar(), Info.GetNightmareStar(), Info.GetChallengeStar()), Is.EqualTo((normal, nightmare, hell)));
        Assert.That(map.CalculateNextDifficulty().DifficultyType, Is.EqualTo(next));
        Assert.That(map.CalculateStar(), Is.EqualTo(starsOfNext));
        Assert.That(Info.GetStarMode(result), Is.EqualTo(shown));
    }

    [Test]
    public void The_first_map_earns_no_normal_stars_and_one_beyond_the_last_none_at_all()
    {
        LockScene.Instance.LimitNumberMap = 3;
        Win(8, 10, 1, 9);

        Assert.That((Info.GetNormalStar(), Info.GetNightmareStar(), Info.GetChallengeStar()), Is.EqualTo((4, 6, 5)));
        Assert.That(Info.GetLimitNumberStar(StarType.CHALLENGE), Is.EqualTo(9));
    }

    [TestCase(new int[0], -1, 0)]
    [TestCase(new[] { 3, 0, 1 }, 2, 2)]
    public void The_current_map_is_the_last_that_was_won(int[] results, int id, int shown)
    {
        Win(results);

        Assert.That(Info.GetMapIdCurrent(), Is.EqualTo(id));
        Assert.That(Info.GetMapCurrent().Id, Is.EqualTo(shown));
    }

    [TestCase(0, HELL, true)]
    [TestCase(2, NORMAL, true)]
    [TestCase(3, NORMAL, false)]
    [TestCase(3, NIGHTMARE, true)]
    [TestCase(5, HELL, false)]
    public void The_next_map_is_offered_if_it_is_new_or_has_the_same_difficulty_next(int result, DifficultyType played, bool isOffered)
    {
        Win(9, result);

        Assert.That(Info.GetMapNext(0, played)?.Id, Is.EqualTo(isOffered ? 1 : null));
        Assert.That(Info.GetMapNext(Info.Maps.Count - 1, played), Is.Null);
    }

    [TestCase(new[] { 0, 0, 0 }, StarType.CHALLENGE, 0, NORMAL, GameMode.CAMPAIGN)]
    [TestCase(new[] { 3, 2, 0 }, StarType.NORMAL, 1, NORMAL, GameMode.CAMPAIGN)]
    [TestCase(new[] { 6, 2, 3 }, StarType.HARD, 2, NIGHTMARE, GameMode.CAMPAIGN)]
    [TestCase(new[] { 9, 5, 6 }, StarType.CHALLENGE, 2, HELL, GameMode.CHALLENGE)]
    [TestCase(new[] { 9, 5, 1 }, StarType.CHALLENGE, 1, NIGHTMARE, GameMode.CAMPAIGN)]
    [TestCase(new[] { 9, 9, 9 }, StarType.CHALLENGE, 2, NORMAL, GameMode.CAMPAIGN)]
    public void Stars_are_sought_on_the_first_map_that_has_some_or_else_easier_ones(int[] results, StarType wanted, int map, DifficultyType difficulty, GameMode mode)
    {
        LockScene.Instance.LimitNumberMap = 3;
        Win(results);

        var battle = Info.CalculateMapIdCanPlay(wanted);

        Assert.That((battle.MapId, battle.DifficultyType, battle.GameMode), Is.EqualTo((map, difficulty, mode)));
    }

    [Test]
    public void The_upgrade_badge_needs_a_closed_node_with_its_stars_and_its_gems([Values] StarType kind)
    {
        const int gems = 7;
        var prices = BaseData.Instance.UpgradeData;
        prices.costs = new TextFile("test.csv", $"towers,powers,purple\n0,0,0\n{gems},{gems},{gems}");
        var stars = prices.GetStar(kind, 2, 0);
        foreach (var tree in Info.TowerUpgrades.Concat(Info.PowerUpUpgrades).Concat(Info.TowerUpgradesPurple))
            tree.Level = 5;
        var last = new[] { Info.TowerUpgrades, Info.PowerUpUpgrades, Info.TowerUpgradesPurple }[(int)kind][4];

        Assert.That(Badge(60, 9999), Is.Zero, "Nothing should call for upgrades while all nodes are open");
        last.Level = 2;
        Assert.That(Badge(stars, gems), Is.EqualTo(1));
        Assert.That(Badge(stars - 1, gems), Is.Zero);
        Assert.That(Badge(stars, gems - 1), Is.Zero);
        Assert.That(new[] { Info.CheckCompleteUpgradeSilverStar(), Info.CheckCompleteUpgradeGoldStar(), Info.CheckCompleteUpgradePurpleStar() },
            Is.EqualTo(Enum.GetValues<StarType>().Select(other => other != kind)));

        int Badge(int won, int owned)
        {
            foreach (var map in Info.Maps.Skip(1))
                map.Star = 3 * (int)kind + Math.Clamp(won - 3 * (map.Id - 1), 0, 3);
            User.MoneyData.Ruby = owned;
            User.MoneyData.UpdateStar();
            return Info.CheckCanUpgrade();
        }
    }

    [Test]
    public void The_levels_of_a_trees_nodes_fill_up_as_they_are_asked_for()
    {
        var tree = Info.GetTowerUpgrade(UpgradeType.Mage);
        tree.SetItemLevel(1, 4);

        Assert.That(tree.GetItemLevel(3), Is.Zero);
        Assert.That(tree.GetItemLevel(1), Is.EqualTo(4));
        tree.ResetAllItemLevel();
        Assert.That(tree.itemLevels, Is.EqualTo([0, 0, 0, 0]));
    }

    [Test]
    public void A_text_from_before_the_tables_grew_gets_fresh_entries()
    {
        Load(("info", "{'he':[{'i':0,'un':1,'le':0,'pa':[{'i':0,'level':2}]}],'ma':[{'i':0,'s':3}],'it':[{'i':0,'q':7}],'up':[{'i':0,'l':1}]}"),
            ("guide", "{'en':[{'i':0,'u':1},{'i':1,'u':1}],'00':{'100':{'i':100,'u':1},'999':{'i':999,'u':1}}}"));
        var design = BaseData.Instance;
        var hero = Info.Heroes[0];
        var guide = User.GuideData;

        Assert.That((Info.Heroes.Count, Info.Maps.Count), Is.EqualTo((design.configHero.MaxNumberHero, design.configMap.MaxNumberMap)));
        Assert.That(hero.Level, Is.EqualTo(1));
        Assert.That(hero.GetSkill(0).level, Is.EqualTo(1));
        Assert.That(hero.GetSkill(1).level, Is.EqualTo(2));
        Assert.That(hero.GetSkill(3).level, Is.Zero);
        Assert.That(Info.GetMapIdCurrent(), Is.Zero);
        Assert.That(Info.GetItem(0)!.Quantity, Is.EqualTo(7));
        Assert.That(Info.GetItem(1)!.Quantity, Is.EqualTo(2));
        Assert.That(Info.TowerUpgrades.Concat(Info.TowerUpgradesPurple).Select(tree => tree.Level), Is.EqualTo([1, 0, 0, 0, 0, 0, 0, 0, 0, 0]));
        Assert.That((guide.Enemies.Count, guide.Towers.Count), Is.EqualTo((design.configGuide.MaxNumberEnemy, design.configGuide.MaxNumberTower)));
        Assert.That(guide.Towers.Where(page => page.Value.IsUnlock).Select(page => page.Key), Is.EquivalentTo([0, 100]));
        Assert.That(guide.CheckUnlockTower(TowerType.Barrack, 0));
        Assert.That(guide.CheckUnlockTower(TowerType.Archer, 1), Is.False);
    }

    static void Win(params int[] results)
    {
        foreach (var (map, result) in Info.Maps.Zip(results))
            map.Star = result;
    }
}
