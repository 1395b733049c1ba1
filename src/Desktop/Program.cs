using SkiaSharp;

namespace Lampway.Desktop;

enum ExitCode { Fine, Failed, WrongOption, TapFailed, AlreadyRunning }

/// <summary>Makes the world that the command line asks for, and a window for it.</summary>
static class Program
{
    const int PictureSeed = 1;
    const float LongestLoadingSeconds = 20;
    const int MostTicksUnseen = 10;

    static int Main(string[] arguments)
    {
        // Before its first letter Skia looks through the machine's fonts, for a sixth of a second; it may as well begin now.
        var letters = Task.Run(() => SKFontManager.Default);
        try
        {
            var options = Options.Parse(arguments);
            if (!options.WantsHelp)
                return (int)Run(options);

            Console.WriteLine(Options.Help);
            return (int)ExitCode.Fine;
        }
        catch (Refusal refusal)
        {
            Console.Error.WriteLine(refusal.Message);
            return (int)refusal.Code;
        }
        finally
        {
            Task.WaitAny(letters);
        }
    }

    static ExitCode Run(Options options)
    {
        var isGame = options is { Show: null, Save: null };
        var folder = isGame ? DesktopHost.UsersFolder : null;
        var isFirst = folder != null && !Directory.Exists(folder);
        using var folderLock = folder == null ? null : FolderLock.Take(folder);
        var isSecond = folder != null && folderLock == null;
        using var host = new DesktopHost(options.Width, options.Height, hasFixedTime: options.Save != null) { DataFolder = isSecond ? null : folder };
        var ahead = new PagesAhead(new Letterbox(options.Width, options.Height).PixelsPerUnit);

        // The game begins on another thread while the window opens. What is only shown may be refused, and then none opens.
        var beginning = Task.Run(() => Begin(options, host, isSecond ? folder : null, ahead));
        if (!isGame)
            beginning.GetAwaiter().GetResult();
        var rehearsing = isGame && !isSecond ? beginning.ContinueWith(_ => Startup.Rehearse(new BlindHost(), isFirst, ahead.Note), TaskScheduler.Default) : Task.CompletedTask;
        var window = new Window(options.Width, options.Height);
        var renderer = new Renderer(window.Device, ahead);
        using (var world = beginning.GetAwaiter().GetResult())
        using (window)
        using (renderer)
        {
            world.Enter();
            if (options.Save != null)
                Photographer.Take(world, renderer, options.AfterSeconds, options.Save);
            else
                new Session(world, host, window, renderer).Play();
        }

        // Whatever failed there has failed in the real game too, and was told then.
        Task.WaitAny(rehearsing);
        return isSecond ? ExitCode.AlreadyRunning : options.Save != null && host.HasReportedErrors ? ExitCode.Failed : ExitCode.Fine;
    }

    /// <param name="takenFolder">Where another game is running already.</param>
    static World Begin(Options options, DesktopHost host, string? takenFolder, PagesAhead ahead)
    {
        var settings = host.DataFolder == null ? SettingsStore.InMemory() : SettingsStore.Open(host.DataFolder, host);
        var world = Startup.NewWorld(host, settings, options.Save != null ? PictureSeed : Random.Shared.Next());
        if (options.Language is { } language)
        {
            settings.Set(PlayerPrefsConstants.LANGUAGE_LOCAL, (int)language);
            Languages.Use(world, $"{language}");   // also for what is shown without the services
        }
        if (options.IsTestBuild)
            LockScene.BeginTestRun();
        if (takenFolder != null)
            BeginAsSecond(world, takenFolder);
        else
            Begin(world, options);

        if (options.Save == null)
        {
            for (var i = 0; i < MostTicksUnseen && IsLoading(); i++)
                world.Step(float.Epsilon);
            ahead.NoteFirst(world);
        }
        return world;
    }

    static void BeginAsSecond(World world, string folder)
    {
        Console.Error.WriteLine($"{Startup.Title} is already running with the saved game in {folder}. This one reads and writes nothing there, and ends.");
        Startup.StartAsSecond(world);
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

/// <summary>Ends the program with a message that a player can act on, and no stack trace.</summary>
sealed class Refusal(ExitCode code, string message) : Exception(message)
{
    public ExitCode Code => code;
}
