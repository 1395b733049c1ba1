namespace Lampway;

// What concerns the whole game. Anyone may raise or empty these; a listener takes itself out before it adds itself, so as to be listed once.
public static partial class EventManager
{
    static readonly PerWorld<AppListeners> OfApp = new(() => new());

    public static Action? OnLanguageChange { get => App.LanguageChange; set => App.LanguageChange = value; }
    public static Action? OnRestoreData { get => App.RestoreData; set => App.RestoreData = value; }
    public static Action? OnNewDay { get => App.NewDay; set => App.NewDay = value; }
    public static Action? OnUserInfoChange { get => App.UserInfoChange; set => App.UserInfoChange = value; }
    [Kept] public static Action<int>? OnSpentGold { get => App.SpentGold; set => App.SpentGold = value; }
    public static Action<int>? OnSpentGem { get => App.SpentGem; set => App.SpentGem = value; }
    public static Action<int>? OnSpentCrystal { get => App.SpentCrystal; set => App.SpentCrystal = value; }
    public static Action<int>? OnSpentMileage { get => App.SpentMileage; set => App.SpentMileage = value; }
    public static Action<int, int, RuneItem>? OnRuneEquip { get => App.RuneEquip; set => App.RuneEquip = value; }
    public static Action<int>? EventInvestClaim { get => App.InvestClaim; set => App.InvestClaim = value; }

    static AppListeners App => OfApp.Value;

    public static void LanguageChange() => Announce("Language changed.", OnLanguageChange);
    public static void RestoreData() => Announce("Restore data.", OnRestoreData);
    public static void NewDay() => Announce("Check new day success.", OnNewDay);
    [Kept] public static void InvokeSpentGold(int value) => OnSpentGold?.Invoke(value);
    public static void InvokeSpentGem(int value) => OnSpentGem?.Invoke(value);
    public static void InvokeSpentCrystal(int value) => OnSpentCrystal?.Invoke(value);
    public static void InvokeSpentMileage(int value) => OnSpentMileage?.Invoke(value);
    public static void RuneEquip(int heroId, int slotIndex, RuneItem rune) => OnRuneEquip?.Invoke(heroId, slotIndex, rune);
    public static void InvestClaim(int id) => EventInvestClaim?.Invoke(id);

    static void Announce(string what, Action? listeners)
    {
        Log.Warning($"[EventManager] {what}***************");
        listeners?.Invoke();
    }

    sealed class AppListeners
    {
        public Action? LanguageChange, RestoreData, NewDay, UserInfoChange;
        public Action<int>? SpentGold, SpentGem, SpentCrystal, SpentMileage, InvestClaim;
        public Action<int, int, RuneItem>? RuneEquip;
    }
}
