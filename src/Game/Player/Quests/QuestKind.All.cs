using static Lampway.QUEST_TYPE;
using static Lampway.TARGET_TYPE;

namespace Lampway;

// The list of all kinds of quests that the game can count.
public sealed partial record QuestKind
{
    public static readonly ImmutableArray<QuestKind> All =
    [
        // Enemies and towers
        new(KILL, ENEMY, "kill_enemy") { Hears = [QuestEvent.EnemyFalls, QuestEvent.BattleEnds], Counts = AtBattlesEnd },
        new(KILL, ENEMY, "kill_enemy_")
        {
            Hears = [QuestEvent.EnemyFalls, QuestEvent.BattleEnds],
            Counts = AtBattlesEnd,
            Values = quest => [LocalizeUtils.GetEnemyName(quest.Victim), quest.Count],
            SaysOnce = true,
            Victims = () => BaseData.Instance.GetNumberFromMap(LocalDataType.EnemyNormal),
        },
        new(KILL_BY, TOWER, "kill_enemy_with_")
        {
            Hears = [QuestEvent.TowerKills],
            Counts = Each,
            SaysWho = true,
            Victims = () => (int)TowerType.Golem + 1,
        },
        new(BUILD, TOWER) { Hears = [QuestEvent.TowerBuilt, QuestEvent.BattleEnds], Counts = CountTowers },
        new(BUILD, MAGE_TOWER, "build_mage_tier3")
        {
            Hears = [QuestEvent.TowerBuilt, QuestEvent.BattleEnds],
            Counts = CountMageTowers,
            Victims = () => BaseData.Instance.GetNumberFromMap(LocalDataType.Mage),
        },
        new(BUILD, MAGE_TOWER) { Hears = [QuestEvent.TowerBuilt, QuestEvent.BattleEnds], Counts = CountMageTowers },
        new(SELL, TOWER) { Hears = [QuestEvent.BattleBegins, QuestEvent.TowerSold], Counts = CountSales },

        // Battles
        new(QUEST_TYPE.PLAY, TARGET_TYPE.PLAY, "play_game") { Hears = [QuestEvent.BattleEnds], Counts = Each },
        new(QUEST_TYPE.PLAY, TOURNAMENT, "play_tournament") { Hears = [QuestEvent.TournamentEnds], Counts = Each, SaysOnce = true },
        new(QUEST_TYPE.PLAY, TRIAL_HERO, "play_trial_hero") { Hears = [QuestEvent.BattleEnds], Counts = (quest, _, _) => quest.currentCount + (IsTrial ? 1 : 0) },
        new(PLAY_VICTORY, TRIAL_HERO) { Hears = [QuestEvent.BattleEnds], Counts = (quest, _, victories) => quest.currentCount + (IsTrial ? victories : 0) },
        .. Victories(MAP, DifficultyType.NORMAL),
        .. Victories(MAP_NIGHTMARE, DifficultyType.NIGHTMARE),
        .. Victories(MAP_CHALLENGE, DifficultyType.HELL),
        new(COMPLETE, MAP_CAMPAIGN_ANY, "complete_campaign_any_map") { Hears = [QuestEvent.MapWon], Counts = Each, SaysOnce = true },
        new(COMPLETE, MAP_CAMPAIGN_ANY, "complete_map_normal")
        {
            Hears = [QuestEvent.MapWon],
            Counts = (quest, _, _) => quest.currentCount + (IsMeant(quest, StartGameData.selectedMapId) ? 1 : 0),
            Values = quest => [quest.Victim],
            Victims = () => Build.LimitNumberMap,
        },
        Conquest(MAP, "complete_map", DifficultyType.NORMAL),
        Conquest(MAP_NIGHTMARE, "complete_map_nirghtmare", DifficultyType.NIGHTMARE),
        Conquest(MAP_CHALLENGE, "complete_map_challenge", DifficultyType.HELL),
        new(COUNT, STARS) { Hears = [QuestEvent.MapWon], Known = _ => User.MoneyData.Star, Most = () => (Build.LimitNumberMap - 1) * ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR },
        new(COUNT, WAVE) { Hears = [QuestEvent.WaveComes, QuestEvent.BattleEnds], Counts = CountEarlyWaves, Most = () => 1 },
        new(SURVIVAL, HERO) { Hears = [QuestEvent.HeroFalls, QuestEvent.BattleEnds], Counts = CountSafeReturns },
        new(COUNT, TOURNAMENT_RANK, "quest_achieve_rank")
        {
            Hears = [QuestEvent.LeagueShown],
            Counts = (quest, _, league) => league >= quest.Victim ? quest.Count : quest.currentCount,
            Values = quest => [LocalizeUtils.GetText(LocalizeKey.TOURNAMENT_RANK + quest.Victim)],
            Victims = () => Leagues,
        },

        // Power-ups and heroes
        new(USE, ITEM, "use_power_item") { Hears = [QuestEvent.PowerUpUsed], Counts = Each, SaysOnce = true },
        new(USE, ITEM, "use_power_item_")
        {
            Hears = [QuestEvent.PowerUpUsed],
            Counts = Each,
            Values = quest => [LocalizeUtils.GetItemName(new BaseItem(quest.Victim, 1, ItemType.Power), isShowQuantity: false), quest.Count],
            Victims = () => BaseData.Instance.GetNumberFromMap(LocalDataType.Item),
        },
        new(BUY, ITEM, "buy_power_item") { Hears = [QuestEvent.PowerUpBought], Counts = Each },
        new(CAST, HERO, "case_ulti_hero") { Hears = [QuestEvent.HeroCasts], Counts = Each },
        new(BUY, HERO, "buy_hero") { Hears = [QuestEvent.QuestBegins, QuestEvent.HeroJoins], Counts = CountRecruits, Most = () => Heroes - 1 },
        new(COUNT, HERO, "owner_hero") { Hears = [QuestEvent.HeroJoins], Known = _ => User.InfoData.GetNumberUnlockedHero(), Most = () => Heroes },
        new(COUNT, ANY_HERO_LEVEL, "have_hero_level")
        {
            Hears = [QuestEvent.HeroLearns],   // levels gained in a battle are counted after it, once the profile has them
            Known = quest => User.InfoData.GetNumberHeroMinimumLevel(quest.Victim),
            Values = quest => [quest.Count, quest.Victim + 1],
            SaysOnce = true,
            Victims = () => Build.LimitMaxLevelHero,
            Most = () => Heroes,
        },

        // Runes
        new(SUMMON, ANY_RUNE, "summon_any_rune") { Hears = [QuestEvent.RunesSummoned], Counts = Sum, SaysOnce = true },
        new(SUMMON, GOLDEN_RUNE, "summon_golden_rune") { Hears = [QuestEvent.GoldenRuneOpened], Counts = Each, SaysOnce = true },
        new(ENHANCE, ANY_RUNE, "enhance_any_rune_not_level") { Hears = [QuestEvent.RuneEnhanced], Counts = Each },
        new(ENHANCE, ANY_RUNE, "enhance_any_rune")
        {
            Hears = [QuestEvent.RuneEnhanced],
            Counts = Each,
            Values = quest => [quest.Victim],
            Victims = () => Build.LimitMaxEnhanceRune + 1,
        },
        new(COMPOSE, ANY_RUNE, "compose_any_rune") { Hears = [QuestEvent.RuneFused], Counts = Each },
        new(COMPOSE, ANY_RUNE, "compose_any_rune_star")
        {
            Hears = [QuestEvent.RuneFused],
            Counts = EachFrom,
            Values = quest => [quest.Victim + 1, quest.Count],
            SaysOnce = true,
            Victims = () => RuneStars,
        },
        new(EQUIP_RUNE, ANY_STARS, "equip_any_rune_for_hero")
        {
            Hears = [QuestEvent.RuneWorn],
            Known = quest => User.Accessories.RuneData.GetMaxNumberRunesAllSetAnyHero(quest.Victim),
            Most = () => ConfigStatics.RUNE_MAX_NUMBER_EQUIP,
        },
        new(EQUIP_RUNE, STARS, "equip_any_rune_for_hero")
        {
            Hears = [QuestEvent.RuneWorn],
            Known = quest => User.Accessories.RuneData.GetMaxNumberRunesAllSetAnyHero(quest.Victim),
            Counts = Each,
        },
        new(EQUIP_RUNE, STARS, "equip_rune_star_any_hero")
        {
            Hears = [QuestEvent.RuneWorn],
            Known = quest => User.Accessories.RuneData.GetMaxNumberRunesAllSetAnyHero(quest.Victim),
            Values = quest => [quest.Count, quest.Victim + 1],
            Victims = () => RuneStars,
            Most = () => ConfigStatics.RUNE_MAX_NUMBER_EQUIP,
        },
        new(EARN, CRYSTAL_SELL_RUNE, "earn_crystal_sell_rune") { Hears = [QuestEvent.CrystalsEarned], Counts = Sum },

        // Upgrades, the mine and money
        new(UPGRADE, STAR_SILVER, "upgrade_star_silver") { Hears = [QuestEvent.SilverStarUsed], Counts = Each, Most = () => Nodes },
        new(UPGRADE, STAR_GOLD, "upgrade_star_gold") { Hears = [QuestEvent.GoldStarUsed], Counts = Each, Most = () => Nodes },
        new(UPGRADE, STAR_PURPLE, "upgrade_star_purple") { Hears = [QuestEvent.PurpleStarUsed], Counts = Each, Most = () => Nodes },
        FullTree(COMPLETE_STAR_SILVER, "quest_complete_upgrade_silver_star", QuestEvent.SilverStarUsed, info => info.CheckCompleteUpgradeSilverStar()),
        FullTree(COMPLETE_STAR_GOLD, "quest_complete_upgrade_gold_star", QuestEvent.GoldStarUsed, info => info.CheckCompleteUpgradeGoldStar()),
        FullTree(COMPLETE_STAR_PURPLE, "quest_complete_upgrade_purple_star", QuestEvent.PurpleStarUsed, info => info.CheckCompleteUpgradePurpleStar()),
        new(UPGRADE, CRYSTAL_MINE, "upgrade_crystal_mine")
        {
            Hears = [QuestEvent.MineRaised],
            Known = _ => User.CrystalMine.level,
            Most = () => BaseData.Instance.GetNumberFromMap(LocalDataType.CrystalMine),
        },
        new(SPENT, GEM, "spent_gem") { Hears = [QuestEvent.GemsSpent], Counts = Sum },
        new(SPENT, CRYSTAL, "spent_crystal") { Hears = [QuestEvent.CrystalsSpent], Counts = Sum },

        // Quests about the lists themselves
        new(COUNT, CHECK_IN, "quest_check_in") { Hears = [QuestEvent.QuestBegins], Counts = Each, Values = NoValues },
        AllOthers(ALL_DAILY_QUEST, QuestEvent.DailyClaimed),
        AllOthers(ALL_WEEKLY_QUEST, QuestEvent.WeeklyClaimed),
        AllOthers(NEW_YEAR_ALL_DAILY_QUEST, QuestEvent.NewYearDailyClaimed),
    ];

    const int Leagues = 8;

    static int Heroes => Build.LimitNumberHero - ConfigStatics.LIST_HERO_ID_SKIP.Count;
    static int RuneStars => Build.LimitMaxStarRune + 1;
    static int Nodes => Enum.GetValues<UpgradeType>().Length * ConfigStatics.UPGRADE_MAX_NUMBER;
    static bool IsTrial => StartGameData.selectedMode == GameMode.HERO_TRIAL;

    /// <summary>Quests for victories on a difficulty, called `target` in tables, whatever the game mode: on any map, and on a certain one.</summary>
    static QuestKind[] Victories(TARGET_TYPE target, DifficultyType difficulty)
    {
        QuestKind anywhere = new(PLAY_VICTORY, target)
        {
            Hears = [QuestEvent.BattleEnds],
            Counts = (quest, _, victories) => quest.currentCount
                + (StartGameData.selectedDifficulty == difficulty && IsMeant(quest, StartGameData.selectedMapId) ? victories : 0),
            SaysOnce = true,
        };
        return [anywhere, anywhere with { Victims = () => Build.LimitNumberMap }];
    }

    /// <summary>Quests to win all stars on a certain map, on that difficulty or a harder one. Platform achievements need only one star.</summary>
    static QuestKind Conquest(TARGET_TYPE target, string text, DifficultyType difficulty)
    {
        const int All = ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR;

        return new(COMPLETE, target, text)
        {
            Hears = [QuestEvent.MapWon],
            Known = quest => IsConquest(quest, User.InfoData.GetMap(quest.Victim)?.Star ?? 0) ? quest.Count : 0,
            Counts = (quest, _, stars) => quest.Victim != StartGameData.selectedMapId || !IsConquest(quest, stars) ? quest.currentCount
                : quest.IsQuestAchievement ? quest.Count
                : quest.currentCount + 1,
            Values = quest => [quest.Victim, All],
            Victims = () => Build.LimitNumberMap,
        };

        bool IsConquest(BaseQuest quest, int stars) => stars > (int)difficulty * All && (quest.IsQuestAchievement || stars % All == 0);
    }

    static QuestKind FullTree(TARGET_TYPE target, string text, QuestEvent what, Func<Info, bool> isFull) => new(COMPLETE, target, text)
    {
        Hears = [what],
        Known = quest => isFull(User.InfoData) ? quest.Count : 0,
        Values = NoValues,
    };

    static object[] NoValues(BaseQuest _) => [];

    static QuestKind AllOthers(TARGET_TYPE target, QuestEvent claimed) => new(COMPLETE, target, "complete_all_quest_bellow") { Hears = [claimed], Counts = Each, Values = NoValues };
}
