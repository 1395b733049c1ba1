namespace Lampway;

/// <summary>Gives the player items, or takes them away: changes and saves the player's records, and tells quests and analytics.</summary>
public static partial class RewardUtils
{
    static BaseUser User => BaseUser.Instance;

    /// <summary>Gives the player an item or, if the quantity is negative, takes something that can be spent.</summary>
    /// <param name="isSaveData">False if the caller saves the records.</param>
    /// <param name="source">What analytics reports as the item's source. <paramref name="sourceId"/> says more, such as the product or quest.</param>
    /// <param name="isPurchase">True if the player has paid for it with money.</param>
    public static void AddData(BaseItem? data, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        new Grant(isSaveData, source, sourceId, isPurchase).Apply(data);

    public static void AddData(RewardItemData data, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        AddData(new BaseItem(data), isSaveData, source, sourceId, isPurchase);

    /// <summary>Grants the items one after the other. If one can't be granted, the others still are.</summary>
    public static void AddData(IEnumerable<BaseItem> data, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        new Grant(isSaveData, source, sourceId, isPurchase).Apply(data);

    [Kept]
    public static void AddData(IEnumerable<RewardItemData> data, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        AddData(data.Select(row => new BaseItem(row)), isSaveData, source, sourceId, isPurchase);

    /// <summary>Takes the item even if the player has too little, so that the balance may fall below 0. <see cref="Pay"/> checks first.</summary>
    public static void AddSpentData(BaseItem item, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        AddSpentData([item], isSaveData, source, sourceId, isPurchase);

    public static void AddSpentData(IEnumerable<BaseItem> items, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        AddData(items.Select(item => new BaseItem(item.Id, Amounts.Negate(item.Quantity), item.Type)), isSaveData, source, sourceId, isPurchase);

    /// <summary>Takes the whole price and saves that. False, and nothing is taken, if the player lacks any of it.</summary>
    public static bool Pay(IReadOnlyCollection<BaseItem> price, string source, string sourceId = "")
    {
        if (!price.All(cost => User.MoneyData.CheckCanBuyItem(cost)))
            return false;

        AddData(price.Select(cost => new BaseItem(cost.Id, -Math.Abs(cost.Quantity), cost.Type)), isSaveData: true, source, sourceId);
        return true;
    }

    /// <summary>Sells the goods for this price. If the player can't pay or has no use for one of them, nothing is sold, and they learn why.</summary>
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

    /// <summary>True if the player can use at least one of the gifts. If not, they should keep what they would give for them, such as a gift code.</summary>
    public static bool BringsAnything(List<BaseItem> gifts)
    {
        var grant = new Grant(IsSaveData: false, Source: "", SourceId: "", IsPurchase: false);
        return gifts.Exists(grant.IsOfUse);
    }

    /// <summary>What granting an item will do. The check and the grant are created together, so that they agree.</summary>
    /// <param name="WhyNot">The text key of the reason to refuse a sale; null if there is none.</param>
    /// <param name="Give">Grants the item, even if that is of no use to the player. If it isn't possible, gives nothing.</param>
    readonly record struct Delivery(string? WhyNot, Action Give);

    /// <summary>Grants or takes items on one occasion, such as a purchase.</summary>
    sealed partial record Grant(bool IsSaveData, string Source, string SourceId, bool IsPurchase)
    {
        static readonly Delivery Nothing = new(LocalizeKey.POPUP_NOTIFY_NOT_FOR_SALE, () => { });

        readonly HashSet<string> _unique = [];

        /// <summary>True if the player buys the items, either for money or through <see cref="RewardUtils.Buy"/>.</summary>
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

        /// <summary>Prepares several items together. If the player can't buy one, perhaps because they own it, they can't buy any.</summary>
        public Delivery Prepare(List<BaseItem> items)
        {
            if (items.Count == 0)
                return Nothing;

            var deliveries = items.ConvertAll(Prepare);
            return new(deliveries.Find(it => it.WhyNot != null).WhyNot, () => deliveries.ForEach(it => it.Give()));
        }

        /// <summary>True if the player gains something by the item. Support items, which help players with problems, always count.</summary>
        public bool IsOfUse(BaseItem item) => SupportActionOf(item) != null || Prepare(item).WhyNot == null;

        Delivery Prepare(BaseItem item)
        {
            if (item.ItemType == ItemType.None)
                return Nothing;
            if (PrepareAmount(item) is { } amount)
                return amount;

            // Heroes and outfits can't be paid with, so a negative quantity must not grant them. Stars as a price only have to be reached, so none are taken.
            if (item.Quantity < 0)
                return IsStar(item.ItemType) ? Nothing : Impossible($"[Reward] {item.ItemType} can't be spent; nothing is taken");
            return PrepareThing(item) ?? PrepareSupport(item) ?? Impossible($"[Reward] type not implement: {item.ItemType}");
        }

        /// <summary>What granting does if the item can be earned and spent, such as gems; null for other items.</summary>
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
                    // This energy is sold only in the tournament itself.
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

        /// <summary>Prepares something of no use to players who have it. Buyers are refused a second one, even within the same purchase.</summary>
        Delivery Once(BaseItem item, bool isHad, Action give, string whyNot = LocalizeKey.POPUP_NOTIFY_ALREADY_OWNED) =>
            new(!_unique.Add(item.GetKeyCheckSame()) || isHad ? whyNot : null, give);

        static Delivery Impossible(string why) => Nothing with { Give = () => Log.Error(why) };

        /// <summary>Tells listeners and analytics that an item was granted or taken. Also saves the records, unless the caller does that.</summary>
        /// <param name="remaining">What analytics reports as the player's new balance.</param>
        void Done(BaseItem item, double remaining, params ReadOnlySpan<IChildrenData> records) => Done(item, GetCategoryBranch(item.ItemType), remaining, records);

        void Done(BaseItem item, string branch, double remaining, params ReadOnlySpan<IChildrenData> records)
        {
            Analytics.LogResource(GetAnalyticsCategory(item.ItemType), branch, item.Id, item.Quantity, remaining, Source, SourceId, IsPurchase);
            EventManager.ItemChange(item);
            Save(records);
        }

        /// <summary>Saves the records, unless the caller does that.</summary>
        void Save(params ReadOnlySpan<IChildrenData> records)
        {
            foreach (var record in IsSaveData ? records : [])
                record.AddStackSaveData();
        }

        // Raises an event. If a listener fails, the player must still get everything.
        static void Tell(Action raise) => World.Current.Guard(nameof(RewardUtils), raise);
    }
}
