namespace Lampway.Balance;

/// <summary>What a simulated player does between battles: takes everything free, and claims the rewards of finished quests.</summary>
sealed class Errands(bool watchesVideos)
{
    const string Source = "life";

    /// <summary>How many gems the player has earned so far, except in the campaign's battles, by source.</summary>
    public Dictionary<string, int> Income { get; } = [];

    static BaseUser User => BaseUser.Instance;

    /// <summary>Empties the crystal mine and claims the season's pass. On a new day, also takes the daily gift, free offers and videos.</summary>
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

    /// <summary>Claims all finished quests. First they count what has changed in the profile, as when the player returns to the world map.</summary>
    public void ClaimQuests()
    {
        EventDispatcher.Instance.PostEvent(EventID.OnworldmapActive);
        foreach (var type in QuestManager.AtHome)
            Note($"{type}", () => Claim(type));
    }

    /// <summary>Claims all finished quests of a type, without watching a video that would double a reward.</summary>
    public static void Claim(QuestType type)
    {
        var list = QuestManager.Instance.GetQuest(type);
        var videos = (LocalAds)Backend.Get<IAdsService>();
        videos.HasVideos = false;
        while (list.Quests.FirstOrDefault(quest => quest.data.CanReceive) is { } quest)   // a claim may complete the next quest
            list.Claim(quest);
        videos.HasVideos = true;
    }

    public static void ClaimPass(IPass pass)
    {
        for (var step = 0; step < pass.Pass.Steps.Count; step++)
            pass.Claim(step, PassTrack.Free);
    }

    /// <summary>Takes all free offers. Those that cost a video are only taken if this player watches videos.</summary>
    public void TakeFree(IEnumerable<ShopItemData> offers)
    {
        foreach (var offer in offers.Where(offer => FreeOffer.IsDue(offer) && (watchesVideos || FreeOffer.VideoFor(offer) == null)))
        {
            var isTaken = false;
            FreeOffer.Take(offer, _ => isTaken = true);
            new Player(World.Current).StepUntil(() => isTaken, atMost: 60);
        }
    }

    /// <summary>Does something, and adds the gems that it earns to the income from that source.</summary>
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
