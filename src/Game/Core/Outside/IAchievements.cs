namespace Lampway;

/// <summary>The platform's service that stores achievements, for a signed-in player or for the device.</summary>
public interface IAchievements
{
    /// <summary>Called when the service has switched to another player's achievements, or to those reached while signed out.</summary>
    event Action PlayerChanged;

    /// <summary>Makes achievements count for the signed-in player. After a new sign-in, they count for the device until this is called.</summary>
    /// <param name="keepsProgress">
    /// True if the player keeps this device's progress. They then get the achievements reached while signed out; otherwise those are deleted.
    /// </param>
    void Follow(bool keepsProgress);

    bool IsUnlocked(string id);

    /// <summary>The player's count towards an achievement, such as how many towers they have sold.</summary>
    int GetStep(string id);

    /// <summary>Sets the player's count towards an achievement. It may be lower than before.</summary>
    void IncrementAchievement(string id, int step);

    void UnlockAchievement(string id);
}
