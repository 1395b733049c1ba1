namespace Lampway.Balance;

/// <summary>What a player does in the evening beside the road, with battles of its own.</summary>
interface IPastime
{
    /// <summary>It is open, and there is something to do.</summary>
    bool IsDue { get; }

    /// <summary>Until he has had enough of it.</summary>
    void Spend(Life life);
}
