namespace Lampway;

/// <summary>Chooses what to tell whoever has lost, by those who took his flames.</summary>
public class DefeatAdvice
{
    /// <summary>From so much armour and resistance on, arrows and spells do little.</summary>
    const float Armoured = 35, Warded = 50;

    /// <summary>So much gold would have built two towers.</summary>
    const int Plenty = 250;

    /// <summary>The end of each advice's key. An enemy counts for the first that fits him.</summary>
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

    /// <param name="gold">What he could have spent, and didn't.</param>
    /// <returns>The key of its text. Whoever had plenty left is told to spend it.</returns>
    public string Choose(int gold) =>
        LocalizeKey.DEFEAT_ADVICE + (gold >= Plenty || _flames.Sum() == 0 ? "" : "_" + Causes[Array.IndexOf(_flames, _flames.Max())].Name);
}
