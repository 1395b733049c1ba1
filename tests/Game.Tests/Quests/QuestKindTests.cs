namespace Lampway.Tests;

/// <summary>Tests what counts for each kind of quest, and what doesn't.</summary>
public class QuestKindTests : DeedTest
{
    [TestCase("COMPLETE,MAP,4", "4:2 4:3 5:3 4:6", 2)]
    [TestCase("COMPLETE,MAP_NIGHTMARE,4", "4:3 4:5 4:6 4:9", 2)]
    [TestCase("COMPLETE,MAP_CHALLENGE,4", "4:6 4:8 4:9", 1)]
    [TestCase("COMPLETE,MAP_CAMPAIGN_ANY,4", "4:1 5:3 4:5", 2)]
    [TestCase("COMPLETE,MAP_CAMPAIGN_ANY,", "4:1 5:3", 2)]
    public void A_map_counts_each_time_that_it_is_won_as_the_quest_asks(string kind, string wins, int counted)
    {
        var quest = Take(kind);
        foreach (var win in wins.Split(' '))
        {
            StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, win[0] - '0');
            EventManager.OnCompleteMap(win[0] - '0', win[2] - '0');
        }
        StartGameData.SetData(GameMode.HERO_TRIAL, DifficultyType.NORMAL, 4);
        EventManager.OnCompleteMap(4, star: 9);

        Assert.That(quest.currentCount, Is.EqualTo(counted));
    }

    [TestCase("COMPLETE,MAP,4", 2, false)]
    [TestCase("COMPLETE,MAP,4", 3, true)]
    [TestCase("COMPLETE,MAP_NIGHTMARE,4", 3, false)]
    [TestCase("COMPLETE,MAP_NIGHTMARE,4", 6, true)]
    [TestCase("COMPLETE,MAP_CHALLENGE,4", 9, true)]
    [TestCase("COMPLETE,MAP_CAMPAIGN_ANY,4", 9, false)]
    public void What_the_profile_shows_may_complete_it_as_it_begins(string kind, int stars, bool isComplete)
    {
        User.InfoData.GetMap(4)!.Star = stars;
        Assert.That(Take(kind).data.IsComplete, Is.EqualTo(isComplete));
    }

    [TestCase("SELL,TOWER,", 99, 0)]
    [TestCase("SELL,TOWER,", 100, 2)]
    [TestCase("BUILD,MAGE_TOWER,", 99, 0)]
    [TestCase("BUILD,MAGE_TOWER,", 100, 2)]
    public void From_order_100_on_every_tower_counts_at_once(string kind, int order, int counted)
    {
        var quest = Take(kind, order);
        Begin();
        Sell(2);
        Assert.That(quest.currentCount, Is.EqualTo(counted));
    }

    [TestCase(TowerType.Archer, 0)]
    [TestCase(TowerType.Mage, 0)]
    [TestCase(TowerType.Golem, 1)]
    public void Only_a_golems_kills_are_those_of_its_tower(TowerType family, int counted)
    {
        var quest = Take($"KILL_BY,TOWER,{(int)family}");
        Begin();
        EventManager.OnUnitKillAnEnemy(Spawn(Goblin), Build(0, family));
        Assert.That(quest.currentCount, Is.EqualTo(counted));
    }

    [TestCase(2, false)]
    [TestCase(3, true)]
    [TestCase(4, true)]
    public void A_league_completes_it_at_once_whatever_its_count(int league, bool isComplete)
    {
        var quest = Take("COUNT,TOURNAMENT_RANK,3");
        EventDispatcher.Instance.PostEvent(Scenes, EventID.LoadCompleteTournament, league);
        Assert.That((quest.currentCount == quest.Count, quest.data.IsComplete), Is.EqualTo((isComplete, isComplete)));
    }

    [Test]
    public void A_rune_has_to_be_enhanced_to_that_very_level()
    {
        Bag.AddRune(new RuneItem(RuneType.Life, star: 0) { Level = 5 });
        var quest = Take("ENHANCE,ANY_RUNE,5");
        Assert.That(quest.currentCount, Is.Zero);

        foreach (var level in new[] { 4, 5, 6 })
            EventDispatcher.Instance.PostEvent(Scenes, EventID.RuneEnhance, new RuneItem(RuneType.Life, star: 0) { Level = level });
        Assert.That(quest.currentCount, Is.EqualTo(1));
    }

    [Test]
    public void What_a_hero_learns_in_battle_counts_with_its_result()
    {
        var quest = Take("COUNT,ANY_HERO_LEVEL,1");
        Begin(map: 1, HeroType.Lucius);
        Hero.GainExp(StatsUtils.GetExpHeroUpLevel(2));
        Assert.That(quest.currentCount, Is.Zero);

        End(isVictory: true);
        Assert.That(quest.currentCount, Is.EqualTo(1));
    }

    [Test]
    public void Who_claims_that_he_came_has_come_for_the_next_step_too()
    {
        var quest = Take("COUNT,CHECK_IN,", order: 0, 1, 2);
        QuestManager.Instance.GetQuest(QuestType.Achievement).Claim(quest);
        Assert.That(quest.data.Level, Is.EqualTo(1));
        Assert.That(quest.currentCount, Is.EqualTo(1));
        Assert.That(quest.data.IsComplete, Is.False);

        QuestManager.Instance.ReadQuestData();
        Assert.That((quest.data.Count, quest.data.IsComplete), Is.EqualTo((2, true)));
    }

    /// <summary>Gives the player a single achievement, of this kind.</summary>
    static BaseQuest Take(string kind, int order = 0, params int[] counts)
    {
        var steps = (counts is [] ? [10] : counts).Select((count, step) => step == 0 ? $"0,0,{count},0_1_Ruby,{kind},{order}" : $"0,{step},{count},0_1_Ruby");
        TextFile table = new("test.csv", string.Join('\n', ["item_id,id,count,reward,type,target,victim,order", .. steps]));
        BaseData.Instance.SetLocalData(CSVReader.ReadItemLocalData(table, row => new QuestItemData(row)), LocalDataType.QuestNormal);
        User.QuestData.QuestMap[0] = new(0);
        QuestManager.Instance.ReadQuestData();
        return QuestManager.Instance.GetQuest(QuestType.Achievement).Quests.Single();
    }
}
