using System.Diagnostics;

namespace Lampway.Desktop;

/// <summary>Runs a world in a window: lets its time pass, plays its sounds and draws it.</summary>
sealed class Session(World world, DesktopHost host, Window window, Renderer renderer)
{
    // The longest time by which a frame advances the world, at normal speed, however long it took. Otherwise a hang could lose the player's battle.
    const double LongestStepSeconds = .2;
    const int MinimisedFrameRate = 10;

    /// <summary>The name of the setting that says whether the window was last in full screen.</summary>
    public const string FullScreen = "full_screen";

    readonly Stopwatch _watch = new();
    readonly Hangs _hangs = new();
    Task _filesCheck = Task.CompletedTask;
    double _steppedAt, _nextFrameAt;
    bool _hasShown, _wasBattleMade;

    /// <summary>Runs the game until the window is closed or the game quits.</summary>
    /// <exception cref="IOException">The game's own files are damaged or can't be read.</exception>
    public void Play()
    {
        using var controls = new Controls(world.Input, window);
        using var sound = new SoundOutput(world);
        _watch.Start();
        window.Run(() =>
        {
            var beganAt = _watch.Elapsed;
            Step(isSuspended: controls.IsMinimised || !controls.HasFocus);
            sound.Update();
            if (!controls.IsMinimised)
                Show();
            Tell(_watch.Elapsed - beganAt);
            CollectGarbage();
            if (_filesCheck.IsFaulted)
                _filesCheck.GetAwaiter().GetResult();

            if (host.TakeWishToQuit() && SavedGameWatch.LetsGo(mayAsk: !host.IsSignalled))
                window.Close();
            else
                Rest(controls.IsMinimised ? MinimisedFrameRate : host.FrameRate);
        }, closing: host.Quit);
    }

    void Step(bool isSuspended)
    {
        host.ScreenSize = new Vector2(window.Width, window.Height);
        if (world.Settings.Get(FullScreen, false) != window.IsFullScreen)   // for example, because the player has switched
            world.Settings.Set(FullScreen, window.IsFullScreen);
        world.Suspend(isSuspended);
        var now = _watch.Elapsed.TotalSeconds;
        world.Step(host.CaptureFrameRate > 0 ? 1.0 / host.CaptureFrameRate : Math.Min(now - _steppedAt, LongestStepSeconds));
        _steppedAt = now;
    }

    void Show()
    {
        while (host.PicturesWanted.TryDequeue(out var picture))
            Photographer.Save(world, renderer, picture.File, picture.IsCutOut);
        if (_hasShown && SceneManager.Instance.IsBetweenScreens)
            return;   // the window keeps the last frame

        renderer.Draw(world, host.RenderScale);
        window.Present();
        renderer.Prepare(world);
    }

    /// <summary>
    /// When the first screen is shown, logs how long that took, and begins to check the game's files. Later, logs the slow frames that
    /// <see cref="Hangs"/> chooses.
    /// </summary>
    void Tell(TimeSpan frame)
    {
        if (_hasShown && _hangs.IsNews(frame.TotalSeconds, _watch.Elapsed.TotalSeconds))
            world.Report(Severity.Info, $"[Window] a frame took {frame.TotalMilliseconds:0} ms, {_watch.Elapsed.TotalSeconds:0.0} s into the game");
        if (_hasShown || SceneManager.IsNull || SceneManager.Instance.IsBusy)
            return;

        _hasShown = true;
        _filesCheck = Task.Run(world.Content.Files.Check);   // not earlier, because a slow disk has been busy enough until now
        using var process = Process.GetCurrentProcess();
        world.Report(Severity.Info, $"[Window] first screen after {(DateTime.Now - process.StartTime).TotalSeconds:0.00} s");
    }

    /// <summary>Collects garbage when a battle has just been made, behind the loading bar. Later, that could delay a frame of the fight.</summary>
    void CollectGarbage()
    {
        var isBattleMade = !LoadingBar.IsNull && LoadingBar.Instance.IsBattleMade;
        if (isBattleMade && !_wasBattleMade)
            GC.Collect();
        _wasBattleMade = isBattleMade;
    }

    /// <summary>Sleeps until the next frame is due. If one sleep takes too long, the next is shorter.</summary>
    void Rest(int frameRate)
    {
        var now = _watch.Elapsed.TotalSeconds;
        _nextFrameAt = Math.Max(now, _nextFrameAt + (frameRate > 0 ? 1.0 / frameRate : 0));
        Thread.Sleep(TimeSpan.FromSeconds(_nextFrameAt - now));
    }
}
