using SkiaSharp;

namespace Lampway.Desktop;

enum ExitCode { Fine, Failed, WrongOption, TapFailed, AlreadyRunning }

/// <summary>Starts the program: makes the world that the command line asks for, and a window for it.</summary>
static class Program
{
    const int PictureSeed = 1;
    const float LongestLoadingSeconds = 20;
    const int MostTicksUnseen = 10;
    static readonly TimeSpan TimeToRead = TimeSpan.FromSeconds(10);

    static int Main(string[] arguments)
    {
        // Before it draws its first letter, Skia searches the machine's fonts. Starting that now saves the time later.
        var letters = Task.Run(() => SKFontManager.Default);
        var notice = new FailureNotice(hasBox: arguments is []);
        AppDomain.CurrentDomain.UnhandledException += (_, other) =>
        {
            notice.Note((Exception)other.ExceptionObject);
            notice.Show((Exception)other.ExceptionObject);
        };
        try
        {
            var options = Options.Parse(arguments);
            if (!options.WantsHelp)
                return (int)Run(options, notice);

            Console.WriteLine(Options.Help);
            return (int)ExitCode.Fine;
        }
        catch (Exception failure) when (notice.Note(failure))
        {
            return (int)notice.Tell(failure);
        }
        finally
        {
            Task.WaitAny(letters);
        }
    }

    static ExitCode Run(Options options, FailureNotice notice)
    {
        var isGame = options is { Show: null, Save: null };
        var folder = isGame ? DesktopHost.UsersFolder : null;
        var isFirst = folder != null && !Directory.Exists(folder);
        using var rehearsal = new Rehearsal();   // must be declared before the lock: that is then released first, and a restart needn't wait
        using var folderLock = folder == null ? null : FolderLock.Take(folder);
        var isSecond = folder != null && folderLock == null;
        notice.Log = folder == null || isSecond ? null : new LogFile(folder);
        using var host = new DesktopHost(options.Width, options.Height, hasFixedTime: options.Save != null)
        {
            DataFolder = isSecond ? null : folder,
            Log = notice.Log,
            IsTalkative = options.IsTestBuild || !isGame,
        };
        var settings = SettingsStore.InMemory();
        notice.Language = () => LanguageOf(settings, host);   // the system's language until the settings are read
        if (host.DataFolder != null)
            settings = SettingsStore.Open(host.DataFolder, host);
        var isChosen = options.HasSize || options.Save != null;
        var isFullScreen = !isChosen && settings.Get(Session.FullScreen, false);

        // The game starts on another thread while the window opens. Only with --show or --save is it awaited first, so that a wrong name opens no window.
        var beginning = Task.Run(() => Begin(options, host, settings, isSecond ? folder : null));
        if (!isGame)
            beginning.GetAwaiter().GetResult();
        Window window;
        try
        {
            window = new Window(options.Width, options.Height, suitsDisplay: !isChosen, isFullScreen: isFullScreen);
        }
        catch
        {
            Task.WaitAny(beginning);   // the process may crash if it ends while the other thread runs
            throw;
        }

        var ahead = new PagesAhead();
        var renderer = new Renderer(window.Device, ahead);
        notice.Log?.Add($"Drawn by {Sdl.Driver}");
        using (var world = beginning.GetAwaiter().GetResult())
        using (window)
        using (renderer)
        {
            world.Enter();
            if (options.Save != null)
            {
                Photographer.Take(world, renderer, options.AfterSeconds, options.Save);
            }
            else
            {
                ahead.PixelsPerUnit = new Letterbox(window.Width, window.Height).PixelsPerUnit;
                ahead.NoteFirst(world);
                if (isGame && !isSecond)
                    rehearsal.Begin(settings.CopyInMemory(), isFirst, ahead);
                new Session(world, host, window, renderer).Play();
            }
        }
        notice.Log?.Finish("The game ends in good order");
        return isSecond ? ExitCode.AlreadyRunning : options.Save != null && host.HasReportedErrors ? ExitCode.Failed : ExitCode.Fine;
    }

    /// <summary>Returns the player's language, for explaining a failure: that in the settings or, if they have none, the system's.</summary>
    static string LanguageOf(SettingsStore settings, DesktopHost host) =>
        settings.Get(PlayerPrefsConstants.LANGUAGE_LOCAL, -1) is var saved && Enum.IsDefined((LanguageType)saved) ? $"{(LanguageType)saved}" : host.Language.Split('-')[0];

    /// <param name="takenFolder">The data folder if another running game uses it: this one then only says so, and ends. Otherwise null.</param>
    static World Begin(Options options, DesktopHost host, SettingsStore settings, string? takenFolder)
    {
        var world = Startup.NewWorld(host, settings, options.Save != null ? PictureSeed : Random.Shared.Next());
        if (options.Language is { } language)
        {
            settings.Set(PlayerPrefsConstants.LANGUAGE_LOCAL, (int)language);
            Languages.Use(world, $"{language}");   // in case the services that would do this aren't started
        }
        if (options.IsTestBuild)
            LockScene.BeginTestRun();
        if (takenFolder != null)
            BeginAsSecond(world, takenFolder);
        else
            Begin(world, options);

        // While the world is loading, lets a few ticks pass before anything is shown.
        for (var i = 0; options.Save == null && i < MostTicksUnseen && IsLoading(); i++)
            world.Step(float.Epsilon);
        return world;
    }

    static void BeginAsSecond(World world, string folder)
    {
        Console.Error.Say($"{LockScene.Title} is already running with the saved game in {folder}. This one reads and writes nothing there, and ends.");
        Startup.StartAsSecond(world);
        Task.Delay(TimeToRead).ContinueWith(_ => world.Host.Device.Quit());   // ends by itself, because nobody may be there to read the message
    }

    static void Begin(World world, Options options)
    {
        if (options.Show == null)
            Startup.Start(world);
        else if (Showroom.Show(world, options.Show, options.Heroes, options.Difficulty) is { } whyNot)
            throw new Refusal(ExitCode.WrongOption, whyNot);

        try
        {
            var player = new Player(world);
            foreach (var move in options.Moves)
            {
                player.StepUntil(() => !IsLoading(), LongestLoadingSeconds);
                move.Make(player);
            }
        }
        catch (PlayerException failure)
        {
            throw new Refusal(ExitCode.TapFailed, failure.Message);
        }
    }

    static bool IsLoading() =>
        !SceneManager.IsNull && (SceneManager.Instance.IsBusy || SceneManager.Instance.IsShowLoading() || !(GameController.IsNull || GameController.IsReady));
}

/// <summary>An error that ends the program. The terminal shows its message, but no stack trace.</summary>
sealed class Refusal(ExitCode code, string message, Exception? cause = null) : Exception(message, cause)
{
    public ExitCode Code => code;
}
