namespace Lampway;

/// <summary>The tab of a list of quests: how much time is left for them, and a badge if a reward can be claimed.</summary>
public class QuestTabbarButtonUI : Component
{
    public QuestType questType;
    public BadgeUI badgeGo = null!;

    /// <summary>The labels with the time that is left: one is visible while the tab is open, the other while it isn't.</summary>
    public List<Text> timeRemain = [];

    public QuestList List => QuestManager.Instance.GetQuest(questType);

    public void LoadUI()
    {
        if (badgeGo.IsShown != List.CanReceive)
            badgeGo.UpdateBadge(List.CanReceive);
        var time = List.Record.GetTimeRemainReset() is >= 0 and var seconds ? TimeManager.FormatByAutoDetect(seconds).Text : LocalizeUtils.GetText(LocalizeKey.TIME_UNLIMITED);
        timeRemain.ForEach(label => label.text = time);
    }
}
