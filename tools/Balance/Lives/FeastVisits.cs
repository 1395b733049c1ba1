namespace Lampway.Balance;

/// <summary>The evenings of a feast: the player fights on its map, takes all that is free, and saves for its prizes.</summary>
/// <param name="mostBattles">Each evening.</param>
/// <param name="wantsHero">Of prizes that cost the same he wants the hero first, else the outfit.</param>
sealed class FeastVisits(FeastKind kind, bool wantsHero, int mostBattles = int.MaxValue) : IPastime
{
    /// <summary>After so many in one evening he has had enough.</summary>
    const int MostDefeats = 2;

    /// <summary>Before that he is on his first evening, and has yet to learn to build.</summary>
    const int MapToWinFirst = 1;

    const string Source = "feast";

    /// <summary>That he dares. A harder victory pays little more, so once he has lost he leaves that to others.</summary>
    DifficultyType _hardest = DifficultyType.HELL;

    /// <summary>On which he was there.</summary>
    public List<FeastDay> Days { get; } = [];

    public bool IsDue => kind.IsOpen && BaseUser.Instance.InfoData.CheckUnlockMap(MapToWinFirst);

    FeastDay Today => Days[^1];

    SeasonalEventData Record => kind.Record;

    /// <summary>Until he can't win there any more, or has no more time or patience.</summary>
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

    /// <summary>The feast's records begin the new day, and whatever waits is his.</summary>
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
            Note("pass", () => Errands.ClaimPass(Record));   // one begins only with the feast's hero
        }
        while (BuyWish());
    }

    /// <summary>A prize, or before that the cheapest thing on each floor that must open first: one trade there opens the next.</summary>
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

    /// <summary>How much of the feast's currency that brings.</summary>
    void Note(string source, Action earn)
    {
        var income = Today.Income;
        var before = Record.Currency;
        earn();
        income[source] = income.GetValueOrDefault(source) + Record.Currency - before;
    }
}

/// <summary>How a player has spent one day of a feast.</summary>
sealed class FeastDay(DateTime date)
{
    public DateTime Date => date;

    /// <summary>By where it came from.</summary>
    public Dictionary<string, int> Income { get; } = [];

    /// <summary>What he bought, and of that the prizes: all else only opened the way to them.</summary>
    public List<string> Bought { get; } = [];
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
