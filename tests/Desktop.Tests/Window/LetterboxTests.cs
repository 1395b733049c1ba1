namespace Lampway.Desktop.Tests;

public class LetterboxTests
{
    /// <summary>Otherwise a row or column at the edge shows what is behind the screen, such as the battle behind an advertisement.</summary>
    [Test]
    public void In_a_window_of_any_size_a_screen_covers_the_middle_of_every_pixel([Values(1, .75f)] float renderScale)
    {
        const float Middle = .49f;
        for (var width = 1120; width <= 1920; width++)
        {
            for (var height = 630; height <= 1080; height++)
            {
                var box = new Letterbox(width, height).Reduced(renderScale);
                var screen = new Vector2(Math.Max(Screen.LeastWidth, width * Screen.Height / height), Screen.Height) * box.PixelsPerUnit;
                if (screen.X < box.Width - Middle || screen.Y < box.Rows - Middle)
                    Assert.Fail($"In a window of {width} x {height}, a screen fills only {screen} of {box.Width} x {box.Rows} pixels");
            }
        }
    }
}
