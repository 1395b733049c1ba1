namespace Lampway.Desktop;

public class StillQuadsTests
{
    static readonly Quad Ground = Covering(Screen.LeastWidth), Flag = Covering(20);

    readonly StillQuads _still = new();

    [Test]
    public void What_rests_is_painted_until_any_of_it_moves([Range(0, StillQuads.FramesAtRest - 1)] int moreFrames)
    {
        Show(2 * StillQuads.FramesAtRest + moreFrames, Ground, Flag);
        Assert.That(_still.Painted, Is.EqualTo(2));

        Show(1, Ground, Covering(21));
        Assert.That(_still.Painted, Is.Zero);
    }

    [Test]
    public void What_keeps_moving_is_left_out()
    {
        for (var width = 20; width < 20 + 3 * StillQuads.FramesAtRest; width++)
            Show(1, Ground, Covering(width), Flag);
        Assert.That(_still.Painted, Is.EqualTo(1));
    }

    [Test]
    public void A_sheet_laid_over_it_all_is_painted_on()
    {
        Show(2 * StillQuads.FramesAtRest, Ground, Flag);
        Show(2 * StillQuads.FramesAtRest, Ground, Flag, Ground);
        Assert.That(_still.Painted, Is.EqualTo(3));
    }

    void Show(int frames, params Quad[] quads)
    {
        for (var i = 0; i < frames; i++)
            _still.Follow(quads, Color.Black);
    }

    static Quad Covering(float width)
    {
        return new Quad(Painter.Blank, Look.Normal, At(0, 0), At(width, 0), At(width, Screen.Height), At(0, Screen.Height));

        static Corner At(float x, float y) => new(new Vector2(x, y), Vector2.Zero, Color.White);
    }
}
