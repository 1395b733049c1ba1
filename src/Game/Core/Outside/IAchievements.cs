namespace Lampway;

/// <summary>The platform's record of what its players have achieved.</summary>
public interface IAchievements
{
    /// <summary>From now on it answers for another player.</summary>
    event Action PlayerChanged;

    /// <summary>The progress on this device is that of who is signed in. Until then, what is achieved counts for the device.</summary>
    /// <param name="keepsProgress">It was played here, and so what the device has achieved is his, too.</param>
    void Follow(bool keepsProgress);

    bool IsUnlocked(string id);

    /// <summary>How far he has come towards one that he lacks.</summary>
    int GetStep(string id);

    /// <summary>He has come so far. That may be less than before: a row of battles ends.</summary>
    void IncrementAchievement(string id, int step);

    void UnlockAchievement(string id);
}
