namespace Lampway.Desktop.Tests;

public class CutOutTests
{
    /// <summary>The cases: solid red, half-transparent red, and nothing.</summary>
    [TestCase(new[] { 200, 10, 0 }, new[] { 200, 10, 0 }, new[] { 200, 10, 0, 255 })]
    [TestCase(new[] { 100, 0, 0 }, new[] { 228, 128, 128 }, new[] { 200, 0, 0, 127 })]
    [TestCase(new[] { 0, 0, 0 }, new[] { 255, 255, 255 }, new[] { 0, 0, 0, 0 })]
    public void What_is_seen_on_black_and_on_white_tells_how_solid_it_is(int[] onBlack, int[] onWhite, int[] cut)
    {
        int[] oddColumn = [9, 9, 9, 255];
        byte[] row = [.. onBlack.Append(255).Concat(onWhite).Append(255).Concat(oddColumn).Select(value => (byte)value)];
        byte[] once = [.. cut.Select(value => (byte)value)];
        Assert.That(Photographer.CutOut([.. row, .. row], width: 3), Is.EqualTo([.. once, .. once]));
    }
}
