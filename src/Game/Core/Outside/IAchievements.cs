namespace Lampway;

/// <summary>The platform's service that stores players' achievements.</summary>
public interface IAchievements
{
    /// <summary>Called when the service has switched to another player's achievements.</summary>
    event Action PlayerChanged;

    /// <summary>From now on, achievements count for the signed-in player. Until then, they count for the device.</summary>
    /// <param name="keepsProgress">True if the local profile was played on this device. The player then gets the device's achievements, too.</param>
    void Follow(bool keepsProgress);

    bool IsUnlocked(string id);

    /// <summary>How far the player has come towards an achievement that they don't have yet.</summary>
    int GetStep(string id);

    /// <summary>Sets how far the player has come. This may be less than before, for example when a series of victories ends.</summary>
    void IncrementAchievement(string id, int step);

    void UnlockAchievement(string id);
}
