namespace Lampway;

/// <summary>How a battle ended; the world map is opened with it.</summary>
public class RewardGamePlayData
{
    public bool IsVictory, IsMapUnlocked;
    public int Star, MapId;
}
