namespace Lampway;

/// <summary>Reads the kinds of runes, the prices for improving them, and the chests that contain them.</summary>
public sealed class RuneDataLoader : DataLoader
{
    public TextFile runeCompose = null!, runeEnhance = null!, runeSummon = null!, runeRateTypeText = null!;

    /// <summary>The table of each kind, in the order of <see cref="RuneType"/>.</summary>
    public List<TextFile> runesData = [];

    public override void LoadData()
    {
        var prices = CSVReader.ReadAndParseData(runeCompose, row => new RunePrice(row));
        var levels = CSVReader.ReadAndParseData(runeEnhance, row => new RuneEnhanceItemData(row));
        List<RuneItemData> kinds = [];
        foreach (var (type, table) in runesData.Index())
        {
            if (CSVReader.Read(table) is [var row, ..] && InitRuneData((RuneType)type, row) is { } kind)
            {
                kind.price = prices;
                kind.enhance = levels;
                kinds.Add(kind);
            }
        }

        Data.configData.MaxNumberRune = runesData.Count;
        Register(LocalDataType.RuneItem, kinds);
        Register(LocalDataType.RuneSummon, runeSummon, row => new RuneSummomItemData(row));
        Register(LocalDataType.RUNE_RATE_TYPE_DATA, runeRateTypeText, row => new RuneRateTypeItemData(row));
    }

    public static RuneItemData? InitRuneData(RuneType runeType, Row row)
    {
        RuneItemData? kind = runeType switch
        {
            RuneType.Damage => new RunePowerItemData(row),
            RuneType.Armor => new RuneGuardItemData(row),
            RuneType.Resistance => new RuneEndureItemData(row),
            RuneType.Health => new RuneVitalityItemData(row),
            RuneType.AttackSpeed => new RuneViolentItemData(row),
            RuneType.CritRate => new RuneFatalItemData(row),
            RuneType.CritDamage => new RuneRageItemData(row),
            RuneType.Life => new RuneLifeItemData(row),
            RuneType.Immortality => new RuneImmotalityItemData(row),
            RuneType.Cooldown => new RuneCooldownItemData(row),
            _ => null,
        };
        if (kind == null)
            Log.Error($"[Rune] Not implement type: {runeType}");
        return kind;
    }
}
