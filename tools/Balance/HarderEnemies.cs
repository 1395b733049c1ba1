namespace Lampway.Balance;

/// <summary>The enemies of nightmare or hell. Each number is computed from the one on normal, so that changing an enemy there changes it everywhere.</summary>
/// <param name="health">The factor for an enemy's health, by its id.</param>
/// <param name="defence">Added to armour and resistance, if the enemy has any.</param>
/// <param name="gems">The factor for the chance that gems drop.</param>
public sealed class HarderEnemies(string name, Func<int, decimal> health, decimal damage, int defence, decimal exp, int gems)
{
    public static readonly ImmutableArray<HarderEnemies> All =
    [
        new("hard", id => Toughness(id).Nightmare, damage: 1.3m, defence: 5, exp: 1.4m, gems: 2),
        new("challenge", id => Toughness(id).Hell, damage: 1.6m, defence: 10, exp: 1.8m, gems: 3),
    ];

    /// <summary>The name of the table: <c>enemy_hard.csv</c> or <c>enemy_challenge.csv</c>.</summary>
    public string Name => name;

    /// <summary>Returns the value for a column of this table, computed from the enemy's row on normal.</summary>
    public string Due(Row normal, string column)
    {
        decimal? grown = column switch
        {
            "health" => Math.Round(normal.Int(column) * health(normal.Int("id")) / 5) * 5,
            "min_damage" or "max_damage" or "min_ranged_damage" or "max_ranged_damage" => Math.Round(normal.Int(column) * damage),
            "armor" or "resistance" when normal.Int(column) > 1 => normal.Int(column) + defence,
            "exp" => Math.Round(normal.Int(column) * exp),
            "chance_drop" => Math.Min(normal.Int(column) * gems, 100),
            _ => null,
        };
        return grown?.ToString() ?? normal.Text(column);
    }

    /// <summary>Returns the factors for an enemy's health. They are higher for common enemies of maps 1 to 6, and lower for late ones.</summary>
    static (decimal Nightmare, decimal Hell) Toughness(int id) => id switch
    {
        2 or 3 => (1.6m, 2.2m),
        <= 7 => (1.9m, 2.4m),
        8 => (1.9m, 2.6m),
        13 => (1.5m, 1.9m),
        17 => (1.4m, 1.7m),
        (>= 18 and <= 25) or 28 or 30 => (1.25m, 1.6m),
        _ => (1.5m, 2),
    };
}
