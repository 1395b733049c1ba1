namespace Lampway;

/// <summary>The soldiers that a tower has trained, and whether it may train another.</summary>
public class TowerTrainTroopModule<T>(int numberTroop)
{
    /// <summary>The soldiers, in the order of their training. The dead count until their bodies are gone.</summary>
    public List<T> Troops { get; } = [];

    /// <summary>True if the training time since the last soldier has passed, or if there was none yet.</summary>
    public bool IsNewTroopReady { get; set; } = true;

    /// <summary>The share of armour and resistance that hits credited to the soldiers ignore.</summary>
    public float ignore_armor_resistance_percent { get; set; }

    public bool CanTrainTroop => IsNewTroopReady && Troops.Count < numberTroop;

    public void AddTroop(T recruit)
    {
        Troops.Add(recruit);
        IsNewTroopReady = false;
    }
}
