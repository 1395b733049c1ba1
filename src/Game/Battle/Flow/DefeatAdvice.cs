namespace Lampway;

/// <summary>Chooses an advice on tactics after a defeat, from the gold that lay unused and the enemies who took most of the player's flames (lives).</summary>
public class DefeatAdvice
{
    /// <summary>`Armoured`: the armour from which on an enemy counts as armoured. `Warded`: the resistance from which on it resists magic.</summary>
    const float Armoured = 35, Warded = 50;

    /// <summary>Enough gold to build two towers.</summary>
    const int Plenty = 250;

    /// <summary>Gold counts as unused if the player has had it for at least this many seconds. What the last kills brought could hardly be spent.</summary>
    const float IdleSeconds = 20;

    /// <summary>What a victory used if it broke no rule of any challenge.</summary>
    static readonly MapDataUse Nothing = new(Barrack: 0, Archer: 0, Golem: 0, Mage: 0, PowerUp: 0, HeroUse: 0, Heart: 1);

    /// <summary>The end of each advice's key, which enemies it is about, and what the player needs to follow it. An enemy counts for the first that fits.</summary>
    static readonly ImmutableArray<(string Name, Func<BaseEnemy, bool> Fits, MapDataUse Needs)> Causes =
    [
        ("boss", thief => thief.IsBoss, Nothing with { PowerUp = 1 }),
        ("flyers", thief => thief.IsType(UnitType.FLY), Nothing),
        ("riders", thief => thief.maxMoveSpeed >= Constants.MOVE_SPEED_FAST, Nothing with { Barrack = 1 }),
        ("armour", thief => thief.maxArmor >= Armoured, Nothing with { Mage = 1 }),
        ("resistance", thief => thief.maxResistance >= Warded, Nothing with { Archer = 1 }),
        ("crowd", _ => true, Nothing with { Barrack = 1 }),
    ];

    readonly int[] _flames = new int[Causes.Length];

    // The least gold in the current stretch of time and in the one before. Together they reach back at least as far as gold must lie unused.
    int _leastGold, _leastGoldBefore;
    float _stretchSeconds;

    int UnusedGold => Math.Min(_leastGold, _leastGoldBefore);

    /// <summary>Called in every tick of the battle.</summary>
    public void Watch(int gold, float seconds)
    {
        _stretchSeconds += seconds;
        if (_stretchSeconds >= IdleSeconds)
            (_stretchSeconds, _leastGoldBefore, _leastGold) = (0, _leastGold, gold);
        _leastGold = Math.Min(_leastGold, gold);
    }

    /// <param name="flames">How many it took. A boss takes no more than are left.</param>
    public void Note(BaseEnemy thief, int flames)
    {
        var cause = 0;
        while (!Causes[cause].Fits(thief))
            cause++;
        _flames[cause] += flames;
    }

    /// <param name="canBuild">True if the player could still build or upgrade a tower, if they had the gold.</param>
    /// <param name="rules">The rules of the challenge; null if there are none. Advice that would break one isn't given.</param>
    /// <returns>
    /// The key of the advice. It is to spend gold on towers if much lay unused, if no flame (life) was taken, or if rules or map forbid what would help.
    /// </returns>
    public string Choose(bool canBuild, ChallengeData? rules)
    {
        var (name, _, needs) = Causes[Array.IndexOf(_flames, _flames.Max())];
        var isUseless = (canBuild && UnusedGold >= Plenty) || _flames.Sum() == 0 || rules?.BrokenBy(needs).Count > 0
            || (needs.Mage > 0 && !GameData.Instance.CheckTowerUnlock((int)TowerType.Mage, level: 0, branch: 0));   // the first maps have no mages
        return LocalizeKey.DEFEAT_ADVICE + (isUseless ? "" : $"_{name}");
    }
}
