/*
 * Turns a unit's table row into texts, one for each stat. Show works out every text first, and
 * Fill then decides two things apart: whether the stat applies to the unit, and whether the player
 * may read it.
 */
namespace Lampway;

/// <summary>A unit's numbers as its table has them, before any upgrade. What means nothing for it has no row.</summary>
public class UnitProperties : Component
{
    const string PROPERTIES_LOCK = "?";

    public GuideStat hp = null!, def = null!, res = null!, moveSpd = null!, atk = null!, rangedAtk = null!, atkSpd = null!, range = null!, critRate = null!, critDamage = null!;

    public void Show(BaseUnitData unit, bool isKnown)
    {
        // Ranged damage alone isn't enough to count as shooting: the range must also reach
        // RANGE_SHORT, or both ranged rows stay hidden.
        var (isBuilding, shoots, isCritical) = (unit is RangedTowerData, unit.maxRangedDamage > 0 && unit.attackRange >= Constants.RANGE_SHORT, unit.critChance > 0);

        // A tower that shoots can't be hurt.
        Fill(hp, !isBuilding, Number(unit.health));
        Fill(def, !isBuilding, Number(unit.armor));
        Fill(res, !isBuilding, Number(unit.resistance));
        Fill(moveSpd, unit.moveSpeed > 0, Described(unit.moveSpeed, DescriptionUtils.GetMoveText(unit.moveSpeed)));
        Fill(atk, unit.maxDamage > 0, LocalizeUtils.Range(Number(unit.minDamage), Number(unit.maxDamage)));
        Fill(rangedAtk, shoots, LocalizeUtils.Range(Number(unit.minRangedDamage), Number(unit.maxRangedDamage)));
        // Shows the inverse of the speed, so 0.8 reads as 1.25, while the word is chosen by the
        // speed itself. A speed of 0 gives infinity, not an exception, and its row is hidden.
        Fill(atkSpd, unit.attackSpeed > 0, Described(1 / unit.attackSpeed, DescriptionUtils.GetAttackSpeedText(unit.attackSpeed)));
        Fill(range, shoots, Described(unit.attackRange, DescriptionUtils.GetRangeText(unit.attackRange)));
        Fill(critRate, isCritical, Percent(unit.critChance));
        Fill(critDamage, isCritical, "+" + Percent(unit.critDamage));

        void Fill(GuideStat stat, bool isMeaningful, string text)
        {
            // Doesn't depend on isKnown, so an unknown unit still shows which rows it has, each
            // with a question mark.
            stat.Node.Active = isMeaningful;
            stat.value.text = isKnown ? text : PROPERTIES_LOCK;
        }
    }

    static string Number(float value) => DescriptionUtils.Number(value);

    static string Described(float value, string word) => string.Create(Languages.Numbers, $"{value:0.00} ({word})");

    /// <summary>
    /// Rounds to a whole percent, halves to the even side: 0.125 becomes 12.5 and then 12.
    /// </summary>
    static string Percent(float share) => LocalizeUtils.Percent(Number(MathF.Round(share * 100)));
}

/// <summary>One number of a unit, beside its name.</summary>
public class GuideStat : Component
{
    public Text value = null!;
}
