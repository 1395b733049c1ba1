using System.Diagnostics;

namespace Lampway.Desktop;

/// <summary>A world played in a window: each frame it is stepped, heard and drawn.</summary>
sealed class Session(World world, DesktopHost host, Window window, Renderer renderer)
{
    // After a longer hitch the game goes on where it was, instead of the player finding his battle lost.
    const double LongestStepSeconds = .2;
    const int MinimisedFrameRate = 10;

    /// <summary>The setting that tells how the window was last shown.</summary>
    public const string FullScreen = "full_screen";

    readonly Stopwatch _watch = new();
    readonly Hangs _hangs = new();
    Task _filesCheck = Task.CompletedTask;
    double _steppedAt, _nextFrameAt;
    bool _hasShown, _wasBattleMade;

    /// <summary>Returns when the window is closed or the game quits.</summary>
    /// <exception cref="IOException">The game's own files are damaged.</exception>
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

            if (host.TakeWishToQuit() && SavedGameWatch.LetsGo())
                window.Close();
            else
                Rest(controls.IsMinimised ? MinimisedFrameRate : host.FrameRate);
        }, closing: host.Quit);
    }

    void Step(bool isSuspended)
    {
        host.ScreenSize = new Vector2(window.Width, window.Height);
        if (world.Settings.Get(FullScreen, false) != window.IsFullScreen)   // he has switched, or a new profile has forgotten it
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
            return;   // the last picture stays

        renderer.Draw(world, host.RenderScale);
        window.Present();
        renderer.Prepare(world);
    }

    /// <summary>The log says how long the player waited for the first picture, and when a later frame hung.</summary>
    void Tell(TimeSpan frame)
    {
        if (_hasShown && _hangs.IsNews(frame.TotalSeconds, _watch.Elapsed.TotalSeconds))
            world.Report(Severity.Info, $"[Window] a frame took {frame.TotalMilliseconds:0} ms, {_watch.Elapsed.TotalSeconds:0.0} s in");
        if (_hasShown || SceneManager.IsNull || SceneManager.Instance.IsBusy)
            return;

        _hasShown = true;
        _filesCheck = Task.Run(world.Content.Files.Check);   // not earlier: a slow disk has enough to do until now
        using var process = Process.GetCurrentProcess();
        world.Report(Severity.Info, $"[Window] first screen after {(DateTime.Now - process.StartTime).TotalSeconds:0.00} s");
    }

    /// <summary>Of a battle that was just made, behind its loading bar. Else that would hold up a frame while the player fights.</summary>
    void CollectGarbage()
    {
        var isBattleMade = !LoadingBar.IsNull && LoadingBar.Instance.IsBattleMade;
        if (isBattleMade && !_wasBattleMade)
            GC.Collect();
        _wasBattleMade = isBattleMade;
    }

    /// <summary>Sleeps until the next frame is due. What one sleep overshoots, the next makes up for.</summary>
    void Rest(int frameRate)
    {
        var now = _watch.Elapsed.TotalSeconds;
        _nextFrameAt = Math.Max(now, _nextFrameAt + (frameRate > 0 ? 1.0 / frameRate : 0));
        Thread.Sleep(TimeSpan.FromSeconds(_nextFrameAt - now));
    }
}
