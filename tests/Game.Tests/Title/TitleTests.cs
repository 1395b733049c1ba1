namespace Lampway.Tests;

public class TitleTests : GameTest
{
    [Test]
    public void The_flame_rides_the_end_of_the_loading_bar()
    {
        StartServices();
        LoadingBar.Instance.ShowLoadingMainMenu(time: 2, timeOut: 10);
        Player.Step(1.5f);
        var bar = LoadingBar.Instance.imgLoadingBar;
        var area = bar.Node.Get<Box>()!.Area;

        Assert.That(bar.fill, Is.GreaterThan(.1f));
        Assert.That(bar.Node.GetBelow<FillMarker>()!.Node.Position.X, Is.EqualTo(area.Size.X * (bar.fill - .5f)).Within(.1));
    }

    [Test]
    public void Menu_and_loading_screen_fill_the_window_in_few_layers([Values(1280, 1720)] int width, [Values] bool isBattleLook)
    {
        const float MostLayers = 4;   // more are slow without a graphics card
        Host.ScreenSize = new Vector2(width, 720);
        if (isBattleLook)
        {
            StartServices();
            LoadingBar.Instance.ShowLoadingGamePlay(time: 3, timeOut: 10);
        }
        else
        {
            World.Settings.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);
            Startup.Start(World);
        }
        Player.Step(2);

        var drawn = new DrawList();
        World.Draw(drawn);

        var size = World.Screen.Size;
        var layers = drawn.Quads.ToArray().Select(quad => (Vector2.Min(quad.Bounds.Max, size) - Vector2.Max(quad.Bounds.Min, Vector2.Zero)) / size)
            .Select(part => part.X * part.Y).ToList();
        Assert.That(layers.Max(), Is.EqualTo(1).Within(.001));
        Assert.That(layers.Sum(), Is.LessThan(MostLayers));
    }
}
