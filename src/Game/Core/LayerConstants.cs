namespace Lampway;

/// <summary>The contact layers of a battle. Templates write them in lower case: <c>layer="enemy_only"</c>.</summary>
public static class LayerConstants
{
    public const int DEFAULT = 0, IGNORE_RAYCAST = 2;

    // Bodies
    public const int ENEMY = 8, TOWER = 9, ALLY = 10;

    // Sensors, by whom they notice
    public const int ENEMY_ONLY = 11, TOWER_ONLY = 12, ALLY_ONLY = 13, ALLY_AND_ENEMY = 14;

    /// <summary>Names the layers, and says who sees whom.</summary>
    public static void SetUp(Contacts contacts)
    {
        foreach (var layer in typeof(LayerConstants).GetFields())
            contacts.NameLayer((int)layer.GetRawConstantValue()!, layer.Name.ToLowerInvariant());

        contacts.Sees(ENEMY_ONLY, ENEMY);
        contacts.Sees(TOWER_ONLY, TOWER);
        contacts.Sees(ALLY_ONLY, ALLY);
        contacts.Sees(ALLY_AND_ENEMY, ALLY, ENEMY);
    }
}
