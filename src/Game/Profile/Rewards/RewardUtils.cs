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

    public static void AddData(IEnumerable<RewardItemData> data, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        AddData(data.Select(row => new BaseItem(row)), isSaveData, source, sourceId, isPurchase);

    /// <summary>Takes it whether or not the player has enough: <see cref="Buy"/> asks first.</summary>
    public static void AddSpentData(BaseItem item, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        AddSpentData([item], isSaveData, source, sourceId, isPurchase);

    public static void AddSpentData(IEnumerable<BaseItem> items, bool isSaveData, string source, string sourceId = "", bool isPurchase = false) =>
        AddData(items.Select(item => new BaseItem(item.Id, Amounts.Negate(item.Quantity), item.Type)), isSaveData, source, sourceId, isPurchase);

    /// <summary>
    /// Takes the price and grants the goods, or does neither: if they hold a hero, outfit or tower that the player has,
    /// as at a second tap, or if he can't pay, which he is told.
    /// </summary>
    public static bool Buy(BaseItem price, List<BaseItem> goods, string source, string sourceId = "")
    {
        if (!goods.TrueForAll(item => DataUtils.CheckCanBuyItem(item, checkChoices: false, key: "")) || !User.MoneyData.CheckCanBuyItem(price, isShowNotifyPopup: true))
            return false;

        AddData([new BaseItem(price.Id, -Math.Abs(price.Quantity), price.Type), .. goods], isSaveData: true, source, sourceId);
        return true;
    }

    /// <summary>The way of items into the profile, on one occasion.</summary>
    sealed partial record Grant(bool IsSaveData, string Source, string SourceId, bool IsPurchase)
    {
        static GameAnalytics Analytics => SocialManager.Instance.analytics;

        public void Apply(IEnumerable<BaseItem> items) => items.ToList().ForEach(Apply);

        public void Apply(BaseItem? item)
        {
            if (item == null)
                Log.Error("Reward is null");
            else if (item.ItemType != ItemType.None && !ChangeAmount(item) && MayBeGiven(item) && !GiveThing(item) && !DoSupportAction(item))
                Log.Error($"[Reward] type not implement: {item.ItemType}");
        }

        /// <summary>What can be earned and spent. False for all else.</summary>
        bool ChangeAmount(BaseItem item)
        {
            var (money, quantity) = (User.MoneyData, item.Quantity);
            switch (item.ItemType)
            {
                case ItemType.Ruby:
                    money.Ruby += quantity;
                    Analytics.LogProperty(AnalyticsConstants.remaining_ruby, (float)money.Ruby);
                    return Done(item, money.Ruby, money);
                case ItemType.Topaz:
                    money.Topaz += quantity;
                    Analytics.LogProperty(AnalyticsConstants.remaining_topaz, (float)money.Topaz);
                    return Done(item, money.Topaz, money);
                case ItemType.RuneKey:
                    money.SetRuneKeyNumber(money.RuneKey + quantity);
                    return Done(item, money.RuneKey, money);
                case ItemType.Mileage:
                    money.Mileage += quantity;
                    return Done(item, money.Mileage, money);
                case ItemType.Power:
                    return ChangePowerUps(item);
                case ItemType.TournamentEnergy:
                    Log.Info("[Tournament] Not implement, code in firebase database");
                    return Done(item, remaining: 0);
                case var type when EnergyUserData.EnergyOf(type) is { } energy:
                    User.EnergyUserData.AddEnergy(energy, quantity);
                    return Done(item, User.EnergyUserData.GetEnergy(energy), User.EnergyUserData);
                case var type when User.EventData.FeastOfCurrency(type) is { } feast:
                    feast.Currency = Amounts.Add(feast.Currency, quantity);
                    return Done(item, feast.Currency, feast);
                default:
                    return false;
            }
        }

        bool ChangePowerUps(BaseItem item)
        {
            if (User.InfoData.GetItem(item.Id) is not { } stock)
                return Refuse($"[Reward] There is no power-up {item.Id}; none is given");

            stock.Quantity = Amounts.Add(stock.Quantity, item.Quantity);
            if (item.Quantity > 0)
                Tell(() => EventManager.OnBuyItem(item.Id, item.Quantity));
            return Done(item, stock.Quantity, User.InfoData, User.QuestData);
        }

        /// <summary>A hero or an outfit as a cost must not be granted instead. Stars are a price that has only to be reached.</summary>
        static bool MayBeGiven(BaseItem item)
        {
            if (item.Quantity < 0 && !IsStar(item.ItemType))
                Log.Error($"[Reward] {item.ItemType} can't be spent; nothing is taken");
            return item.Quantity >= 0;
        }

        /// <summary>The item has been dealt with: its records are saved, and analytics hears of it.</summary>
        bool Done(BaseItem item, double remaining, params ReadOnlySpan<IChildrenData> records) => Done(item, GetCategoryBranch(item.ItemType), remaining, records);

        bool Done(BaseItem item, string branch, double remaining, params ReadOnlySpan<IChildrenData> records)
        {
            Analytics.LogResource(GetAnalyticsCategory(item.ItemType), branch, item.Id, item.Quantity, remaining, Source, SourceId, IsPurchase);
            return Save(records);
        }

        /// <summary>The same, without a word to analytics.</summary>
        bool Save(params ReadOnlySpan<IChildrenData> records)
        {
            foreach (var record in IsSaveData ? records : [])
                record.AddStackSaveData();
            return true;
        }

        /// <summary>The same, for one that changes nothing.</summary>
        static bool Refuse(string why)
        {
            Log.Error(why);
            return true;
        }

        // A listener that fails must not come between a price and its goods.
        static void Tell(Action raise) => World.Current.Guard(nameof(RewardUtils), raise);
    }
}
