using static Lampway.QUEST_TYPE;
using static Lampway.TARGET_TYPE;

namespace Lampway.Tests;

/// <summary>Tests that every achievement can be reached by playing, and isn't reached in other ways.</summary>
public class AchievementTests : DeedTest
{
    static IEnumerable<string> Ids => from line in Startup.Files.Lines("design/quests/platform_achievements.csv")
                                      let cells = line[0].Split(',')
                                      where int.TryParse(cells[0], out _)
                                      select cells[^1];

    static IAchievements Achievements => SocialManager.Instance.Achievements;

    /// <summary>The achievement must be reached with the last deed that it needs, not earlier.</summary>
    [TestCaseSource(nameof(Ids))]
    public void Each_is_reached_by_playing(string id)
    {
        foreach (var deed in WayTo(QuestOf(id)))
        {
            Assert.That(Achievements.IsUnlocked(id), Is.False);
            deed();
        }
        Assert.That(Achievements.IsUnlocked(id));
    }

    [Test]
    public void Towers_sold_are_counted_anew_in_each_battle()
    {
        static int Sold() => QuestManager.Instance.GetAchievementCount(QuestOf("clearance_sale").Id);
        Begin();
        Sell(2);
        End(isVictory: false);
        Assert.That(Sold(), Is.EqualTo(2));

        Again();
        Assert.That((Sold(), Achievements.GetStep("clearance_sale")), Is.EqualTo((0, 0)));
    }

    [Test]
    public void A_battle_without_heroes_ends_the_row_of_those_from_which_all_came_back()
    {
        Begin(map: 1, HeroType.Lucius);
        End(isVictory: true);
        Assert.That(Row(), Is.EqualTo(1));

        StartGameData.ChooseHeroes([]);
        Again();
        End(isVictory: true);
        Assert.That(Row(), Is.Zero);
    }

    [Test]
    public void A_fallen_hero_ends_the_row_of_battles_with_the_one_in_which_he_fell()
    {
        Begin(map: 1, HeroType.Lucius);
        Controller.UpdateUI(isVictory: false);
        StepUntil(() => Row() == 1);
        Hero.Dead();   // after the result, so it must not count
        End(isVictory: false);
        Assert.That(Row(), Is.EqualTo(1));

        Again();
        Hero.Dead();
        Assert.That(Row(), Is.EqualTo(1));
        End(isVictory: true);
        Assert.That(Row(), Is.Zero);
    }

    [Test]
    public void Testers_reach_none()
    {
        LockScene.Instance.IsTest = true;
        QuestManager.Reset();
        QuestManager.Instance.ReadQuestData();
        User.InfoData.Maps.ForEach(map => map.Star = 9);
        QuestManager.Instance.ReadQuestData();

        Assert.That(Ids.Where(Achievements.IsUnlocked), Is.Empty);
    }

    static void ShowLeague(int league) => EventDispatcher.Instance.PostEvent(Scenes, EventID.LoadCompleteTournament, league);

    static int Row() => QuestManager.Instance.GetAchievementCount(QuestOf("still_standing").Id);

    static QuestItemData QuestOf(string id) => BaseData.Instance.RowsOf<QuestItemData>(LocalDataType.QuestAchievement).Single(it => it.Description == id);

    IEnumerable<Action> WayTo(QuestItemData quest) => (quest.QuestType, quest.TargetType) switch
    {
        (COMPLETE, MAP) => Conquer(quest.Victims[0], DifficultyType.NORMAL),
        (COMPLETE, MAP_NIGHTMARE) => Conquer(quest.Victims[0], DifficultyType.NIGHTMARE),
        (COMPLETE, MAP_CHALLENGE) => Conquer(quest.Victims[0], DifficultyType.HELL),
        (COUNT, WAVE) =>
        [
            () => { Begin(); CallWaves(1); End(isVictory: false); },
            () => { Again(); CallWaves(2); StepUntil(() => Battle.CurrentWave == 3); End(isVictory: true); },
            () => { Again(); CallWaves(2); },
            () => End(isVictory: false),
        ],
        (SELL, TOWER) => [() => { Begin(); Sell(quest.Counts[0] - 1); End(isVictory: true); }, () => { Again(); Sell(quest.Counts[0] - 1); }, () => Sell(1)],
        (SURVIVAL, HERO) => [() => { Begin(map: 1, HeroType.Lucius); End(isVictory: true); }, .. Enumerable.Repeat<Action>(() => { Again(); End(isVictory: false); }, quest.Counts[0] - 1)],
        (COUNT, HERO) => User.InfoData.GetListHero().Skip(1).Select(hero => (Action)(() => RewardUtils.AddData(new BaseItem(hero.Id, 1, ItemType.Hero), isSaveData: true, "test"))),
        (ENHANCE, ANY_RUNE) => Enhance(new RuneItem(RuneType.Life, star: 0), quest.Victims[0]),
        (COUNT, TOURNAMENT_RANK) => [() => ShowLeague(quest.Victims[0] - 1), () => ShowLeague(quest.Victims[0])],
        (UPGRADE, CRYSTAL_MINE) => Enumerable.Repeat(RaiseMine, quest.Counts[0] - 1),
        _ => [],
    };

    IEnumerable<Action> Conquer(int map, DifficultyType difficulty) =>
    [
        () => { Begin(new Battleground(GameMode.CAMPAIGN, map), difficulty); End(isVictory: false); },
        () => { Again(); End(isVictory: true); },
    ];
}
