namespace Lampway;

/// <summary>Chooses an advice on tactics after a defeat, from the gold left and the enemies who took most of the player's flames (lives).</summary>
public class DefeatAdvice
{
    /// <summary>`Armoured`: the armour from which on an enemy counts as armoured. `Warded`: the resistance from which on it resists magic.</summary>
    const float Armoured = 35, Warded = 50;

    /// <summary>Enough gold to build two towers.</summary>
    const int Plenty = 250;

    /// <summary>The end of each advice's key, and which enemies the advice is about. An enemy counts for the first one that fits.</summary>
    static readonly ImmutableArray<(string Name, Func<BaseEnemy, bool> Fits)> Causes =
    [
        ("boss", thief => thief.IsBoss),
        ("flyers", thief => thief.IsType(UnitType.FLY)),
        ("riders", thief => thief.maxMoveSpeed >= Constants.MOVE_SPEED_FAST),
        ("armour", thief => thief.maxArmor >= Armoured),
        ("resistance", thief => thief.maxResistance >= Warded),
        ("crowd", _ => true),
    ];

    readonly int[] _flames = new int[Causes.Length];

    public void Note(BaseEnemy thief)
    {
        var cause = 0;
        while (!Causes[cause].Fits(thief))
            cause++;
        _flames[cause] += thief.cost;
    }

    /// <param name="gold">The gold that the player could have spent, but didn't.</param>
    /// <returns>The key of the advice. If much gold was left, or no flame (life) was taken, the advice is to spend gold on towers.</returns>
    public string Choose(int gold) =>
        LocalizeKey.DEFEAT_ADVICE + (gold >= Plenty || _flames.Sum() == 0 ? "" : "_" + Causes[Array.IndexOf(_flames, _flames.Max())].Name);
}
