namespace Lampway.Tests;

public class UpgradeSceneTests : ProfileTest
{
    static readonly string[] Tabs = ["silverTab", "goldTab", "purpleTab"];

    static Info Info => User.InfoData;
    static BaseData Data => BaseData.Instance;
    static ArcherTowerData Archers => Data.GetLocalData<ArcherTowerData>(LocalDataType.Archer, 0)!;
    static BaseHeroData Lucius => Data.GetLocalData<BaseHeroData>(LocalDataType.Hero, 0)!;

    /// <param name="result">The result on every map. 9 means all stars on all difficulties.</param>
    void Open(int result, int gems, StarType tab = StarType.NORMAL)
    {
        Info.Maps.ForEach(map => map.Star = result);
        User.MoneyData.RefreshData();
        User.MoneyData.Ruby = gems;
        SceneManager.Instance.PopUp(SceneNameConstants.UPGRADE);
        Settle();
        Press(Tabs[(int)tab]);
    }

    protected override void Press(string widget)
    {
        base.Press(widget);
        Player.Step(.6f);   // a price can't be pressed again for a moment
    }

    void Choose(int row, int place) => Press($"rows[{row}]/nodes[{place}]");

    IEnumerable<UpgradeSign> SignsOf(int row, int place = 0) =>
        Player.Find<UpgradeScene>().rows[row].nodes[place].signs.Index().Where(sign => sign.Item.Node.ActiveInTree).Select(sign => (UpgradeSign)sign.Index);

    static Row Row(string columns, string cells) => CSVReader.Read(new TextFile("test.csv", $"{columns}\n{cells}"))[0];

    static int[] Levels(StarType kind, int row) => [.. Enumerable.Range(0, 5).Select(place => new UpgradeNode(kind, row, place).Level)];

    [TestCase(StarType.NORMAL, UpgradeType.Archer, -1)]
    [TestCase(StarType.NORMAL, UpgradeType.Hero, -1)]
    [TestCase(StarType.HARD, PowerType.Jupiter, 1)]
    [TestCase(StarType.CHALLENGE, UpgradeType.Archer, 1)]
    [TestCase(StarType.CHALLENGE, UpgradeType.Hero, 1)]
    public void Each_level_counts_at_once_in_what_the_battle_reads(StarType kind, Enum row, int direction)
    {
        Open(result: 9, gems: 100, kind);
        var stats = new List<float> { Stat() };
        Choose(Convert.ToInt32(row), 0);
        Press("btnUpgrade");
        stats.Add(Stat());
        Press("btnUpgrade");
        stats.Add(Stat());

        Assert.That(stats, direction > 0 ? Is.Ordered.And.Unique : Is.Ordered.Descending.And.Unique);
        if (kind == StarType.HARD)
            Assert.That(stats[2] - stats[0], Is.EqualTo(((JupiterUpgradeData)Data.GetPowerUpUpgradeData(PowerType.Jupiter, 0)!).damages.At(2)), "The second level should replace the first, not add to it");

        float Stat() => (kind, row) switch
        {
            (StarType.NORMAL, UpgradeType.Archer) => Archers.GetTotalAttackSpeed(0, Info.GetTowerUpgradeLevel(UpgradeType.Archer), 0),
            (StarType.NORMAL, _) => Lucius[CacheType.Total].AttackSpeed,
            (StarType.HARD, _) => Data.GetLocalData<JupiterItemData>(LocalDataType.Item, 0)!.Damage,
            (_, UpgradeType.Archer) => Archers.GetTotalSellCost(0, 0, Info.GetTowerUpgradeStarPurpleLevel(UpgradeType.Archer)),
            _ => Lucius[CacheType.Total].MoveSpeed,
        };
    }

    [Test]
    public void Two_quick_presses_buy_one_level_and_too_few_gems_none()
    {
        var price = Data.UpgradeData.GetCost(StarType.NORMAL, 2);
        Open(result: 3, gems: (2 * price) - 1);
        Choose(row: 2, place: 0);
        Choose(row: 2, place: 0);
        Assert.That(Levels(StarType.NORMAL, 2)[0], Is.Zero, "A press on a node should only choose it");
        Press("btnUpgrade");
        Assert.That((Levels(StarType.NORMAL, 2)[0], User.MoneyData.Ruby), Is.EqualTo((1, (2 * price) - 1)), "A node's first level should cost no gems");

        Player.Screen.Tap("btnUpgrade");
        Player.Find<UpgradeDetails>().btnUpgrade.OnClickBtn();
        Player.Step(.6f);
        Assert.That((Levels(StarType.NORMAL, 2)[0], User.MoneyData.Ruby), Is.EqualTo((2, price - 1)));

        Press("btnUpgrade");
        Assert.That((Levels(StarType.NORMAL, 2)[0], User.MoneyData.Ruby), Is.EqualTo((2, price - 1)));
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.Not.EqualTo(SceneNameConstants.UPGRADE), "The player should be told what is missing");

        Reload();
        Assert.That((Levels(StarType.NORMAL, 2)[0], User.MoneyData.Ruby), Is.EqualTo((2, price - 1)), "The level and the gems should be saved");
    }

    [TestCase(3, StarType.NORMAL, 1, ExpectedResult = UpgradeHurdle.NodeBefore)]
    [TestCase(0, StarType.NORMAL, 0, ExpectedResult = UpgradeHurdle.Stars)]
    [TestCase(3, StarType.HARD, 0, ExpectedResult = UpgradeHurdle.Stars)]
    public UpgradeHurdle What_is_missing_is_said_and_nothing_is_bought(int result, StarType kind, int place)
    {
        Open(result, gems: 999, kind);
        Choose(row: 0, place);
        var details = Player.Find<UpgradeDetails>();
        details.btnUpgrade.OnClickBtn();

        Assert.That(details.btnUpgrade.Node.Get<Button>()!.interactable, Is.False);
        Assert.That(details.remark.text, Is.Not.Empty);
        Assert.That(Levels(kind, 0), Is.All.Zero);
        return new UpgradeNode(kind, 0, place).Hurdle;
    }

    [Test]
    public void Signs_tell_what_can_be_done_and_plates_the_stars_that_a_closed_one_waits_for()
    {
        Open(result: 0, gems: 0);
        Info.Maps[1].Star = 3;
        var nodes = Enumerable.Range(0, 4).Select(row => new UpgradeNode(StarType.NORMAL, row, 0)).ToList();
        nodes[1].Raise();
        for (var level = 0; level < 2; level++)
            nodes[2].Raise();
        for (var level = 0; level < 5; level++)
            nodes[3].Raise();
        Press(Tabs[1]);
        Press(Tabs[0]);

        Assert.That(Enumerable.Range(0, 4).SelectMany(row => SignsOf(row)), Is.EqualTo([UpgradeSign.New, UpgradeSign.Buy, UpgradeSign.Stars, UpgradeSign.Done]));
        Assert.That(Player.Sees("rows[0]/nodes[0]/plate"));
        Assert.That(Player.Sees("rows[1]/nodes[0]/plate"), Is.False);
    }

    [Test]
    public void Where_stars_are_missing_a_press_leads_to_a_map_on_which_they_lie()
    {
        const int LastWon = 6;
        Do(() => SceneManager.Instance.GoHome());
        foreach (var map in Info.Maps)
            map.Star = map.Id > LastWon ? 0 : map.Id == 4 ? 2 : 3;
        Do(() => SceneManager.Instance.AddScreen(SceneNameConstants.UPGRADE));
        Choose(row: 0, place: 4);
        Assert.That(Player.Find<UpgradeDetails>().starMaps.Where(map => map.Node.Active).Select(map => (map.mapName.key, map.stars.Count(star => star.Node.Active))),
            Is.EqualTo([("map/map_name4", 2), ("map/map_name7", 0)]));

        Press("starMaps[1]");
        Assert.That((Front, StartGameData.selectedMapId, StartGameData.selectedDifficulty), Is.EqualTo((SceneNameConstants.SELECT_HERO, LastWon + 1, DifficultyType.NORMAL)));
    }

    /// <param name="results">The results on the first maps.</param>
    [TestCase(new[] { 6, 5 }, ExpectedResult = DifficultyType.HELL)]
    [TestCase(new[] { 3, 5 }, ExpectedResult = DifficultyType.NIGHTMARE)]
    [TestCase(new[] { 9, 5 }, ExpectedResult = DifficultyType.NIGHTMARE, Description = "he has won all that is open")]
    [TestCase(new[] { 2, 1 }, ExpectedResult = DifficultyType.NORMAL)]
    public DifficultyType Perks_lead_to_hell_and_as_long_as_none_is_open_to_what_opens_one(int[] results)
    {
        Do(() => SceneManager.Instance.GoHome());
        foreach (var map in Info.Maps)
            map.Star = map.Id == 0 ? 3 : results.ElementAtOrDefault(map.Id - 1);
        Do(() => SceneManager.Instance.AddScreen(SceneNameConstants.UPGRADE));
        Press(Tabs[2]);
        Choose(row: 0, place: 4);
        Assert.That(Player.Find<UpgradeDetails>().remark.text, Is.EqualTo(LocalizeUtils.GetText("upgrade/closed_2")));

        Press("starMaps[0]");
        return StartGameData.selectedDifficulty;
    }

    [Test]
    public void Each_tab_begins_with_its_first_node_and_keeps_what_was_chosen()
    {
        new UpgradeNode(StarType.NORMAL, 0, 0).Raise();   // so that other nodes could be opened too
        Open(result: 9, gems: 0);
        Assert.That((Player.Sees("rows[0]/nodes[0]/selected"), Player.Sees("after/healthBar")), Is.EqualTo((true, false)));

        Choose(row: 4, place: 2);
        Press(Tabs[1]);
        Assert.That(Player.Sees("rows[0]/nodes[0]/selected"));
        Press(Tabs[0]);
        Assert.That((Player.Sees("rows[4]/nodes[2]/selected"), Player.Sees("after/healthBar")), Is.EqualTo((true, true)), "The stage should show a health bar, because this node gives health");
    }

    /// <param name="stars">The node's stars in the table. A node that asks for more than there will ever be can't open.</param>
    [TestCase("1000", ExpectedResult = UpgradeHurdle.None)]
    [TestCase("1001", ExpectedResult = UpgradeHurdle.Closed)]
    [TestCase("", ExpectedResult = UpgradeHurdle.Closed)]
    public UpgradeHurdle A_node_beyond_the_budget_or_without_stars_of_its_own_stays_closed(string stars)
    {
        Data.SetLocalData([.. Enumerable.Repeat(new UpgradeItemData(Row("id,level_0", $"0,{stars}")), 5)], LocalDataType.TowerUpgradeStar);
        Open(result: 9, gems: 99);
        Press("btnUpgrade");
        var node = new UpgradeNode(StarType.NORMAL, 0, 0);
        Assert.That(node.IsOpen, Is.EqualTo(stars == "1000"));
        return node.Hurdle;
    }

    [TestCase(0, ExpectedResult = "I: 11, then 12", Description = "what it will give")]
    [TestCase(1, ExpectedResult = "I: 11, then 12")]
    [TestCase(4, ExpectedResult = "IV: 14, then 15")]
    [TestCase(5, ExpectedResult = "MAX: 15")]
    public string A_node_tells_its_level_and_what_it_gives_now_and_next(int level)
    {
        Data.SetLocalData([new UpgradeArcherTowerData(Row("attacks", "11@12@13@14@15"))], LocalDataType.TowerUpgrade);
        Open(result: 9, gems: 999);
        for (var step = 0; step < level; step++)
            new UpgradeNode(StarType.NORMAL, 0, 1).Raise();
        Choose(row: 0, place: 1);

        var node = Player.Find<UpgradeScene>().rows[0].nodes[1];
        var details = Player.Find<UpgradeDetails>();
        Assert.That(details.btnUpgrade.Node.Get<Button>()!.interactable, Is.EqualTo(level is > 0 and < 5));
        return $"{node.lbStar.text}: {Number(details.upgradeDetailLb)}{(details.next.Active ? $", then {Number(details.upgradeNextDetailLb)}" : "")}";

        static float Number(Text text) => TextSweep.NumbersIn(text.text).Single();
    }

    [Test]
    public void The_maps_dot_calls_until_all_that_stars_open_is_open()
    {
        Open(result: 3, gems: 0);
        var presses = 0;
        for (; Info.CheckCanUpgrade() == 1; presses++)
        {
            var next = Info.GetNodes(StarType.NORMAL).First(node => node.CanOpen);
            Assert.That(SignsOf(next.Row, next.Place), Is.EqualTo([UpgradeSign.New]));
            Choose(next.Row, next.Place);
            Press("btnUpgrade");
        }

        Assert.That((presses, Player.Sees("news")), Is.EqualTo((25, false)));
    }

    [Test]
    public void A_reset_asks_first_clears_only_the_open_tab_and_returns_no_gems()
    {
        var damage = Data.GetLocalData<JupiterItemData>(LocalDataType.Item, 0)!.Damage;
        Open(result: 9, gems: 50, StarType.HARD);
        Assert.That(new UpgradeNode(StarType.NORMAL, 0, 0).TryBuy());
        Press("btnUpgrade");
        Press("btnUpgrade");
        var gems = User.MoneyData.Ruby;

        Press("btnReset");
        SceneManager.Instance.Close();
        Settle();
        Assert.That(Levels(StarType.HARD, 0)[0], Is.EqualTo(2));

        Press("btnReset");
        Press("yes");
        Assert.That(Levels(StarType.HARD, 0)[0], Is.Zero);
        Assert.That(Levels(StarType.NORMAL, 0)[0], Is.EqualTo(1));
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(gems));
        Assert.That(Data.GetLocalData<JupiterItemData>(LocalDataType.Item, 0)!.Damage, Is.EqualTo(damage));
    }

    [Test]
    public void What_is_told_of_every_node_fits([Values] StarType kind, [Values] LanguageType language)
    {
        User.SettingData.Language = language;
        Open(result: 0, gems: 0, kind);
        var details = Player.Find<UpgradeDetails>();
        foreach (var node in Info.GetNodes(kind))
        {
            details.SetData(node);
            Look();
        }

        Info.Maps.ForEach(map => map.Star = 9);
        foreach (var node in Info.GetNodes(kind))
        {
            for (var level = 0; level < 4; level++)
                node.Raise();
            details.SetData(node);
            Look();
        }
    }
}
