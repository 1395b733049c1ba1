namespace Lampway.Tests;

/// <summary>Tests what a battle's result changes in the profile.</summary>
public class BattleRecordTests : GameTest
{
    static BaseUser User => BaseUser.Instance;

    [SetUp]
    public void LoadProfile() => StartServices();

    [TestCase(0, 2, true, 2, "map")]
    [TestCase(2, 3, true, 3, "")]
    [TestCase(3, 1, true, 3, "")]
    [TestCase(0, 1, false, 0, "map")]
    [TestCase(3, 5, true, 5, "nightmare")]
    [TestCase(5, 6, true, 6, "")]
    [TestCase(6, 7, true, 7, "hell")]
    public void Gems_are_always_kept_and_stars_only_if_a_victory_beats_the_best(int best, int star, bool isVictory, int kept, string firstWin)
    {
        User.InfoData.Maps[1].Star = best;
        User.InfoData.AddStackSaveData();
        var gems = User.MoneyData.Ruby;
        var difficulty = (DifficultyType)((star - 1) / 3);

        var record = Record(GameMode.CAMPAIGN, difficulty, map: 1, star, isVictory);

        Assert.That(record.IsMapUnlocked, Is.EqualTo(firstWin == "map"));
        Assert.That(record.IsFisrtNightmareWin, Is.EqualTo(firstWin == "nightmare"));
        Assert.That(record.IsFisrtHellWin, Is.EqualTo(firstWin == "hell"));
        if (kept > best)
            Assert.That(User.MoneyData.Star + User.MoneyData.NightmareStar + User.MoneyData.HellStar, Is.EqualTo(kept));
        Restart();
        StartServices();
        Assert.That((User.InfoData.Maps[1].Star, User.MoneyData.Ruby), Is.EqualTo((kept, gems + 7)));
    }

    [TestCase(GameMode.CAMPAIGN, 1, 3)]
    [TestCase(GameMode.CAMPAIGN, 0, 1)]
    [TestCase(GameMode.TOURNAMENT, 30, 3)]
    [TestCase(GameMode.HERO_TRIAL, 30, 1)]
    public void A_hero_keeps_his_new_level_even_in_defeat_unless_he_was_only_lent(GameMode mode, int map, int level)
    {
        var lucius = User.InfoData.GetHeroItem((int)HeroType.Lucius)!;
        Assert.That(lucius.GetPointSkill(), Is.Zero);

        Record(mode, DifficultyType.NORMAL, map, star: 1, isVictory: false);

        Assert.That((lucius.Level, lucius.GetPointSkill()), Is.EqualTo((level, level - 1)));
    }

    [TestCase(2, true, 0)]
    [TestCase(3, true, 1)]
    [TestCase(3, false, 0)]
    public void The_mine_takes_its_ticket_for_a_victory_and_opens_deeper_for_three_stars(int star, bool isVictory, int deepest)
    {
        var tickets = Fill(EnergyType.DAILY_DUNGEON_TOPAZ);
        var crystals = User.MoneyData.Topaz;

        Record(GameMode.DAILY_DUNGEON_TOPAZ, DifficultyType.NORMAL, map: 0, star, isVictory);

        Assert.That(User.EnergyUserData.GetEnergy(EnergyType.DAILY_DUNGEON_TOPAZ), isVictory ? Is.LessThan(tickets) : Is.EqualTo(tickets));
        Assert.That(User.MoneyData.Topaz, isVictory ? Is.GreaterThan(crystals) : Is.EqualTo(crystals));
        Restart();
        StartServices();
        Assert.That(User.Daily.DailyDungeon.TopazMineDifficultyUnlocked, Is.EqualTo(deepest));
    }

    [TestCase(GameMode.HALLOWEEN, 0)]
    [TestCase(GameMode.CHRISTMAS, 1)]
    [TestCase(GameMode.NEWYEAR, 2)]
    public void A_feast_pays_and_charges_only_for_a_victory_and_never_closes_a_difficulty_again(GameMode mode, int place)
    {
        var feast = User.EventData.Feasts[place];
        var energy = Fill(feast.Kind.Energy);
        EventService.Instance.SetData(new() { eventConfig = { [(int)feast.Kind.Event] = new() { isLive = true, startTime = -1 } } });

        Record(mode, DifficultyType.NIGHTMARE, map: 0, star: 4, isVictory: false);
        Assert.That((feast.Currency, feast.DifficultyTypeNext), Is.EqualTo((0, DifficultyType.NORMAL)));

        Record(mode, DifficultyType.NIGHTMARE, map: 0, star: 4, isVictory: true);
        Record(mode, DifficultyType.NORMAL, map: 0, star: 1, isVictory: true);
        Assert.That(User.EnergyUserData.GetEnergy(feast.Kind.Energy), Is.EqualTo(energy - 2));
        Assert.That(feast.Currency, Is.Positive);
        Assert.That(feast.DifficultyTypeNext, Is.EqualTo(DifficultyType.HELL));
        Assert.That(User.InfoData.GetLevelHero(HeroType.Lucius), Is.EqualTo(1), "What a hero learns in a feast's battle shouldn't last");
    }

    [Test]
    public void Each_broken_rule_of_a_challenge_costs_a_star()
    {
        var rules = BaseData.Instance.RowsOf<ChallengeData>(LocalDataType.ChallengeMode).First(it => it.Conditions.Count == 3);
        StartGameData.SetData(GameMode.CHALLENGE, DifficultyType.HELL, rules.MapId);
        MapDataUse nothing = new(0, 0, 0, 0, 0, 0, Heart: 1), everything = new(99, 99, 99, 99, 99, 99, Heart: 1);

        Assert.That(GameController.GetChallengeStar(isVictory: true, nothing), Is.EqualTo(9));
        Assert.That(GameController.GetChallengeStar(isVictory: true, everything), Is.EqualTo(7), "Two of three rules should be broken: the third only asks for a victory");
        Assert.That(GameController.GetChallengeStar(isVictory: false, nothing), Is.Zero);
    }

    static int Fill(EnergyType energy)
    {
        User.EnergyUserData.AddEnergy(energy, 5);
        return User.EnergyUserData.GetEnergy(energy);
    }

    static RewardGamePlayData Record(GameMode mode, DifficultyType difficulty, int map, int star, bool isVictory)
    {
        StartGameData.SetData(mode, difficulty, map);
        RewardGamePlayData record = new() { MapId = map, Star = star, IsVictory = isVictory, Gem = 7, ListHero = [new() { Level = 3, Exp = 200 }] };
        GamePlayUtils.SetData(record);
        return record;
    }
}
