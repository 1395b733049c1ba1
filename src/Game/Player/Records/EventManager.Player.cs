namespace Lampway;

// Events about what the player buys, spends and wears. Quests listen during the whole run.
public static partial class EventManager
{
    static readonly PerWorld<PlayerListeners> OfPlayer = new(() => new());

    public delegate void EventQuest1(int id, int quantity);

    [Kept] public static event EventQuest1 BuyHero { add => Own.BuyHero += value; remove => Own.BuyHero -= value; }
    public static event EventQuest1 BuyItem { add => Own.BuyItem += value; remove => Own.BuyItem -= value; }

    // To listen only once, a listener removes itself before it adds itself.
    [Kept] public static Action<int>? OnSpentGold { get => Own.SpentGold; set => Own.SpentGold = value; }
    public static Action<int>? OnSpentGem { get => Own.SpentGem; set => Own.SpentGem = value; }
    public static Action<int>? OnSpentCrystal { get => Own.SpentCrystal; set => Own.SpentCrystal = value; }
    [Kept] public static Action<int>? OnSpentMileage { get => Own.SpentMileage; set => Own.SpentMileage = value; }
    public static Action<int, int, RuneItem>? OnRuneEquip { get => Own.RuneEquip; set => Own.RuneEquip = value; }
    [Kept] public static Action<int>? EventInvestClaim { get => Own.InvestClaim; set => Own.InvestClaim = value; }

    /// <summary>Called when the player has received an item or, with a negative quantity, paid with it.</summary>
    public static Action<BaseItem>? OnItemChange { get => Own.ItemChange; set => Own.ItemChange = value; }

    /// <summary>Called with the name of an achievement that the player has earned.</summary>
    public static Action<string>? OnAchievement { get => Own.Achievement; set => Own.Achievement = value; }

    static PlayerListeners Own => OfPlayer.Value;

    public static void OnBuyHero(int id, int quantity) => Own.BuyHero?.Invoke(id, quantity);
    public static void OnBuyItem(int id, int quantity) => Own.BuyItem?.Invoke(id, quantity);
    [Kept] public static void InvokeSpentGold(int value) => OnSpentGold?.Invoke(value);
    public static void InvokeSpentGem(int value) => OnSpentGem?.Invoke(value);
    public static void InvokeSpentCrystal(int value) => OnSpentCrystal?.Invoke(value);
    public static void InvokeSpentMileage(int value) => OnSpentMileage?.Invoke(value);
    public static void RuneEquip(int heroId, int slotIndex, RuneItem rune) => OnRuneEquip?.Invoke(heroId, slotIndex, rune);
    public static void InvestClaim(int id) => EventInvestClaim?.Invoke(id);
    public static void ItemChange(BaseItem item) => OnItemChange?.Invoke(item);
    public static void Achieve(string achievement) => OnAchievement?.Invoke(achievement);

    sealed class PlayerListeners
    {
        public EventQuest1? BuyHero, BuyItem;
        public Action<int>? SpentGold, SpentGem, SpentCrystal, SpentMileage, InvestClaim;
        public Action<int, int, RuneItem>? RuneEquip;
        public Action<BaseItem>? ItemChange;
        public Action<string>? Achievement;
    }
}
