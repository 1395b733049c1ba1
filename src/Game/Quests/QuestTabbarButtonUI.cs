namespace Lampway;

/// <summary>The tab of one list of quests: the time until that begins anew, and a dot while something can be claimed there.</summary>
public class QuestTabbarButtonUI : Component
{
    public QuestType questType;
    public BadgeUI badgeGo = null!;

    /// <summary>One for the open tab, and one for the closed.</summary>
    public List<Text> timeRemain = [];

    public QuestList List => QuestManager.Instance.GetQuest(questType);

    /// <summary>Nothing calls the player to a feast that is over.</summary>
    public bool CanReceive => !WaitsForServer && List.Kind.IsOpen() && List.Record.CanReceive();

    /// <summary>Until the server has told its time, nobody knows whether its quests are over.</summary>
    public bool WaitsForServer => List.Kind.NeedsServer && !TimeManager.IsSyncedTimeWithServer;

    public void LoadUI()
    {
        if (badgeGo.IsShown != CanReceive)
            badgeGo.UpdateBadge(CanReceive);
        var time = WaitsForServer ? ""
            : List.Record.GetTimeRemainReset() is >= 0 and var seconds ? TimeManager.FormatByAutoDetect(seconds).Text
            : LocalizeUtils.GetText(LocalizeKey.TIME_UNLIMITED);
        timeRemain.ForEach(label => label.text = time);
    }
}
