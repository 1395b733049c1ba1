using SkiaSharp;

namespace Lampway.Desktop;

enum ExitCode { Fine, Failed, WrongOption, TapFailed, AlreadyRunning }

/// <summary>Makes the world that the command line asks for, and a window for it.</summary>
static class Program
{
    const int PictureSeed = 1;
    const float LongestLoadingSeconds = 20;

    static int Main(string[] arguments)
    {
        // Before its first letter Skia looks through the machine's fonts, for a sixth of a second; it may as well begin now.
        Task preparing = Task.Run(() => SKFontManager.Default);
        try
        {
            var options = Options.Parse(arguments);
            var ahead = new PagesAhead(new Letterbox(options.Width, options.Height).PixelsPerUnit);
            if (options is { WantsHelp: false, Show: null, Save: null })
                preparing = Task.WhenAll(preparing, Task.Run(() => Startup.Rehearse(new BlindHost(), isFirst: !Directory.Exists(DesktopHost.UsersFolder), ahead.Note)));
            if (!options.WantsHelp)
                return (int)Run(options, ahead);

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
            // Whatever failed there has failed in the real game too, and was told then.
            Task.WaitAny(preparing);
        }
    }

    static ExitCode Run(Options options, PagesAhead ahead)
    {
        var folder = options.Show == null && options.Save == null ? DesktopHost.UsersFolder : null;
        using var folderLock = folder == null ? null : FolderLock.Take(folder);
        var isSecond = folder != null && folderLock == null;
        using var host = new DesktopHost(options.Width, options.Height, hasFixedTime: options.Save != null) { DataFolder = isSecond ? null : folder };
        var settings = host.DataFolder == null ? SettingsStore.InMemory() : SettingsStore.Open(host.DataFolder, host);
        using (var world = Startup.NewWorld(host, settings, options.Save != null ? PictureSeed : Random.Shared.Next()))
        {
            if (options.Language is { } language)
            {
                settings.Set(PlayerPrefsConstants.LANGUAGE_LOCAL, (int)language);
                Languages.Use(world, $"{language}");   // also for what is shown without the services
            }
            if (options.IsTestBuild)
                LockScene.BeginTestRun();
            if (isSecond)
                BeginAsSecond(world, folder!);
            else
                Begin(world, options);
            using var window = new Window(options.Width, options.Height);
            if (options.Save != null)
                Photographer.Take(world, window, options.AfterSeconds, options.Save);
            else
                new Session(world, host, window, ahead).Play();
        }
        return isSecond ? ExitCode.AlreadyRunning : options.Save != null && host.HasReportedErrors ? ExitCode.Failed : ExitCode.Fine;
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
