namespace Lampway;

// Events about what the player gains, spends and wears. Unlike most of a battle's events, these keep their listeners for the whole run.
public static partial class EventManager
{
    static readonly PerWorld<PlayerListeners> OfPlayer = new(() => new());

    public delegate void EventQuest1(int id, int quantity);

    [Kept] public static event EventQuest1 BuyHero { add => Own.BuyHero += value; remove => Own.BuyHero -= value; }
    public static event EventQuest1 BuyItem { add => Own.BuyItem += value; remove => Own.BuyItem -= value; }

    [Kept] public static Action<int>? OnSpentGold { get => Own.SpentGold; set => Own.SpentGold = value; }   // never called

    // Called when the player has spent gems, with how many. The next two do the same for crystals and stamps.
    public static Action<int>? OnSpentGem { get => Own.SpentGem; set => Own.SpentGem = value; }
    public static Action<int>? OnSpentCrystal { get => Own.SpentCrystal; set => Own.SpentCrystal = value; }
    [Kept] public static Action<int>? OnSpentMileage { get => Own.SpentMileage; set => Own.SpentMileage = value; }

    public static Action<int, int, RuneItem>? OnRuneEquip { get => Own.RuneEquip; set => Own.RuneEquip = value; }
    [Kept] public static Action<int>? EventInvestClaim { get => Own.InvestClaim; set => Own.InvestClaim = value; }

    /// <summary>Called when the player has received an item or, with a negative quantity, paid with it.</summary>
    public static Action<BaseItem>? OnItemChange { get => Own.ItemChange; set => Own.ItemChange = value; }

    /// <summary>Called when the player has earned an achievement, with its id, such as "first_lamp", so that they are told of it.</summary>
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
