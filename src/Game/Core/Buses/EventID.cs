namespace Lampway;

/// <summary>The events of the <see cref="EventDispatcher"/>. Behind each stands its payload, if it has one.</summary>
public enum EventID
{
    OnChangeDifficulty = 0,
    OnReloadBagRune = 1,
    OnReloadLimitNumberRune = 2,
    OnReloadNotifyEvent = 3,
    FinishCampaign = 4,                 // RewardGamePlayData: the result of a campaign battle, won or lost
    RewardVideo = 5,                    // RewardVideoType: the video for which the player just got a reward
    RuneEnhance = 6,                    // RuneItem: the rune that the player has tried to enhance
    HeroLevelUp = 7,                    // HeroItem: the hero who has gained a level
    TournamentResult = 8,               // GamePlayData: the result of one tournament battle
    NextOnlineSecond = 9,
    SummonRune = 10,                    // a list of RuneItem: those from a rune chest
    ComposeRune = 11,                   // RuneItem: the result of fusing three runes
    OnworldmapActive = 12,
    ReloadBadgeWorldmap = 13,
    HeroUnlock = 14,                    // HeroItem: the player's new hero
    UpgradeStarGold = 15,               // posted when the player has bought an upgrade that gold stars open; nobody reads the payload, an int
    UpgradeStarSilver = 16,             // posted when the player has bought an upgrade that silver stars open; nobody reads the payload, an int
    UpgradeStarPurple = 17,             // posted when the player has bought an upgrade that purple stars open; nobody reads the payload, an int
    CrystalSellRune = 18,               // int: crystals received
    OpenGoldenRune = 19,                // a list of RuneItem: those from a chest with several runes
    UpgradeCrystalMine = 20,            // int: the mine's new level
    OnApplicationPause = 21,            // bool: true when the player leaves the window
    OnReloadTournament = 22,
    OnReceiveWeeklyQuest = 23,          // QuestItem: a weekly quest whose reward was claimed
    OnReceiveDailyQuest = 24,           // QuestItem: a daily quest whose reward was claimed
    OnReloadQuestNormal = 25,           // QuestItem: the quest whose reward was claimed; null if one was completed
    LoadCompleteTournament = 26,        // int: the player's league, when the tournament's screen has loaded
    SelectTabEvent = 27,                // EventType: the event whose tab should open
    CompleteGamePlay = 28,
    SelectMapWorldmap = 29,             // WorldmapSelectMapData: the battle for which the world map should open the choice of heroes
    ReloadShop = 30,
    ReloadBundleWeek = 31,
    SpawnCutSceneChangePhase20 = 32,
    SkipChangePhase20 = 33,
    ChangeScene = 34,                   // string: the scene that opens or, after another has closed, the one in front
    OnBurnUnit = 35,                    // BaseUnit: the unit that has caught fire
    ReloadHeroScene = 36,
    RefreshHeroItem = 37,               // int: id of a hero whose level, skills or runes may have changed
    RuneEquip = 38,                     // RuneItem: the rune that a hero has put on
    RuneUnEquip = 39,                   // RuneItem: the rune that was taken off a hero
    HeroChangeSkin = 40,                // int: hero id
    ReloadHalloween = 41,
    OnReloadNewYearQuest = 42,          // QuestItem: the quest whose reward was claimed; null if one was completed
    OnReceiveNewYearDailyQuest = 43,    // QuestItem: a daily quest of the New Year feast whose reward was claimed
}
