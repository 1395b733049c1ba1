namespace Lampway;

/// <summary>Chooses the advice after a defeat, depending on which enemies took the flames.</summary>
public class DefeatAdvice
{
    /// <summary>With this much armour or resistance, arrows or spells do little damage.</summary>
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
    /// <returns>The key of the advice. If much gold was left, the advice is to spend it.</returns>
    public string Choose(int gold) =>
        LocalizeKey.DEFEAT_ADVICE + (gold >= Plenty || _flames.Sum() == 0 ? "" : "_" + Causes[Array.IndexOf(_flames, _flames.Max())].Name);
}
