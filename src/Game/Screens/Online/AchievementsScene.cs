namespace Lampway;

/// <summary>All achievements: those that the player has, and what the others require.</summary>
public class AchievementsScene : SceneController
{
    public Text title = null!;
    public BaseContentUI rows = null!;

    public override void OnSet(object? data)
    {
        List<QuestItemData> all = [.. BaseData.Instance.RowsOf<QuestItemData>(LocalDataType.QuestAchievement)];
        title.text = LocalizeUtils.GetFormattedText(LocalizeKey.ACHIEVEMENTS_TITLE, all.Count(AchievementRow.IsReached), all.Count);
        rows.SetData(all);
    }
}

/// <summary>One achievement. Until it is reached, its medal is grey, and the progress is shown if its goal is a number above 1.</summary>
public class AchievementRow : BaseDataUI
{
    public Image medal = null!;
    public Text caption = null!, details = null!, count = null!;

    /// <summary>Shown only if the achievement is reached.</summary>
    public List<Node> reached = [];

    public static bool IsReached(QuestItemData achievement) => SocialManager.Instance.Achievements.IsUnlocked(achievement.Description);

    public override void SetData(object data, int dataIndex)
    {
        base.SetData(data, dataIndex);
        var achievement = (QuestItemData)data;
        var id = achievement.Description;
        var goal = achievement.Counts[0];
        var isReached = IsReached(achievement);
        medal.picture = BaseData.Instance.GetImageFromResources(PathUtils.AchievementIcon(id));
        medal.look = isReached ? Look.Normal : Look.Grey;
        caption.key = LocalizeKey.ACHIEVEMENT_NAME + id;
        details.text = LocalizeUtils.GetFormattedText(LocalizeKey.ACHIEVEMENT_DETAILS + id, goal);
        count.text = isReached || goal == 1 ? "" : $"{QuestManager.Instance.GetAchievementCount(achievement.Id)}/{goal}";
        reached.ForEach(it => it.Active = isReached);
    }
}
