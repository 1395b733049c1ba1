namespace Lampway;

/// <summary>A kind of rune: its bonuses, its set bonuses, and the prices for improving it. Stars and levels count from 0.</summary>
public abstract class RuneItemData : BaseItemData
{
    public readonly float upgradeChance;   // how much each level raises a rune's bonus, as a fraction of the bonus at the level before
    [Kept] public readonly float NumberBonus;     // how many runes the first set bonus needs; not used
    public readonly bool IsRatio;          // true if a rune's bonus is a fraction, not an amount
    public readonly bool IsApplyBase;      // unless this and IsRatio are true, a rune's bonus doesn't depend on the hero's own stat

    /// <summary>The stats that two, three and four runes of this kind improve, and how. The amounts come from the table.</summary>
    public readonly IReadOnlyList<RuneGain> SetGains;

    public IReadOnlyList<RunePrice> price = [];               // by star: the prices of fusing to it, taking off and selling; the same for all kinds
    public IReadOnlyList<RuneEnhanceItemData> enhance = [];   // prices and chances of enhancing: entry 1 is for reaching level 1; equal for all kinds

    readonly RuneGain _gain;
    readonly List<float> _values;   // the bonus of one rune of level 0, by star
    readonly List<SetRuneData> _sets;
    readonly float _shownSetBonus;

    /// <param name="prefix">The beginning of the names of the columns with the values, one for each star.</param>
    /// <param name="gain">What one rune improves, and how. If IsRatio or IsApplyBase is false, the hero's own stat doesn't matter.</param>
    protected RuneItemData(Row row, string prefix, bool inPercent, RuneGain gain, RuneGain[] sets) : base(row)
    {
        MyName = LocalizeUtils.GetRuneName(Id);
        upgradeChance = row.Percent("upgrade_chance", or: 0);
        NumberBonus = row.Float("number_bonus", or: 0);
        IsRatio = row.Int("is_ratio", or: 0) > 0;
        IsApplyBase = row.Int("is_apply_base", or: 0) > 0;
        SetGains = sets;

        var columns = Enumerable.Range(0, LockScene.Instance.LimitMaxStarRune + 1).Select(star => prefix + star).Where(row.Table.Has);
        _gain = IsRatio && IsApplyBase ? gain : RuneGain.Plus(gain.Stat);
        _values = [.. columns.Select(column => inPercent ? row.Percent(column) : row.Float(column))];
        _sets = [new(row, setLevel: 2), new(row, setLevel: 3), new(row, setLevel: 4)];
        _shownSetBonus = IsSeconds(gain.Stat) ? row.Float("respawn_time_bonus_change", or: 0) : row.Percent("bonus_chance", or: 0);
    }

    [Kept] public RuneType RuneType => (RuneType)Id;

    public float GetValueFromLevel(float valueStar, int level) => valueStar * MathF.Pow(1 + upgradeChance, level);

    // The bonuses for the hero

    /// <summary>Adds the bonus of one rune to the bonuses from all the hero's runes.</summary>
    public virtual void Equip(BaseHeroCacheData baseStats, BaseHeroCacheData runeStats, RuneItem rune) =>
        _gain.Add(GetValueFromLevel(_values[rune.Star], rune.Level), baseStats, runeStats);

    /// <summary>Adds the bonuses for several worn runes of this kind: the first at level 1 (two runes), all three at level 3 (four or more).</summary>
    public void AddSetBonus(BaseHeroCacheData baseStats, BaseHeroCacheData runeStats, int levelSetRune)
    {
        foreach (var (gain, set) in SetGains.Zip(_sets).Take(levelSetRune))
            gain.Add(set.value, baseStats, runeStats);
    }

    // What the screens show

    public virtual List<StatValueItem> GetBonus(int star, int level) => [new(GetValueFromLevel(_values[star], level), IsRatio, _gain.Stat)];

    [Kept] public List<StatValueItem> GetBonusSet() => [new(_shownSetBonus, !IsSeconds(_gain.Stat), _gain.Stat)];

    [Kept] public IReadOnlyList<SetRuneData> GetSetRuneDatas() => _sets;

    /// <summary>All three set bonuses. The ratio of each is the number of runes that it needs.</summary>
    public List<StatValueItem> GetBonusDataSetRune() => _sets.ConvertAll(set => new StatValueItem(set.value, !IsSeconds(set.Type), set.Type, set.setLevel));

    /// <summary>The set bonus for that many runes: two, three or four. Null for any other number.</summary>
    [Kept]
    public StatValueItem? GetStatDataSetRune(int levelSetRune) =>
        _sets.Find(it => it.setLevel == levelSetRune) is { } set ? new(set.value, isRatio: set.value < 1, set.Type) : null;

    // Prices, and the chance that enhancing succeeds. Null or 0 if the tables have none for the star or level.

    public RunePrice? GetRuneCompose(int star) => price.ElementAtOrDefault(star);
    public RewardItemData? GetComposeSpentItem(int star) => GetRuneCompose(star)?.GetComposeSpentItem();
    public RewardItem? GetUnEquipRequireItem(int star) => GetRuneCompose(star)?.GetUnEquipRequireItem();
    public RewardItemData? GetSellReward(int star, int level) => GetRuneCompose(star)?.GetSellReward(level);

    public RuneEnhanceItemData? GetRuneEnhance(int level) => enhance.ElementAtOrDefault(level);
    public List<RewardItemData>? GetEnhanceSpentItem(int star, int level) => GetRuneEnhance(level)?.GetEnhanceSpentItem(star);
    public float GetChanceRate(int level) => GetRuneEnhance(level)?.Chance ?? 0;

    static bool IsSeconds(StatValueType stat) => stat == StatValueType.RESPAWN_TIME;
}

/// <summary>The bonus for wearing several runes of one kind.</summary>
public class SetRuneData
{
    public readonly int setLevel;   // how many runes the bonus needs
    public readonly StatValueType Type;
    public readonly float value;    // a fraction; for the respawn time, seconds

    public SetRuneData(Row row, int setLevel)
    {
        this.setLevel = setLevel;
        (Type, value) = row.Pair<StatValueType>($"set_{setLevel}");
    }
}
