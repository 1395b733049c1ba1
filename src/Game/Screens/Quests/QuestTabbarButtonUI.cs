namespace Lampway;

/// <summary>The tab of a list of quests: the time until it is renewed, and a badge if something can be claimed.</summary>
public class QuestTabbarButtonUI : Component
{
    public QuestType questType;
    public BadgeUI badgeGo = null!;

    /// <summary>One label for the open tab, and one for the closed one.</summary>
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
