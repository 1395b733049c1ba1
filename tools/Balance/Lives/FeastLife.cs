namespace Lampway.Balance;

/// <summary>
/// One player at a feast, who comes on most of its days and pays nothing. His ordinary life goes on meanwhile; in the evening he fights on the
/// feast's map, takes all that is free, and saves for its prizes.
/// </summary>
/// <param name="wantsHero">Of prizes that cost the same he wants the hero first, else the outfit.</param>
sealed class FeastLife(FeastRun run, Visitor visitor, string way, int seed, bool wantsHero)
{
    const int MapsADay = 2, FewestDaysAway = 2, MostDaysAway = 3;

    /// <summary>After so many in one evening he has had enough.</summary>
    const int MostDefeats = 2;

    const string Source = "feast";

    static readonly TimeSpan Morning = TimeSpan.FromHours(8), UntilEvening = TimeSpan.FromHours(14), ForABattle = TimeSpan.FromMinutes(15);

    /// <summary>That he dares. A harder victory pays little more, so once he has lost he leaves that to others.</summary>
    DifficultyType _hardest = DifficultyType.HELL;

    int _nextBattle = 5_000;   // far beyond his ordinary ones

    public bool WantsHero => wantsHero;

    /// <summary>Those of the feast.</summary>
    public List<FeastDay> Days { get; } = [];

    public int Earned => Days.Sum(day => day.Earned);

    FeastDay Today => Days[^1];

    SeasonalEventData Record => run.Kind.Record;

    /// <summary>On which he had so many prizes, from 1; null if he never had.</summary>
    public int? DayOf(int prizes)
    {
        var day = Days.FindIndex(day => (prizes -= day.Prizes) <= 0);
        return day < 0 ? null : day + 1;
    }

    public void Play()
    {
        var before = visitor.Map / MapsADay;
        var life = new Life(way, seed, MapsADay) { Birth = run.Opening + Morning - TimeSpan.FromDays(before) };
        for (var day = 0; day < before; day++)
            life.PlayDay(day, DifficultyType.HELL);

        var dice = new Random(seed);
        var away = Enumerable.Range(0, run.Days).OrderBy(_ => dice.Next()).Take(dice.Next(FewestDaysAway, MostDaysAway + 1)).ToList();
        for (var day = 0; day < run.Days; day++)
        {
            Days.Add(new());
            if (away.Contains(day))
                continue;

            life.PlayDay(before + day, DifficultyType.HELL, visitor.Sittings);
            Celebrate(life, TimeSpan.FromDays(before + day) + UntilEvening);
        }
    }

    /// <summary>Until he can't win there any more, or has no more time or patience.</summary>
    void Celebrate(Life life, TimeSpan age)
    {
        for (var goesOn = true; goesOn; age += ForABattle)
        {
            using var trial = life.Start(age, _nextBattle++, out _);
            TakeGifts();
            goesOn = Record.CanReveiveMap() && Today.Battles < visitor.MostBattles && Today.Battles - Today.Victories < MostDefeats;
            if (goesOn)
                Fight(trial);
        }
    }

    void Fight(Trial trial)
    {
        var difficulty = (DifficultyType)Math.Min((int)Record.DifficultyTypeNext, (int)_hardest);
        Note(difficulty.ToString().ToLowerInvariant(), () =>
        {
            trial.Begin(new(run.Kind.Mode, 0), difficulty);
            var outcome = trial.Play();
            Program.PrintFaults([outcome]);
            Today.Add(outcome);
            if (outcome.Stars is null or 0)
                _hardest = (DifficultyType)Math.Max((int)difficulty - 1, 0);
        });
    }

    /// <summary>The feast's records begin the new day, and whatever waits is his.</summary>
    void TakeGifts()
    {
        QuestManager.Instance.CalculateQuests();
        Record.CalculateData();
        foreach (var bundle in run.Kind.Data.Bundles.Where(FreeOffer.IsDue))
            Note("free bundle", () => Take(bundle));
        EventDispatcher.Instance.PostEvent(EventID.OnworldmapActive);
        Note("daily quests", () => Life.Claim(QuestType.NewYearDailyQuest));
        Note("achievements", () => Life.Claim(QuestType.NewYearAchievementQuest));
        do
        {
            Note("pass", ClaimPass);   // one begins only with the feast's hero
        }
        while (BuyWish());
    }

    /// <summary>He watches its video, if it has one.</summary>
    static void Take(ShopItemData bundle)
    {
        var isTaken = false;
        FreeOffer.Take(bundle, _ => isTaken = true);
        new Player(World.Current).StepUntil(() => isTaken, atMost: 60);
    }

    void ClaimPass()
    {
        for (var step = 0; step < Record.Pass.Steps.Count; step++)
            Record.Claim(step, PassTrack.Free);
    }

    /// <summary>A prize, or before that the cheapest thing on each floor that must open first: one trade there opens the next.</summary>
    bool BuyWish()
    {
        var floors = run.Kind.Data.Tiers;
        var prizes = from offer in run.Kind.Data.Prizes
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
        var (income, before) = (Today.Income, Record.Currency);
        earn();
        income[source] = income.GetValueOrDefault(source) + Record.Currency - before;
    }
}

/// <summary>A kind of player.</summary>
/// <param name="Map">Of the campaign: about there he is when the feast begins.</param>
/// <param name="Sittings">How often he comes to his ordinary battles on a day of the feast.</param>
/// <param name="MostBattles">Of the feast's, each evening.</param>
sealed record Visitor(string Name, int Map, int Sittings = Life.SittingsADay, int MostBattles = int.MaxValue);

/// <summary>How a player has spent one day of a feast. Without a battle he was away.</summary>
sealed class FeastDay
{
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
