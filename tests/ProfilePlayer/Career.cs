/*
 * Plays a profile forward one day at a time through the game's own data and services, without
 * showing a battle or a screen. PlayUntil lets the host sleep for a day, OpenWorldMap brings the
 * time-dependent data up to date, and the steps of the day follow: income first, then spending.
 * Grant and Buy are the two ways by which most goods reach the player, and Buy does nothing when
 * the price can't be paid. The state is in BaseUser.Instance, so the services must be running
 * before a Career is used; the object itself holds little more than the day.
 */
namespace Lampway.Tests;

/// <summary>
/// Simulates a player who comes every day, wins a battle, and spends what they have on heroes, runes and upgrades. Goods and prices go through the
/// game's services.
/// </summary>
public sealed class Career(BlindHost host)
{
    /// <summary>
    /// MostDays stops a career that can't reach its goal. PayDays divides SeasonDays, so the
    /// monthly purchases in GoShopping also fall on pay days.
    /// </summary>
    const int MostDays = 1000, SeasonDays = 30, PayDays = 3;
    const string Source = "career";

    public int Day { get; private set; }

    /// <summary>
    /// Needs upgrades at their highest level, all challenge stars, and all heroes unlocked and at
    /// the build's level limit. If a limit grows, the career needs more days to get here.
    /// </summary>
    public static bool IsFinished => Enum.GetValues<StarType>().All(kind => Info.GetUpgrades(kind).TrueForAll(tree => tree.Level == ConfigStatics.UPGRADE_MAX_LEVEL))
        && Info.GetChallengeStar() == Info.GetMaxStar() && Info.GetListHero().TrueForAll(hero => hero.IsUnlock && hero.Level == LockScene.Instance.LimitMaxLevelHero);

    static BaseUser User => BaseUser.Instance;
    static Info Info => User.InfoData;
    static ShopData Shop => User.ShopData;
    static BaseData Design => BaseData.Instance;

    /// <summary>Updates what depends on the time: the day, energy, the mine, quests and events. In the game, the screens do this.</summary>
    public static void CatchUp()
    {
        User.Daily.RefreshData();
        User.AnalyticData.CheckAndSetDailyDay();
        User.EnergyUserData.CalculateEnergy();
        User.CrystalMine.CheckUpgradeDone();
        QuestManager.Instance.CalculateQuests();
        User.OfflineEventData.BundleWeekEventData.CalculateData();
        Array.ForEach(User.EventData.Feasts, feast => feast.CalculateData());
    }

    /// <summary>Returns a schedule in which all events run for ever, in that season.</summary>
    public static EventOnlineConfig Schedule(int season) => new()
    {
        eventConfig = DataUtils.GetEnumValues<EventType>().ToDictionary(type => (int)type, _ => new EventOnlineData { seasionId = season, isLive = true, startTime = -1 }),
    };

    /// <summary>
    /// The schedule is set before CatchUp, so that the feasts calculate with the current season.
    /// Days 0 to 29 are season 1, and day 30 begins season 2.
    /// </summary>
    public void OpenWorldMap()
    {
        World.Current.Step(1);
        EventService.Instance.SetData(Schedule(season: 1 + Day / SeasonDays));
        CatchUp();
    }

    public void PlayUntil(Func<bool> isDone)
    {
        // The goal is checked before a day begins, so a goal already met costs no day. Day goes on
        // counting from one call to the next, and MostDays holds for the calls together.
        while (!isDone())
        {
            if (++Day > MostDays)
                throw new InvalidOperationException("The career doesn't end");

            host.Sleep(TimeSpan.FromDays(1));
            OpenWorldMap();
            TakeGifts();
            WorkTheMine();
            WinBattle();
            Celebrate();
            GoShopping();
            SummonRunes();
            TrainHeroes();
            OpenUpgrades();
        }
    }

    static void Grant(params List<BaseItem> items) => RewardUtils.AddData(items, isSaveData: true, Source);

    /// <summary>
    /// Returns false, with nothing spent or given, if the player can't afford the price. Called
    /// without goods it simply takes the price.
    /// </summary>
    static bool Buy(BaseItem price, params List<BaseItem> goods) => User.MoneyData.CheckCanBuyItem(price) && RewardUtils.Buy(price, goods, Source);

    static List<T> Table<T>(LocalDataType type) where T : class => Design.GetAllLocalData<T>(type)!;

    static void TakeGifts()
    {
        // The day is read before Claim and then picks the row of the gift table, so that the gift
        // is the one for the day that was claimed.
        var day = User.Daily.Rollup.day_rollup;
        if (User.Daily.Rollup.Claim(day))
            Grant(Table<DailyGiftLocalData>(LocalDataType.DailyGift)[day].Gift());
        if (Shop.MemebershipData.CanReceive() && Shop.MemebershipData.AddDayClaim(Shop.MemebershipData.currentDay))
            Grant(new BaseItem(0, 10, ItemType.Stamina));

        User.AdsData.CountAdsInDay(AdsPlacementType.DAILY_GIFT);
        User.AdsData.AddStackSaveData();
        User.Daily.Ads.SetNumberRewardVideo(1);
        User.OfflineEventData.BundleWeekEventData.AddNumberPuchased(Design.EventData.GetBundleWeekly()[0].imageId);
        User.OfflineEventData.AddStackSaveData();
    }

    static void WorkTheMine()
    {
        var mine = User.CrystalMine;
        // The crystals must be granted before CollectCrystal, which empties the mine.
        Grant(new BaseItem(0, mine.GetCrystalToCollect(), ItemType.Topaz));
        mine.CollectCrystal();
        // The row at index mine.level is the next level, and at the top there is none. Buy stands
        // last in the condition, so rubies are spent only if no upgrade is running and there is
        // one to start.
        if (Table<CrystalMineData>(LocalDataType.CrystalMine).ElementAtOrDefault(mine.level) is { } next && mine.finishUpgrade == 0 && Buy(new BaseItem(0, next.gemCost, ItemType.Ruby)))
            mine.Upgrade(next);
    }

    static void WinBattle()
    {
        // Takes the first kind of star, in the order of the enum, whose next map still lacks
        // stars. When none is left, the player repeats the normal battle for its goods.
        var easiest = Enum.GetValues<StarType>().Select(Info.CalculateMapIdCanPlay).FirstOrDefault(next => !Info.Maps[next.MapId].HasAllStars(next.DifficultyType));
        var battle = easiest ?? Info.CalculateMapIdCanPlay(StarType.NORMAL);
        // Energy is the price and the battle's loot is the goods. Without enough energy the day
        // passes with no victory and no quest progress.
        if (!Buy(DataUtils.GetEnergyPlayItem(battle.GameMode, battle.DifficultyType)!, new BaseItem(0, 40, ItemType.Ruby), new BaseItem(0, 1, ItemType.RuneKey)))
            return;

        World.Current.Settings.Set(PlayerPrefsConstants.LASTEST_MAP_STARTED, battle.MapId);
        var map = Info.Maps[battle.MapId];
        // Max keeps the stars of a harder victory when an easier battle is repeated.
        map.Star = Math.Max(map.Star, DataUtils.GetMaxStar(battle.DifficultyType));
        Info.AddStackSaveData();
        User.TutorialData.AddFullGroupTutorialFollowId(Math.Min(map.Id, 4));
        User.RefreshData();

        Advance(User.QuestData, User.QuestData.List, LocalDataType.QuestNormal);
        Advance(User.DailyQuestUserData, User.DailyQuestUserData.QuestMap, LocalDataType.QUEST_DAILY);
        Advance(User.WeeklyQuestUserData, User.WeeklyQuestUserData.QuestMap, LocalDataType.QUEST_WEEKLY);
    }

    /// <summary>Finishes the first open quest of a list, and takes its reward.</summary>
    static void Advance(IData record, QuestMap quests, LocalDataType table)
    {
        if (quests.Values.FirstOrDefault(quest => !quest.IsComplete) is not { } quest)
            return;

        // The quest's id picks its row in the design table. Only the first target and the first
        // reward are used, and one call finishes one quest, so a list empties over many days.
        var design = Table<QuestItemData>(table)[quest.Id];
        quest.Count = design.Counts[0];
        quest.Complete = 1;
        quest.Receive = 1;
        record.AddStackSaveData();
        Grant(RewardUtils.CheckGifts(design.GetRawRewards()![0], callback: null, key: ""));
    }

    static void Celebrate()
    {
        foreach (var feast in FeastKind.All)
            Buy(DataUtils.GetEnergyPlayItem(feast.Mode, DifficultyType.NORMAL)!, feast.Data.CampaignRewards[0]);
        Buy(DataUtils.GetEnergyPlayItem(GameMode.DAILY_DUNGEON_TOPAZ, DifficultyType.NORMAL)!, new BaseItem(0, 200, ItemType.Topaz));
    }

    void GoShopping()
    {
        if (Day % PayDays == 0)
        {
            IAPManager.Grant(Table<ShopItemData>(LocalDataType.ShopGem)[Day < SeasonDays ? 0 : ^1]);
            // Before day 30 only the pack with id 0 qualifies, afterwards the last one that can be
            // bought. Last throws if the table has no such pack.
            IAPManager.Grant(Table<ShopItemData>(LocalDataType.ShopCrystal).Last(pack => pack.CanBuyIAP() && (Day >= SeasonDays || pack.Id == 0)));
            // Take(1) gives nothing once all skins are owned, and the rest of the grant goes on.
            Grant([.. Info.GetListSkinNotUnlock().Take(1), new BaseItem(0, 1, ItemType.ChristmasBattlePassPremium)]);
        }
        // True on days 3, 33, 63 and so on.
        if (Day % SeasonDays == PayDays)
        {
            IAPManager.Grant(Table<ShopItemData>(LocalDataType.ShopSubcription)[0]);
            Shop.MemebershipData.Begin();
        }
        if (Day == SeasonDays)
        {
            Shop.GrowthData.OpenGrowthPackage();
            // All heroes still locked are given on this one day, without which IsFinished might
            // wait for them. FindAll makes a list of its own, so unlocking a hero doesn't disturb
            // the loop.
            Info.GetListHero().FindAll(hero => !hero.IsUnlock).ForEach(hero => Grant(new BaseItem(hero.Id, 1, ItemType.Hero)));
        }

        foreach (var offer in MapOffers.All)
            offer.Begin();
        foreach (var offer in Table<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockHero).Concat(Table<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockPurpleTower)))
        {
            if (offer.CanBuyItem(checkNullProduct: false))
                Buy(offer.GetSpentItem(), offer.GetGifts());
        }
    }

    /// <summary>Opens chests, gives the heroes the best runes, sells the worst if the bag is full, and tries to improve a worn one.</summary>
    static void SummonRunes()
    {
        var bag = User.Accessories.RuneData;
        // Each round pays one key, so the loop ends when the keys are gone. The reward is stored
        // in the shop data first because the claim takes it from there.
        while (Buy(new BaseItem(0, 1, ItemType.RuneKey)))
        {
            Shop.OpenRuneReward = RuneUtils.SummonRune(1);
            Shop.ClaimOpenRuneChestReward();
        }

        foreach (var hero in Info.GetListHero().Where(hero => hero.IsUnlock))
        {
            // The pattern fails both for a missing rune set and for a negative slot, which means
            // that none is empty. A hero gets at most one rune a day.
            if (bag.GetHeroRuneCurrentSet(hero.Id)?.GetSlotEmpty() is >= 0 and var slot && bag.GetRunes().MaxBy(rune => rune.Star) is { } best)
                bag.EquipRune(best, hero.Id, slot);
        }

        while (bag.CheckLimitNumber(1) && bag.GetBagRunes().MinBy(rune => rune.Star) is { } worst)
        {
            bag.RemoveRune(worst);
            Grant(new BaseItem(0, 20, ItemType.Topaz));
        }
        // Tries the first worn rune below the limit once a day, so runes are improved one after
        // another rather than together.
        bag.Runes.Find(rune => rune.HasEquip && rune.Level < LockScene.Instance.LimitMaxEnhanceRune)?.Enhance(RandomUtils.GetBool(.7f));
        bag.AddStackSaveData();
    }

    static void TrainHeroes()
    {
        var build = LockScene.Instance;
        foreach (var (place, hero) in Info.GetListHero().Where(hero => hero.IsUnlock).Index())
        {
            // The row at index hero.Level holds the price of the next level. The pattern with var
            // matches null too, so a missing row doesn't stop the purchase but makes the price an
            // empty item.
            if (hero.Level < build.LimitMaxLevelHero && Table<ShopItemData>(LocalDataType.ShopExpHero).ElementAtOrDefault(hero.Level) is var lesson)
                Buy(lesson?.GetSpentItem() ?? new BaseItem(), new BaseItem(hero.Id, hero.Level + 1, ItemType.UpLevelHero));
            // Raises the lowest skill, which keeps a hero's skills close together.
            // UpdatePointSkill must follow to count the points anew.
            if (hero.GetPointSkill() > 0)
                hero.Actives.Concat(hero.Passives).MinBy(skill => skill.level)!.level++;
            hero.UpdatePointSkill();
            // Later heroes replace earlier ones in the three slots: with five heroes, places 3, 4
            // and 2 end up in slots 0, 1 and 2.
            User.SettingData.SetSlotHeroId(GameMode.CAMPAIGN, (SlotType)(place % 3), hero.Id);
        }
        Info.AddStackSaveData();
        User.SettingData.AddStackSaveData();
    }

    static void OpenUpgrades()
    {
        // The query is lazy, so CanOpen is asked just before each purchase and sees what the
        // earlier ones have spent and opened.
        foreach (var node in Enum.GetValues<StarType>().SelectMany(Info.GetNodes).Where(node => node.CanOpen))
            node.TryBuy();
    }
}
