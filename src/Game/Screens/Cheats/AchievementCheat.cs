namespace Lampway;

/// <summary>A tester's button that unlocks all achievements, for the signed-in player or the device, and opens their list.</summary>
public class AchievementCheat : Component
{
    public void UnlockallAchievement()
    {
        foreach (var achievement in BaseData.Instance.RowsOf<QuestItemData>(LocalDataType.QuestAchievement))
            SocialManager.Instance.Achievements.UnlockAchievement(achievement.Description);
        SocialUtils.OpenAchievements();
    }
}
