namespace Lampway;

/// <summary>Those whom a tower has trained, and whether it may train another.</summary>
public class TowerTrainTroopModule<T>(int numberTroop)
{
    /// <summary>In the order of their training. The fallen belong to it while they lie on the field.</summary>
    public List<T> Troops { get; } = [];

    /// <summary>The training time has passed since the last recruit.</summary>
    public bool IsNewTroopReady { get; set; } = true;

    /// <summary>The share of every defence that its recruits ignore.</summary>
    public float ignore_armor_resistance_percent { get; set; }

    public bool CanTrainTroop => IsNewTroopReady && Troops.Count < numberTroop;

    public void AddTroop(T recruit)
    {
        Troops.Add(recruit);
        IsNewTroopReady = false;
    }
}
