namespace Lampway;

/// <summary>The events of the <see cref="EventDispatcher"/>. Behind each stands its payload, if it has one.</summary>
public enum EventID
{
    OnChangeDifficulty = 0,
    OnReloadBagRune = 1,
    OnReloadLimitNumberRune = 2,
    OnReloadNotifyEvent = 3,
    FinishCampaign = 4,                 // RewardGamePlayData
    RewardVideo = 5,                    // RewardVideoType
    RuneEnhance = 6,                    // RuneItem
    HeroLevelUp = 7,                    // HeroItem
    TournamentResult = 8,               // the tournament's GamePlayData
    NextOnlineSecond = 9,
    SummonRune = 10,                    // a list of RuneItem
    ComposeRune = 11,                   // RuneItem
    OnworldmapActive = 12,
    ReloadBadgeWorldmap = 13,
    HeroUnlock = 14,                    // HeroItem
    UpgradeStarGold = 15,               // int: the stars that the upgrade needs
    UpgradeStarSilver = 16,             // int: the stars that the upgrade needs
    UpgradeStarPurple = 17,             // int: the stars that the upgrade needs
    CrystalSellRune = 18,               // int: crystals received
    OpenGoldenRune = 19,                // a list of RuneItem
    UpgradeCrystalMine = 20,            // int: the mine's new level
    OnApplicationPause = 21,            // bool: true when the player leaves the window
    OnReloadTournament = 22,
    OnReceiveWeeklyQuest = 23,          // QuestItem
    OnReceiveDailyQuest = 24,           // QuestItem
    OnReloadQuestNormal = 25,
    LoadCompleteTournament = 26,        // int: the player's league
    SelectTabEvent = 27,
    CompleteGamePlay = 28,
    SelectMapWorldmap = 29,             // WorldmapSelectMapData
    ReloadShop = 30,
    ReloadBundleWeek = 31,
    SpawnCutSceneChangePhase20 = 32,
    SkipChangePhase20 = 33,
    ChangeScene = 34,                   // string: the scene that opens or, after another has closed, the one in front
    OnBurnUnit = 35,                    // BaseUnit
    ReloadHeroScene = 36,
    RefreshHeroItem = 37,               // int: hero id
    RuneEquip = 38,                     // RuneItem
    RuneUnEquip = 39,                   // RuneItem
    HeroChangeSkin = 40,                // int: hero id
    ReloadHalloween = 41,
    OnReloadNewYearQuest = 42,
    OnReceiveNewYearDailyQuest = 43,    // QuestItem
}
