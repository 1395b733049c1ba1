/*
 * Checks the random helpers by their seed, their edge cases and how often each result comes. Tests
 * of shares hand a draw to AssertShares, which repeats it and compares the counts with the
 * expected shares. The remaining tests look at single results, or at sets large enough that a
 * missing value would be very unlikely. Prize is a small weighted item for the draws that need
 * one.
 */
namespace Lampway.Tests;

public class RandomUtilsTests : WorldTest
{
    /// <summary>
    /// With 10,000 draws, a share of .5 strays by about .005 (one standard deviation), so the
    /// tolerance of .02 in AssertShares is four times that. Fewer draws would need a wider
    /// tolerance.
    /// </summary>
    const int Draws = 10_000;

    [Test]
    public void The_same_seed_gives_the_same_draws_and_an_empty_range_takes_none()
    {
        var first = RandomUtils.GetRandomIndexList(20);

        // The new world starts the random sequence over. The four calls below must use nothing
        // from it, or the list at the end would differ from the first one. They also show that a
        // reversed range gives its start: Range(7, 3) is 7.
        using var again = NewWorld(Files);
        Assert.That(RandomUtils.Range(5, 5), Is.EqualTo(5));
        Assert.That(RandomUtils.Range(7, 3), Is.EqualTo(7));
        Assert.That(RandomUtils.Range(.5f, .5f), Is.EqualTo(.5f));
        Assert.That(RandomUtils.Range(2f, 1f), Is.EqualTo(2));
        Assert.That(RandomUtils.GetRandomIndexList(20), Is.EqualTo(first));
    }

    [Test]
    public void A_range_never_reaches_its_end()
    {
        AssertShares(() => RandomUtils.Range(-1, 1), (-1, .5), (0, .5));
        // BitIncrement(1) is the next float after 1, so 1 is the only value allowed. A draw that
        // rounded up to the end would show as a second value.
        AssertShares(() => RandomUtils.Range(1f, float.BitIncrement(1)), (1f, 1));
    }

    [Test]
    public void A_chance_comes_as_often_as_it_says()
    {
        AssertShares(() => RandomUtils.GetBool(0), (false, 1));
        AssertShares(() => RandomUtils.GetBool(.25f), (true, .25), (false, .75));
    }

    [Test]
    public void Picks_are_even_among_what_is_allowed()
    {
        AssertShares(() => RandomUtils.Random(["a", "b"]), ("a", .5), ("b", .5));
        // The 2 limits the pick to the first two entries, so "c" must not come.
        AssertShares(() => RandomUtils.Random(["a", "b", "c"], 2), ("a", .5), ("b", .5));
        // The argument is the value to leave out, not one to prefer.
        AssertShares(() => RandomUtils.RandomEnumValue(Severity.Warning), (Severity.Info, .5), (Severity.Error, .5));
        AssertShares(() => string.Concat(RandomUtils.GetRandomList(["a", "b", "c"])),
            [.. "abc acb bac bca cab cba".Split().Select(order => (order, 1 / 6.0))]);
    }

    [Test]
    public void Nothing_is_drawn_from_nothing()
    {
        // The right side of ?? runs only when the left side is null, so one assertion covers both
        // calls, here and in the next line.
        Assert.That(RandomUtils.Random<Prize>(null) ?? RandomUtils.Random<Prize>([]), Is.Null);
        Assert.That(RandomUtils.RandomWeight<Prize>([]) ?? RandomUtils.RandomRate([new Prize(0)]), Is.Null);
        Assert.That(RandomUtils.GetRandomList<int>(null).Concat(RandomUtils.GetRandomIndexList(-1)), Is.Empty);
    }

    [Test]
    public void Rates_follow_the_weights_exactly_while_a_draw_by_weight_favours_the_first()
    {
        Prize none = new(0), rare = new(1), common = new(4);

        // The weights sum to 5, so RandomRate gives 1/5 and 4/5 and leaves out weight 0. The
        // shares of RandomWeight match five equal draws from 0 to 4, each going to the first prize
        // whose running sum reaches it: 0 to none, 1 to rare, 2 to 4 to common. With weights of
        // zero alone, the first prize wins.
        AssertShares(() => RandomUtils.RandomRate([none, rare, common]), (rare, .2), (common, .8));
        AssertShares(() => RandomUtils.RandomWeight([none, rare, common]), (none, .2), (rare, .2), (common, .6));
        AssertShares(() => RandomUtils.RandomWeight([none, new Prize(0)]), (none, 1));
    }

    [Test]
    public void Runes_come_by_the_designs_rates_and_without_those_still_as_real_kinds()
    {
        Assert.That(Enumerable.Range(0, 200).Select(_ => (int)RandomUtils.GetRandomRuneType()).Distinct(), Is.EquivalentTo(Enumerable.Range(0, 10)));
        // RemoveAll returns how many it removed, so this both proves that the missing rates were
        // reported as errors and clears those reports.
        Assert.That(Host.Reports.RemoveAll(report => report.How == Severity.Error), Is.Positive);

        // Only kinds 1 and 9 have a column, so the other kinds must not come once these rates are
        // set.
        var rates = new TextFile("rates.csv", "rune_type_1,rune_type_9\n25,75");
        BaseData.Instance.SetLocalData(CSVReader.ReadAndParseData(rates, row => new RuneRateTypeItemData(row)), LocalDataType.RUNE_RATE_TYPE_DATA);

        AssertShares(RandomUtils.GetRandomRuneType, ((RuneType)1, .25), ((RuneType)9, .75));
    }

    [Test]
    public void Points_lie_all_round_the_circle_at_the_depth_of_their_height()
    {
        var points = Enumerable.Range(0, 100).Select(_ => RandomUtils.RandomPointOnUnitCircle(2)).ToList();

        Assert.That(points.Select(point => point.AsVector2().Length()), Has.All.EqualTo(2).Within(1e-4));
        // The depth is a tenth of the height, so with radius 2 it runs from -.2 to .2.
        Assert.That(points.Select(point => point.Z - point.Y / 10), Has.All.Zero);
        // The signs of X and Y tell the four quarters of the circle apart, and each must hold a
        // point.
        Assert.That(points.DistinctBy(point => (point.X > 0, point.Y > 0)).Count(), Is.EqualTo(4));
    }

    /// <summary>Draws many times, and checks that only the expected values come, each about as often as expected.</summary>
    static void AssertShares<T>(Func<T?> draw, params (T Value, double Share)[] expected)
    {
        // ToList keeps one set of draws; without it, each count below would draw anew.
        var drawn = Enumerable.Range(0, Draws).Select(_ => draw()).ToList();
        Assert.That(drawn.Distinct(), Is.EquivalentTo(expected.Select(it => it.Value)));
        foreach (var (value, share) in expected)
            Assert.That(drawn.Count(it => Equals(it, value)) / (double)Draws, Is.EqualTo(share).Within(.02), $"{value}");
    }

    sealed class Prize(int weight) : IRateData
    {
        public int Weight => weight;
        public float Rate { get; set; }
    }
}
