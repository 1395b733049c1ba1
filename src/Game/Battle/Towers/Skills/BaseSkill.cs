namespace Lampway;

/// <summary>
/// What a skill of a tower or its soldiers costs and does at each level, counted from 0. All towers of a kind share one object: it is never copied.
/// </summary>
public class BaseSkill : Component
{
    public enum SKILL_TYPE
    {
        PASSIVE = 0,
        ACTIVE_NO_TARGET = 1,
        ACTIVE_TARGET = 2,
    }

    public TextFile skillData = null!;
    public SKILL_TYPE myType;
    public string trigger = "";   // the clip that a soldier plays for the skill, and the name of that clip's event
    public Picture? icon;

    int[]? _priceCached;

    /// <summary>The gold for each level, with the player's discount.</summary>
    public List<int> price { get; private set; } = [];

    public int MaxLevel => ConfigStatics.MAX_LEVEL_TOWER_SKILL;

    /// <summary>The values for the placeholders {0}, {1} … in the skill's description.</summary>
    public virtual IReadOnlyList<SkillColumn> Shown => [];

    public void ReadSkillData()
    {
        var table = CSVReader.Read(skillData);
        price = table.Ints("price");
        SkillRecord.Read(this, table);
        if (table.Count != MaxLevel)
            throw table.Mistake($"it has {table.Count} rows, and needs one for each of {MaxLevel} levels");
    }

    /// <summary>Stores the prices without discount. Only the first call counts, so that no discount is ever taken off another.</summary>
    public void ReadPriceCached(List<int> prices)
    {
        if (_priceCached is null or [])
            _priceCached = [.. prices];
    }

    public void SetPriceFromCached()
    {
        if (_priceCached != null)
            price = [.. _priceCached];
    }

    /// <summary>Sets the prices to those in the table, less that share. Replaces an earlier discount.</summary>
    public void Discount(float share)
    {
        SetPriceFromCached();
        for (var level = 0; level < price.Count; level++)
            price[level] -= (int)(share * price[level]);
    }

    /// <summary>The price of a level, counted from 0, with the player's discount. 0 if there is no such level.</summary>
    public int GetPrice(int level) => (uint)level < price.Count ? price[level] : 0;

    /// <summary>The values for the skill's description at a level, counted from 0. Below 0 (not bought), those of the first.</summary>
    public SkillDetailsData GetDetails(int level)
    {
        var values = Six(column => column.WrittenAt(Math.Max(level, 0)), or: 0);
        return new(values[0], values[1], values[2], values[3], values[4], values[5]);
    }

    /// <summary>The values for the skill's description with all levels at once.</summary>
    public SkillUnlockDetailsData GetUnlockDetails()
    {
        var texts = Six(column => column.AllLevels(), or: "");
        return new(texts[0], texts[1], texts[2], texts[3], texts[4], texts[5]);
    }

    T[] Six<T>(Func<SkillColumn, T> show, T or) => [.. Shown.Select(show), .. Enumerable.Repeat(or, 6 - Shown.Count)];
}

/// <summary>A skill with a cooldown.</summary>
public abstract class CooldownSkill : BaseSkill
{
    public readonly NumberColumn cooldown = new("cooldown");   // seconds
}

/// <summary>The values {0} to {5} of a skill's description at one level. Shares are in percent: a quarter is 25.</summary>
public readonly record struct SkillDetailsData(float param0, float param1, float param2, float param3, float param4, float param5);

/// <summary>The values {0} to {5} of a skill's description with all levels at once, for example "10/20/30".</summary>
public readonly record struct SkillUnlockDetailsData(string param0, string param1, string param2, string param3, string param4, string param5);
