namespace Lampway;

/// <summary>The encyclopedia's list of a unit's stats: those from its table, without upgrades.</summary>
public class UnitProperties : Component
{
    const string PROPERTIES_LOCK = "?";

    public GuideStat hp = null!, def = null!, res = null!, moveSpd = null!, atk = null!, atkSpd = null!, range = null!, critRate = null!, critDamage = null!;

    public void Show(BaseUnitData unit, bool isKnown)
    {
        // Towers don't move, and those that shoot can't be hurt.
        var canBeHurt = unit is not RangedTowerData;
        var strikesByHand = unit.minDamage >= 1;
        Fill(hp, canBeHurt, Number(unit.health));
        Fill(def, canBeHurt, Number(unit.armor));
        Fill(res, canBeHurt, Number(unit.resistance));
        Fill(moveSpd, unit is BaseEnemyData, Described(unit.moveSpeed, DescriptionUtils.GetMoveText(unit.moveSpeed)));
        Fill(atk, strikesByHand || unit.minRangedDamage > 0, strikesByHand ? Span(unit.minDamage, unit.maxDamage) : Span(unit.minRangedDamage, unit.maxRangedDamage));
        Fill(atkSpd, true, unit.attackSpeed == 0 ? "0" : Described(1 / unit.attackSpeed, DescriptionUtils.GetAttackSpeedText(unit.attackSpeed)));
        Fill(range, true, Described(unit.attackRange, DescriptionUtils.GetRangeText(unit.attackRange)));
        Fill(critRate, true, Percent(unit.critChance));
        Fill(critDamage, true, "+" + Percent(unit.critDamage));

        void Fill(GuideStat stat, bool isShown, string text)
        {
            stat.Node.Active = isShown;
            stat.value.text = isKnown ? text : PROPERTIES_LOCK;
        }
    }

    /// <summary>Arranges the stats in two columns, or in one if there isn't enough width.</summary>
    public void Spread(Vector2 room)
    {
        const float MostSpacing = 26;
        var numbers = Node.Get<Stack>()!;
        var number = atkSpd.Node.Get<Box>()!.size;
        numbers.columns = room.X < 2 * number.X ? 1 : 2;
        var rows = (Node.Children.Count(child => child.Active) + numbers.columns - 1) / numbers.columns;
        numbers.spacing = Math.Clamp(room.Y / rows - number.Y, 0, numbers.columns == 1 ? MostSpacing : Math.Min(MostSpacing, room.X - 2 * number.X));
    }

    static string Number(float value) => DescriptionUtils.Number(value);

    static string Span(float from, float to) => LocalizeUtils.Range(Number(from), Number(to));

    static string Described(float value, string word) => string.Create(Languages.Numbers, $"{value:0.00} ({word})");

    static string Percent(float share) => LocalizeUtils.Percent(Number(MathF.Round(share * 100)));
}

/// <summary>One stat of a unit, with its name.</summary>
public class GuideStat : Component
{
    public Text value = null!;
}
