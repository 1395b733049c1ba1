namespace Lampway;

/// <summary>The platform's record of what its players have achieved.</summary>
public interface IAchievements
{
    /// <summary>From now on it answers for another player.</summary>
    event Action PlayerChanged;

    bool IsUnlocked(string id);

    void UnlockAchievement(string id);
}
