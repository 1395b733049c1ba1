using Newtonsoft.Json;

namespace Lampway;

/// <summary>A rune. The id is its <see cref="RuneType"/>.</summary>
public class RuneItem : BaseItem
{
    [JsonProperty("2")] public float EnhanceRatioBonus;   // percentage points that failed attempts add to the chance of the next one
    [JsonProperty("3")] public long UId;                  // identifies the rune; assigned when it is added to the bag
    [JsonProperty("4")] public int showNewRune;           // 1 if the bag marks the rune as new when it next shows it

    NewerNumber _star, _level;

    public RuneItem() => Type = (int)ItemType.Rune;

    public RuneItem(RuneType kind, int star, int level = 0) : base((int)kind, 1, ItemType.Rune)
    {
        Star = star;
        Level = level;
    }

    /// <summary>A new rune of the same kind, star and level, which isn't in the bag yet.</summary>
    [Kept]
    public RuneItem(RuneItem other) : base(other.Id, other.Quantity, other.Type)
    {
        Star = other.Star;
        Level = other.Level;
    }

    public RuneItem(GiftItem gift) : base(gift.Id, gift.Quantity, gift.Type)
    {
        Star = gift.star;
        Level = gift.level;
    }

    public RuneItem(GiftCodeItem gift) : base(gift)
    {
        Star = gift.star;
        Level = gift.level;
    }

    /// <summary>Counted from 0, so players see one more.</summary>
    public int Star { get => _star.Used; set => _star.Used = value; }
    public int Level { get => _level.Used; set => _level.Used = value; }

    [JsonProperty("0")] public int SavedStar { get => _star.Saved; set => _star.Saved = value; }
    [JsonProperty("1")] public int SavedLevel { get => _level.Saved; set => _level.Saved = value; }

    public RuneType RuneType => (RuneType)Id;

    /// <summary>The bonuses and prices of this kind of rune. Null only if the kind has no table.</summary>
    public RuneItemData? Kind => BaseData.Instance.GetLocalData<RuneItemData>(LocalDataType.RuneItem, Id);

    public bool IsShowNewRune => showNewRune > 0;

    /// <summary>True if somebody wears the rune on any rune page.</summary>
    public bool HasEquip { get; internal set; }

    [Kept] public static List<RuneItem> CloneListRune(IEnumerable<RuneItem> runes) => [.. runes.Select(rune => new RuneItem(rune))];

    public override void ParseData(Row row)
    {
        base.ParseData(row);
        Star = row.Int("star", or: Star);
        Level = row.Int("level", or: Level);
    }

    public override RuneItem Clone()
    {
        var copy = (RuneItem)MemberwiseClone();
        copy.showNewRune = 0;
        return copy;
    }

    public override bool CheckSame(BaseItem item) => base.CheckSame(item) && item is RuneItem rune && rune.Star == Star;

    public override string GetKeyCheckSame() => $"{base.GetKeyCheckSame()}_{Star}_{Level}";

    [Kept] public void SetUId(long uId) => UId = uId;
    [Kept] public void SetLevel(int level) => Level = level;
    public void SetShowNewRune(int value) => showNewRune = value;

    /// <summary>Raises the rune's level after a successful attempt. A failed one makes the next more likely to succeed.</summary>
    public void Enhance(bool isSuccess)
    {
        if (isSuccess)
        {
            Level = Math.Min(Level + 1, LockScene.Instance.LimitMaxEnhanceRune);
            EnhanceRatioBonus = 0;
        }
        else
        {
            EnhanceRatioBonus += ConfigStatics.RUNE_RATIO_BONUS_FAIL;
        }
    }

    /// <summary>Limits star and level to the allowed values, and forgets failed attempts.</summary>
    public void Reset()
    {
        KeepWithinLimits();
        EnhanceRatioBonus = 0;
    }

    /// <summary>Limits star and level to what the game allows.</summary>
    public void KeepWithinLimits()
    {
        _star.Limit(0, LockScene.Instance.LimitMaxStarRune);
        _level.Limit(0, LockScene.Instance.LimitMaxEnhanceRune);
    }
}
