namespace Lampway.Balance;

/// <summary>A player's evenings at a feast: fights on its map, takes everything free, and saves for its prizes.</summary>
/// <param name="mostBattles">The most battles in an evening.</param>
/// <param name="wantsHero">Of prizes with the same price, true if the player wants the hero first, false for the outfit.</param>
sealed class FeastVisits(FeastKind kind, bool wantsHero, int mostBattles = int.MaxValue) : IPastime
{
    /// <summary>After so many defeats in an evening, the player stops.</summary>
    const int MostDefeats = 2;

    /// <summary>The campaign map that must be won before the player visits a feast. Until then they are still learning to build.</summary>
    const int MapToWinFirst = 1;

    const string Source = "feast";

    /// <summary>The hardest difficulty that the player tries. Harder victories pay little more, so after a defeat they don't try that one again.</summary>
    DifficultyType _hardest = DifficultyType.HELL;

    /// <summary>The days on which the player visited the feast.</summary>
    public List<FeastDay> Days { get; } = [];

    public bool IsDue => kind.IsOpen && BaseUser.Instance.InfoData.CheckUnlockMap(MapToWinFirst);

    FeastDay Today => Days[^1];

    SeasonalEventData Record => kind.Record;

    /// <summary>Plays until the feast offers no more battles that day, or until the player has fought or lost enough.</summary>
    public void Spend(Life life)
    {
        for (var goesOn = true; goesOn;)
        {
            using var trial = life.Start(out _);
            if (Days is [] || Today.Date != TimeManager.Now.Date)
                Days.Add(new(TimeManager.Now.Date));
            TakeGifts(life.Errands);
            goesOn = Record.CanReveiveMap() && Today.Battles < mostBattles && Today.Battles - Today.Victories < MostDefeats;
            if (goesOn)
                Fight(life, trial);
        }
    }

    void Fight(Life life, Trial trial)
    {
        var difficulty = (DifficultyType)Math.Min((int)Record.DifficultyTypeNext, (int)_hardest);
        Note(difficulty.ToString().ToLowerInvariant(), () =>
        {
            var outcome = life.Fight(trial, new(kind.Mode, 0), difficulty);
            Today.Add(outcome);
            if (outcome.Stars is null or 0)
                _hardest = (DifficultyType)Math.Max((int)difficulty - 1, 0);
        });
    }

    /// <summary>Starts the feast's new day, takes all gifts and rewards that are ready, and buys prizes.</summary>
    void TakeGifts(Errands errands)
    {
        QuestManager.Instance.CalculateQuests();
        Record.CalculateData();
        Note("free bundle", () => errands.TakeFree(kind.Data.Bundles));
        EventDispatcher.Instance.PostEvent(EventID.OnworldmapActive);
        Note("daily quests", () => Errands.Claim(QuestType.NewYearDailyQuest));
        Note("achievements", () => Errands.Claim(QuestType.NewYearAchievementQuest));
        do
        {
            Note("pass", () => Errands.ClaimPass(Record));   // one pass begins only when the feast's hero is owned
        }
        while (BuyWish());
    }

    /// <summary>
    /// Buys a prize in the feast's exchange, whose floors are opened one by one. If the prize's floor is closed, buys the cheapest thing that opens
    /// the next floor. False if nothing was bought.
    /// </summary>
    bool BuyWish()
    {
        var floors = kind.Data.Tiers;
        var prizes = from offer in kind.Data.Prizes
                     where !OfferKind.IsOwned(offer)
                     orderby offer.itemBuyQuantity, IsHero(offer) != wantsHero
                     select offer;
        if (prizes.FirstOrDefault() is not { } prize)
            return false;

        var closed = Enumerable.Range(1, floors.Index().First(floor => floor.Item.items.Contains(prize)).Index).FirstOrDefault(floor => !Record.IsFloorOpen(floor));
        var next = closed == 0 ? prize : floors[closed - 1].items.MinBy(offer => offer.itemBuyQuantity)!;
        if (next.itemBuyQuantity > Record.Currency || !RewardUtils.Buy(next.GetSpentItem(), next.CheckAndGetGiftsConfig(), Source))
            return false;

        new PurchaseLimit(next, Record.MapExchangeData).Take();
        Record.AddStackSaveData();
        Today.Bought.Add(LocalizeUtils.GetItemName(next.gifts[0], isShowQuantity: false));
        Today.Prizes += next == prize ? 1 : 0;
        return true;
    }

    static bool IsHero(ShopItemData offer) => offer.gifts[0].ItemType == ItemType.Hero;

    /// <summary>Does something, and adds what it earns of the feast's currency to the day's income from that source.</summary>
    void Note(string source, Action earn)
    {
        var income = Today.Income;
        var before = Record.Currency;
        earn();
        income[source] = income.GetValueOrDefault(source) + Record.Currency - before;
    }
}

/// <summary>What a player did on one day of a feast.</summary>
sealed class FeastDay(DateTime date)
{
    public DateTime Date => date;

    /// <summary>How much of the feast's currency was earned, by source.</summary>
    public Dictionary<string, int> Income { get; } = [];

    /// <summary>Everything that the player bought: prizes, and things that only open the way to them.</summary>
    public List<string> Bought { get; } = [];

    /// <summary>How many of the things that the player bought are prizes.</summary>
    public int Prizes { get; set; }

    public int Battles { get; private set; }
    public int Victories { get; private set; }
    public float Minutes { get; private set; }

    public int Earned => Income.Values.Sum();

    public void Add(Outcome battle)
    {
        Battles++;
        Victories += battle.Stars > 0 ? 1 : 0;
        Minutes += battle.Seconds / 60;
    }
}
