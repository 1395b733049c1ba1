namespace Lampway;

/// <summary>The one way by which anything reaches the profile or leaves it: it changes the record, has it saved, and tells quests and analytics.</summary>
public static partial class RewardUtils
{
    static BaseUser User => BaseUser.Instance;

    /// <param name="isSaveData">False if the caller has the records saved.</param>
    /// <param name="source">For analytics: where it comes from; <paramref name="sourceId"/> is the row, product or quest there.</param>
    /// <param name="isPurchase">It was paid for with money.</param>
    public static void AddData(BaseItem? data, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        new Grant(isSaveData, source, sourceId, isPurchase).Apply(data);

    public static void AddData(RewardItemData data, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        AddData(new BaseItem(data), isSaveData, source, sourceId, isPurchase);

    /// <summary>One after the other. An item that can't be granted is logged, and the others still are.</summary>
    public static void AddData(IEnumerable<BaseItem> data, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        new Grant(isSaveData, source, sourceId, isPurchase).Apply(data);

    [Kept]
    public static void AddData(IEnumerable<RewardItemData> data, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        AddData(data.Select(row => new BaseItem(row)), isSaveData, source, sourceId, isPurchase);

    /// <summary>Takes it whether or not the player has enough: <see cref="Pay"/> and <see cref="Buy"/> ask first.</summary>
    public static void AddSpentData(BaseItem item, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        AddSpentData([item], isSaveData, source, sourceId, isPurchase);

    public static void AddSpentData(IEnumerable<BaseItem> items, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        AddData(items.Select(item => new BaseItem(item.Id, Amounts.Negate(item.Quantity), item.Type)), isSaveData, source, sourceId, isPurchase);

    /// <summary>Takes all of a price and has that saved, or takes nothing if the player lacks any of it.</summary>
    public static bool Pay(IReadOnlyCollection<BaseItem> price, string source, string sourceId = "")
    {
        if (!price.All(cost => User.MoneyData.CheckCanBuyItem(cost)))
            return false;

        AddData(price.Select(cost => new BaseItem(cost.Id, -Math.Abs(cost.Quantity), cost.Type)), isSaveData: true, source, sourceId);
        return true;
    }

    /// <summary>Takes the price and grants the goods, or does neither and tells the buyer why: he lacks the price, or would get nothing for some of it.</summary>
    public static bool Buy(BaseItem price, List<BaseItem> goods, string source, string sourceId = "")
    {
        var grant = new Grant(IsSaveData: true, source, sourceId, IsPurchase: false) { IsSold = true };
        var delivery = grant.Prepare(goods);
        if (delivery.WhyNot is { } whyNot)
        {
            Log.Info($"[Reward] Nothing is bought from '{source}': {whyNot}");
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(whyNot));
            return false;
        }
        if (!User.MoneyData.CheckCanBuyItem(price, isShowNotifyPopup: true))
            return false;

        grant.Apply(new BaseItem(price.Id, -Math.Abs(price.Quantity), price.Type));
        delivery.Give();
        return true;
    }

    /// <summary>Whether the player gains by at least one of them. If not, nothing that can be used only once should be given up for them.</summary>
    public static bool BringsAnything(List<BaseItem> gifts)
    {
        var grant = new Grant(IsSaveData: false, Source: "", SourceId: "", IsPurchase: false);
        return gifts.Exists(grant.IsOfUse);
    }

    /// <summary>What an item is going to do to the profile. Each kind says both at one place, so none can be sold that the buyer doesn't get.</summary>
    /// <param name="WhyNot">The key of the text that tells a buyer why he would pay for nothing; null if he wouldn't.</param>
    /// <param name="Give">Does it, also for one who gains nothing. What can't be done is logged.</param>
    readonly record struct Delivery(string? WhyNot, Action Give);

    /// <summary>The way of items into the profile, on one occasion.</summary>
    sealed partial record Grant(bool IsSaveData, string Source, string SourceId, bool IsPurchase)
    {
        static readonly Delivery Nothing = new(LocalizeKey.POPUP_NOTIFY_NOT_FOR_SALE, () => { });

        readonly HashSet<string> _unique = [];

        /// <summary>The player pays for it, be it with money or with what he has earned.</summary>
        public bool IsSold { get; init; } = IsPurchase;

        static GameAnalytics Analytics => SocialManager.Instance.analytics;

        public void Apply(IEnumerable<BaseItem> items) => items.ToList().ForEach(Apply);

        public void Apply(BaseItem? item)
        {
            if (item == null)
                Log.Error("Reward is null");
            else
                Prepare(item).Give();
        }

        /// <summary>All of them, or nothing for a buyer if he can't have one.</summary>
        public Delivery Prepare(List<BaseItem> items)
        {
            if (items.Count == 0)
                return Nothing;

            var deliveries = items.ConvertAll(Prepare);
            return new(deliveries.Find(it => it.WhyNot != null).WhyNot, () => deliveries.ForEach(it => it.Give()));
        }

        /// <summary>Also what is never sold, but helps a player out.</summary>
        public bool IsOfUse(BaseItem item) => SupportActionOf(item) != null || Prepare(item).WhyNot == null;

        Delivery Prepare(BaseItem item)
        {
            if (item.ItemType == ItemType.None)
                return Nothing;
            if (PrepareAmount(item) is { } amount)
                return amount;

            // A hero or an outfit as a cost must not be granted instead. Stars are a price that has only to be reached.
            if (item.Quantity < 0)
                return IsStar(item.ItemType) ? Nothing : Impossible($"[Reward] {item.ItemType} can't be spent; nothing is taken");
            return PrepareThing(item) ?? PrepareSupport(item) ?? Impossible($"[Reward] type not implement: {item.ItemType}");
        }

        /// <summary>What can be earned and spent. Null for all else.</summary>
        Delivery? PrepareAmount(BaseItem item)
        {
            var money = User.MoneyData;
            var quantity = item.Quantity;
            switch (item.ItemType)
            {
                case ItemType.Ruby:
                    return Sum(() => money.Ruby, () =>
                    {
                        money.Ruby += quantity;
                        Analytics.RemainingRuby();
                    }, money);
                case ItemType.Topaz:
                    return Sum(() => money.Topaz, () =>
                    {
                        money.Topaz += quantity;
                        Analytics.RemainingTopaz();
                    }, money);
                case ItemType.RuneKey:
                    return Sum(() => money.RuneKey, () => money.SetRuneKeyNumber(money.RuneKey + quantity), money);
                case ItemType.Mileage:
                    return Sum(() => money.Mileage, () => money.Mileage += quantity, money);
                case ItemType.Power when User.InfoData.GetItem(item.Id) is { } stock:
                    return Sum(() => stock.Quantity, () => ChangePowerUps(stock, quantity), User.InfoData, User.QuestData);
                case ItemType.Power:
                    return Impossible($"[Reward] There is no power-up {item.Id}; none is given");
                case ItemType.TournamentEnergy:
                    // Only the tournament itself sells it.
                    return new(IsSold || quantity <= 0 ? Nothing.WhyNot : null, () =>
                    {
                        User.TournamentUserData.AddEnergy(quantity);
                        Done(item, FirebaseRDB.Instance.TournamentEnergy);
                    });
                case var type when EnergyUserData.EnergyOf(type) is { } energy:
                    return Sum(() => User.EnergyUserData.GetEnergy(energy), () => User.EnergyUserData.AddEnergy(energy, quantity), User.EnergyUserData);
                case var type when FeastKind.WithCurrency(type) is { Record: var feast }:
                    return Sum(() => feast.Currency, () => feast.Currency = Amounts.Add(feast.Currency, quantity), feast);
                default:
                    return null;
            }

            Delivery Sum(Func<double> balance, Action change, params IChildrenData[] records) => new(quantity > 0 && balance() < Amounts.Most ? null : Nothing.WhyNot, () =>
            {
                change();
                Done(item, balance(), records);
            });
        }

        void ChangePowerUps(PowerItem stock, int quantity)
        {
            stock.Quantity = Amounts.Add(stock.Quantity, quantity);
            if (quantity > 0)
                Tell(() => EventManager.OnBuyItem(stock.Id, quantity));
        }

        /// <summary>For what there is only one of: a second is worth nothing, also within the same purchase.</summary>
        Delivery Once(BaseItem item, bool isHad, Action give, string whyNot = LocalizeKey.POPUP_NOTIFY_ALREADY_OWNED) =>
            new(!_unique.Add(item.GetKeyCheckSame()) || isHad ? whyNot : null, give);

        static Delivery Impossible(string why) => Nothing with { Give = () => Log.Error(why) };

        /// <summary>The item has been dealt with: its records are saved, and analytics hears of it.</summary>
        void Done(BaseItem item, double remaining, params ReadOnlySpan<IChildrenData> records) => Done(item, GetCategoryBranch(item.ItemType), remaining, records);

        void Done(BaseItem item, string branch, double remaining, params ReadOnlySpan<IChildrenData> records)
        {
            Analytics.LogResource(GetAnalyticsCategory(item.ItemType), branch, item.Id, item.Quantity, remaining, Source, SourceId, IsPurchase);
            EventManager.ItemChange(item);
            Save(records);
        }

        /// <summary>The same, without a word to analytics.</summary>
        void Save(params ReadOnlySpan<IChildrenData> records)
        {
            foreach (var record in IsSaveData ? records : [])
                record.AddStackSaveData();
        }

        // A listener that fails must not come between a price and its goods.
        static void Tell(Action raise) => World.Current.Guard(nameof(RewardUtils), raise);
    }
}
