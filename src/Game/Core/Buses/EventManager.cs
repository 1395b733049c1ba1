namespace Lampway;

/// <summary>
/// Tells what happens to whoever listens, in the order of subscription. The bus catches nothing: a listener that fails ends that
/// raise, and the failure reaches the raiser. What concerns the whole game stands here, what the player does with his things and
/// what happens in a battle in files of their own.
/// </summary>
/// <remarks>Anyone may raise or empty these; a listener takes itself out before it adds itself, so as to be listed once.</remarks>
public static partial class EventManager
{
    static readonly PerWorld<AppListeners> OfApp = new(() => new());

    public static Action? OnLanguageChange { get => App.LanguageChange; set => App.LanguageChange = value; }
    public static Action? OnRestoreData { get => App.RestoreData; set => App.RestoreData = value; }
    public static Action? OnNewDay { get => App.NewDay; set => App.NewDay = value; }
    public static Action? OnUserInfoChange { get => App.UserInfoChange; set => App.UserInfoChange = value; }

    static AppListeners App => OfApp.Value;

    public static void LanguageChange() => Announce("Language changed.", OnLanguageChange);
    public static void RestoreData() => Announce("Restore data.", OnRestoreData);
    public static void NewDay() => Announce("Check new day success.", OnNewDay);

    static void Announce(string what, Action? listeners)
    {
        Log.Warning($"[EventManager] {what}***************");
        listeners?.Invoke();
    }

    sealed class AppListeners
    {
        public Action? LanguageChange, RestoreData, NewDay, UserInfoChange;
    }
}
