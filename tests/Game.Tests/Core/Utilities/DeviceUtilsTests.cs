/*
 * Tests how DeviceUtils fits the game to the device: how finely it draws, how many frames, and
 * whether it goes on while the player is away. The results are read from Host and from the world's
 * clocks.
 */
namespace Lampway.Tests;

public class DeviceUtilsTests : GameTest
{
    /// <summary>
    /// Levels 0 and 1 draw at .75 and 2 at full scale. 3 and -1 are unknown and change nothing, so
    /// 1, 3, -1 stays at .75.
    /// </summary>
    [TestCase(.75f, 0)]
    [TestCase(.75f, 1, 1)]
    [TestCase(1, 0, 2)]
    [TestCase(.75f, 1, 3, -1)]
    public void The_last_known_quality_level_decides_how_finely_the_game_is_drawn(float renderScale, params int[] levels)
    {
        Array.ForEach(levels, DeviceUtils.SetUpQualityLevel);

        Assert.That(Host.RenderScale, Is.EqualTo(renderScale));
    }

    [TestCase(749, 30)]
    [TestCase(750, 60)]
    public void A_weak_machine_that_saves_its_battery_draws_half_the_frames(int graphicsMegabytes, int frameRate)
    {
        Host.GraphicsMegabytes = graphicsMegabytes;
        // Neither case expects 1, so the assertion can't pass on a value that was there before.
        Host.FrameRate = 1;

        DeviceUtils.SetUpBatterySave(DeviceUtils.IsLowEndDevice());

        Assert.That(Host.FrameRate, Is.EqualTo(frameRate));
        ExpectReport($"Set target frame rate to {frameRate}");
    }

    [TestCase(false, 0)]
    [TestCase(true, 3)]
    public void The_game_waits_for_a_player_who_is_away_unless_it_runs_in_the_background(bool runInBackground, double gameSeconds)
    {
        StartServices();
        LockScene.Instance.RunInBackground = runInBackground;
        // Has to follow the choice of RunInBackground, which it applies.
        DeviceUtils.AutoSetupDevice();
        var began = World.Clock.Now;
        var timeOfDay = TimeManager.Now;

        World.Suspend(true);
        Player.Step(3);

        Assert.That(World.Clock.Now - began, Is.EqualTo(gameSeconds).Within(.05));
        Assert.That((TimeManager.Now - timeOfDay).TotalSeconds, Is.EqualTo(3).Within(.05));
    }
}
