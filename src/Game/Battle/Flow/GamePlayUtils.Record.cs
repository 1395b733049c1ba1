namespace Lampway;

// What a battle changes in the profile.
public static partial class GamePlayUtils
{
    /// <summary>Saves a battle's result in the profile, except the score and gems of a tournament battle.</summary>
    public static void SetData(RewardGamePlayData record)
    {
        if (GameStatic.IsCampaignMode(Mode))
            RecordCampaign(record);
        else if (record.IsVictory && PaysToWin)
            RecordVictory(record);

        if (HeroesKeepWhatTheyLearn())
            record.ListHero.ForEach(RecordHero);

        foreach (var changed in new IData[] { User.InfoData, User.MoneyData, User.AnalyticData, User.GuideData, User.EventData, User.EnergyUserData })
            changed.AddStackSaveData();
        QuestManager.Instance.Save();
    }

    /// <summary>Backs up the profile after a battle of the campaign, but not after the prologue.</summary>
    public static void BackUp(RewardGamePlayData record)
    {
        if (CheckCanAutoSave(Mode) && !StartGameData.IsFirstTutorial())
            User.AutoSaveToCloud($"[Campaign] Auto save when complete map {record.MapId}");
    }

    /// <summary>Saves a battle of the campaign. Gems are kept even after a defeat.</summary>
    static void RecordCampaign(RewardGamePlayData record)
    {
        RewardUtils.AddData(record.CreateGift(multiplier: 1), isSaveData: true, AnalyticsConstants.CAMPAIGN, $"{record.MapId}");
        if (User.InfoData.GetMap(record.MapId) is { } map)
            RecordStars(record, map);
        Analytics.StageEnd(record, Difficulty, StartGameData.World);
    }

    /// <summary>Notes in the result if the map wasn't won at this difficulty before. Saves a victory's stars if they are the map's best.</summary>
    static void RecordStars(RewardGamePlayData record, MapItem map)
    {
        record.IsMapUnlocked = !map.IsPassMap && (record.IsVictory || record.Band == DifficultyType.NORMAL);
        record.IsFisrtNightmareWin = !map.IsPassMapNightmare && record.Band == DifficultyType.NIGHTMARE;
        record.IsFisrtHellWin = !map.IsPassMapChallenge && record.Band == DifficultyType.HELL;

        var best = map.Star;
        if (!record.IsVictory || record.Star <= best)
            return;

        map.Star = record.Star;
        User.MoneyData.UpdateStar();
        EventManager.ItemChange(new BaseItem(0, 1, ItemType.StarNormal + (int)record.Band));
        Analytics.CheckAndSendStageUnlock(record.MapId, StartGameData.World, best, record.Star);
    }

    /// <summary>Saves a victory in the Topaz Mine or at a feast: takes the energy, gives the reward, and may unlock the next difficulty.</summary>
    static void RecordVictory(RewardGamePlayData record)
    {
        var source = Mode.ToString().ToLowerInvariant();
        RewardUtils.AddSpentData(Energy, isSaveData: false, source);
        RewardUtils.AddData(record.CreateGift(multiplier: 1), isSaveData: false, source);
        if (FeastKind.Of(Mode) is { } feast)
        {
            OpenNextDifficulty(feast.Record);
            WorldMapScene.CanShowHalloweenMap.Value |= feast == FeastKind.Halloween;
            WorldMapScene.CanShowChristmasMap.Value |= feast == FeastKind.Christmas;
        }
        else if (record.Star == DataUtils.GetMaxStar(Difficulty))
        {
            OpenNextDepth();
        }
    }

    static void OpenNextDepth()
    {
        var mine = User.Daily.DailyDungeon;
        mine.TopazMineDifficultyUnlocked = Math.Max(mine.TopazMineDifficultyUnlocked, (int)NextDifficulty(Difficulty));
        User.Daily.AddStackSaveData();
    }

    static void OpenNextDifficulty(SeasonalEventData feast)
    {
        if (feast.DifficultyTypeNext < NextDifficulty(Difficulty))
            feast.DifficultyTypeNext = NextDifficulty(Difficulty);
    }

    /// <summary>True if heroes keep the experience from this battle. False on the prologue's map, in trials and at feasts.</summary>
    static bool HeroesKeepWhatTheyLearn()
    {
        if (Mode != GameMode.HERO_TRIAL && FeastKind.Of(Mode) == null)
            return !StartGameData.IsFirstTutorial();

        Log.Warning($"Not save heroes data: {Mode}");
        return false;
    }

    static void RecordHero(HeroItem fought)
    {
        if (User.InfoData.GetHeroItem(fought.Id) is not { } hero)
            return;

        hero.Level = Math.Max(hero.Level, fought.Level);
        hero.Exp = Math.Max(hero.Exp, fought.Exp);
        hero.UpdatePointSkill();
        BaseData.Instance.UpdateCacheHero(hero.Id);
    }
}
