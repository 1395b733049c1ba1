namespace Lampway.Balance;

/// <summary>What waits for a player at home: he takes all that is free, and claims the quests that he has happened to finish.</summary>
sealed class Errands(bool watchesVideos)
{
    const string Source = "life";

    /// <summary>The gems of the whole life that didn't come from battles, by where they came from.</summary>
    public Dictionary<string, int> Income { get; } = [];

    static BaseUser User => BaseUser.Instance;

    /// <summary>Crystals, and once a day the gift and the videos of the world map.</summary>
    public void Arrive(bool isNewDay)
    {
        TimeManager.Setup(TimeManager.Now, isSyncSuccess: true);
        User.Daily.RefreshData();
        QuestManager.Instance.CalculateQuests();
        EmptyMine();
        Note("pass", () => ClaimPass(User.OfflineEventData.BattlePassEventData));
        if (!isNewDay)
            return;

        var design = BaseData.Instance;
        var gift = User.Daily.Rollup.day_rollup;
        if (User.Daily.Rollup.Claim(gift))
            Note("gift", () => Grant(design.GetLocalData<DailyGiftLocalData>(LocalDataType.DailyGift, gift)!.Gift()));
        if (watchesVideos)
            Note("videos", () => Grant([.. design.RowsOf<RewardVideoData>(LocalDataType.AdsRewardVideo).SelectMany(video => video.Gifts).Select(item => new BaseItem(item))]));
        User.OfflineEventData.BundleWeekEventData.CalculateData();
        Note("free offers", () => TakeFree([.. design.EventData.GetBundleDaily(), .. design.EventData.GetBundleWeekly(), .. design.EventData.GetBundleMonthly()]));
    }

    /// <summary>Back on the map, where a claim can finish the quest that counts them.</summary>
    public void ClaimQuests()
    {
        EventDispatcher.Instance.PostEvent(EventID.OnworldmapActive);
        foreach (var type in QuestManager.AtHome)
            Note($"{type}", () => Claim(type));
    }

    /// <summary>All that he has finished there, and the last of it without the video that would double it.</summary>
    public static void Claim(QuestType type)
    {
        var list = QuestManager.Instance.GetQuest(type);
        var videos = (LocalAds)Backend.Get<IAdsService>();
        videos.HasVideos = false;
        while (list.Quests.FirstOrDefault(quest => quest.data.CanReceive) is { } quest)   // one that is paid may complete the next
            list.Claim(quest);
        videos.HasVideos = true;
    }

    public static void ClaimPass(IPass pass)
    {
        for (var step = 0; step < pass.Pass.Steps.Count; step++)
            pass.Claim(step, PassTrack.Free);
    }

    /// <summary>Some of them are paid with a video.</summary>
    public void TakeFree(IEnumerable<ShopItemData> offers)
    {
        foreach (var offer in offers.Where(offer => FreeOffer.IsDue(offer) && (watchesVideos || FreeOffer.VideoFor(offer) == null)))
        {
            var isTaken = false;
            FreeOffer.Take(offer, _ => isTaken = true);
            new Player(World.Current).StepUntil(() => isTaken, atMost: 60);
        }
    }

    /// <summary>How many gems that brings.</summary>
    public void Note(string source, Action earn)
    {
        var before = User.MoneyData.Ruby;
        earn();
        Income[source] = Income.GetValueOrDefault(source) + (int)(User.MoneyData.Ruby - before);
    }

    static void EmptyMine()
    {
        var mine = User.CrystalMine;
        mine.CheckUpgradeDone();
        Grant(new BaseItem(0, mine.GetCrystalToCollect(), ItemType.Topaz));
        mine.CollectCrystal();
    }

    static void Grant(params BaseItem[] items) => RewardUtils.AddData(items, isSaveData: true, Source);
}
