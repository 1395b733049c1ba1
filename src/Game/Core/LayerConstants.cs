namespace Lampway;

/// <summary>The contact layers of a battle. Templates write them in lower case: <c>layer="enemy_only"</c>.</summary>
public static class LayerConstants
{
    public const int DEFAULT = 0;

    // Bodies of units in the open: enemies, towers, and allies, who are heroes and soldiers
    public const int ENEMY = 8, TOWER = 9, ALLY = 10;

    // Bodies under a roof, where shooters can't see them: IGNORE_RAYCAST for enemies, ALLY_INDOORS for heroes and soldiers
    public const int IGNORE_RAYCAST = 2, ALLY_INDOORS = 15;

    // Sensors, named after the bodies that they notice
    public const int ENEMY_ONLY = 11, TOWER_ONLY = 12, ALLY_ONLY = 13, ALLY_AND_ENEMY = 14;

    // Sensors of shooters, which notice nobody under a roof
    public const int ENEMY_OUTDOORS = 16, ALLY_OUTDOORS = 17;

    /// <summary>Names the layers, and sets which sensors notice which bodies.</summary>
    public static void SetUp(Contacts contacts)
    {
        foreach (var layer in typeof(LayerConstants).GetFields())
            contacts.NameLayer((int)layer.GetRawConstantValue()!, layer.Name.ToLowerInvariant());

        contacts.Sees(ENEMY_ONLY, ENEMY, IGNORE_RAYCAST);
        contacts.Sees(TOWER_ONLY, TOWER);
        contacts.Sees(ALLY_ONLY, ALLY, ALLY_INDOORS);
        contacts.Sees(ALLY_AND_ENEMY, ALLY, ENEMY, ALLY_INDOORS, IGNORE_RAYCAST);
        contacts.Sees(ENEMY_OUTDOORS, ENEMY);
        contacts.Sees(ALLY_OUTDOORS, ALLY);
    }

    /// <summary>True if bodies on this layer are enemies, in the open or under a roof.</summary>
    public static bool IsEnemy(int layer) => layer is ENEMY or IGNORE_RAYCAST;
}
