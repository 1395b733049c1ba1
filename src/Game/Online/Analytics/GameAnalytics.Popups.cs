namespace Lampway;

// What the player sees and presses on popups.
public partial class GameAnalytics
{
    public void ButtonClick(string category, string name, int id) =>
        Send(service => service.LogEvent("button_click", [new("category", category), new("name", name), new("id", id)]));

    /// <param name="level">The farthest map that he has won.</param>
    public void WinOrLoseLevel(int level, string difficulty, bool isWin) =>
        Send(service => service.LogEvent(isWin ? "event_win_level" : "event_lose_level", [new("level", $"{level}"), new("difficulty", difficulty)]));

    /// <summary>He chose how to go on after a battle.</summary>
    public void LogAction() => LogEvent("action");
}
