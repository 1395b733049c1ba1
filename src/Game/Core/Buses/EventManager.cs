namespace Lampway;

/// <summary>
/// Events that concern the whole game. Listeners are called in the order of subscription. If one fails, the later ones aren't called,
/// and the code that raised the event gets the exception. Events about spending and about battles are in other files of this class.
/// </summary>
/// <remarks>Before you subscribe, unsubscribe: otherwise the listener may be called twice.</remarks>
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
