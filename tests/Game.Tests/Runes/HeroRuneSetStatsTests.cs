using static Lampway.RuneType;

namespace Lampway.Tests;

public class HeroRuneSetStatsTests : RuneTest
{
    [SetUp]
    public void UseKinds() => Data.SetLocalData(
        [Kind(Damage, "is_ratio,is_apply_base,damage_0", "1,1,0.1"), Kind(Armor, "armor_0", "5")], LocalDataType.RuneItem);

    [TestCase("", "0", "<color=green>Attack +10.00%</color>")]
    [TestCase("01", "11", "<color=green>Armour +5.00</color>|<color=red>Attack −10.00%</color>|<color=green>Set of 2: +25% base Health</color>")]
    [TestCase("000", "00", "<color=red>Attack −10.00%</color>|<color=red>Set of 3: −50% base Regeneration</color>")]
    [TestCase("", "0000", "<color=green>Attack +40.00%</color>|<color=green>Set of 2: +25% base Health</color>|<color=green>Set of 3: +50% base Regeneration</color>|<color=green>Set of 4: −2 s Return time</color>")]
    [TestCase("00000", "0000", "<color=red>Attack −10.00%</color>")]
    [TestCase("01", "10", "")]
    public void A_change_of_runes_says_what_is_gained_and_lost(string before, string after, string lines) =>
        Assert.That(string.Join('|', HeroRuneSetStats.GetStatsFormat(Runes(before), Runes(after), "green", "red")), Is.EqualTo(lines));

    static List<RuneItem> Runes(string kinds) => [.. kinds.Select(kind => new RuneItem((RuneType)(kind - '0'), star: 0))];
}
