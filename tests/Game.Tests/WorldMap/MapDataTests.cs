namespace Lampway.Tests;

public class MapDataTests : DesignTest
{
    [TestCase("BARRACK,2", 2, 9, 9, 9, 9, ExpectedResult = true)]
    [TestCase("BARRACK,2", 3, 0, 0, 0, 0, ExpectedResult = false)]
    [TestCase("ARCHER,0", 0, 1, 0, 0, 0, ExpectedResult = false)]
    [TestCase("GOLEM,0", 9, 9, 0, 9, 9, ExpectedResult = true)]
    [TestCase("MAGE,0", 0, 0, 0, 1, 0, ExpectedResult = false)]
    [TestCase("HEART,15", 0, 0, 0, 0, 15, ExpectedResult = true)]
    [TestCase("HEART,15", 0, 0, 0, 0, 14, ExpectedResult = false)]
    [TestCase("POWER_UP,4", 0, 0, 0, 0, 0, ExpectedResult = false)]
    [TestCase("HERO_USE,3", 0, 0, 0, 0, 0, ExpectedResult = true)]
    [TestCase("ONLY_MAGE,0", 0, 0, 0, 7, 0, ExpectedResult = true)]
    [TestCase("ONLY_MAGE,9", 1, 0, 0, 7, 0, ExpectedResult = false)]
    [TestCase("ONLY_GOLEM,0", 0, 0, 4, 0, 0, ExpectedResult = true)]
    [TestCase("NONE,0", 9, 9, 9, 9, 0, ExpectedResult = true)]
    public bool A_rule_judges_what_was_used(string rule, int barracks, int archers, int golems, int mages, int heart) =>
        new ChallengeCondition(Rows("condition_type,condition_value", rule)[0]).IsPass(new(barracks, archers, golems, mages, PowerUp: 5, HeroUse: 3, heart));

    [Test]
    public void The_rules_of_a_map_are_gathered_wherever_they_stand()
    {
        var loader = new Node("loader").Add<ChallengeDataLoader>();
        loader.challengeTextAsset = File("map_id,condition_type", "4,HEART", "4,MAGE", "2,GOLEM", "4,POWER_UP");

        loader.LoadData();

        var maps = Data.GetAllLocalData<ChallengeData>(LocalDataType.ChallengeMode)!;
        Assert.That(maps.Select(map => $"{map.MapId}: {string.Join(' ', map.Conditions.Select(it => it.ConditionType))}"),
            Is.EqualTo(["4: HEART MAGE POWER_UP", "2: GOLEM"]));
    }

    [TestCase(7, DifficultyType.HELL, ExpectedResult = 5)]
    [TestCase(7, DifficultyType.NIGHTMARE, ExpectedResult = 0)]
    [TestCase(8, DifficultyType.HELL, ExpectedResult = 0)]
    public int A_side_gate_follows_the_first_row_of_its_map_and_difficulty(int map, DifficultyType difficulty)
    {
        var gates = File("map_id,difficulty_type,wave_trigger", "7,NORMAL,3", "7,HELL,5", "7,HELL,9");
        Data.SetLocalData(CSVReader.ReadAndParseData(gates, row => new SideGateLocalData(row)), LocalDataType.SIDE_GATE_DATA);

        return Data.GetWaveTriggerSideGate(map, difficulty);
    }

    [TestCase(0, ExpectedResult = 5)]
    [TestCase(3, ExpectedResult = 2)]
    [TestCase(-1, ExpectedResult = 2)]
    public int Outside_its_list_a_video_multiplies_by_the_last_factor(int videos) =>
        new GamePlayScriptableObject { numberMultiplierReward = [5, 3, 2] }.GetNumberMultiplierReward(videos);

    [TestCase(GameMode.CHALLENGE, DifficultyType.HELL, ExpectedResult = "13 CampaignEnergy")]
    [TestCase(GameMode.CAMPAIGN, DifficultyType.None, ExpectedResult = "0 CampaignEnergy")]
    [TestCase(GameMode.DAILY_DUNGEON_TOPAZ, DifficultyType.NIGHTMARE, ExpectedResult = "22 DailyDungeonTopazEnergy")]
    [TestCase(GameMode.CHRISTMAS, DifficultyType.HELL, ExpectedResult = "1 ChristmasEnergy")]
    public string A_battle_costs_the_energy_of_its_mode(GameMode mode, DifficultyType difficulty)
    {
        const string Columns = "energy_init,max_energy,energy_increase,time_increase,energy_play_normal,energy_play_nightmare,energy_play_challenge";
        Data.SetLocalData([new EnergyCampaignLocalData(Rows(Columns, "1,1,1,1,11,12,13")[0])], LocalDataType.CONFIG_CAMPAIGN_ENERGY);
        Data.SetLocalData([new EnergyCampaignLocalData(Rows(Columns, "1,1,1,1,21,22,23")[0])], LocalDataType.CONFIG_DAILY_DUNGEON_TOPAZ_ENERGY);

        var cost = DataUtils.GetEnergyPlayItem(mode, difficulty)!;
        return $"{cost.Quantity} {cost.ItemType}";
    }

    [Test]
    public void A_trial_has_no_energy()
    {
        Assert.That(DataUtils.GetEnergyPlayItem(GameMode.HERO_TRIAL, DifficultyType.NORMAL), Is.Null);
        ExpectReport("[GamePlay] Not implement: HERO_TRIAL");
    }

    [Test]
    public void The_stars_of_a_map_count_on_through_its_real_difficulties() =>
        Assert.That(DataUtils.GetEnumValues<DifficultyType>().Select(DataUtils.GetMaxStar), Is.EqualTo([3, 6, 9]));

    [TestCase(true, true, ExpectedResult = 0)]
    [TestCase(false, true, ExpectedResult = 1)]
    [TestCase(true, false, ExpectedResult = 2)]
    public int A_battle_that_was_left_counts_as_neither_won_nor_lost(bool victory, bool finished) => DataUtils.GetStateAnalytics(victory, finished);
}
