namespace Lampway.Balance;

/// <summary>Something that a simulated player does in the evening besides the campaign, with battles of its own.</summary>
interface IPastime
{
    /// <summary>True if the player can do this tonight.</summary>
    bool IsDue { get; }

    /// <summary>Plays until the player has had enough for the evening.</summary>
    void Spend(Life life);
}
