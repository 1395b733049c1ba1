using System.Buffers.Binary;
using System.Diagnostics;

namespace Lampway.Desktop.Tests;

/// <summary>Runs the real program under a window manager on its own virtual screen, uses the mouse, and checks pixels.</summary>
[Platform("Linux")]
public sealed class LiveWindowTests : IDisposable
{
    const uint Red = 0xFF0000, Green = 0x00FF00;

    // A screen with a lamp in its top right corner, 100 units square: red, and green while it is switched on.
    const string Lamp = """
        <object>
          <Canvas />
          <object anchor="top right" pivot="1,1" width="100" height="100">
            <Image plain="true" color="#FF0000" blocksTaps="true" />
            <Toggle onLook="#lit" pressedColor="#FFFFFF" />
            <object name="lit" anchor="0,0 1,1"><Image plain="true" color="#00FF00" /></object>
          </object>
        </object>
        """;

    readonly string _folder = Directory.CreateTempSubdirectory("lampway").FullName;
    string _display = "", _window = "";
    Running _game = null!;

    [Test]
    public void It_draws_and_takes_quick_clicks_after_being_minimised_and_resized_and_ends_in_good_order()
    {
        using var screen = new Running("Xvfb", ["-displayfd", "1", "-screen", "0", "1920x1200x24", "-nolisten", "tcp", "-noreset", "-fbdir", _folder]);
        _display = ":" + screen.Output.ReadLine();
        using var manager = new Running("openbox", [], ("DISPLAY", _display), ("HOME", _folder));

        // Otherwise SDL ignores a click that comes soon after the window gets the focus.
        (string, string?) clicks = ("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1");
        using var game = _game = new Running("dotnet", [InstallWithLamp(), "--show", "lamp"], ("DISPLAY", _display), ("WAYLAND_DISPLAY", null), ("ALSOFT_DRIVERS", "none"), clicks);
        Await("the window opens under the manager", () => (_window = Hand($"search --onlyvisible --name ^{LockScene.Title}$")) != "" && Hand("getactivewindow") == _window);
        Switch(1230, 50, from: Red, to: Green);

        Hand($"windowminimize {_window}");
        Await("the window is minimised", IsHidden);
        Hand($"windowactivate {_window}");
        Switch(1230, 50, from: Green, to: Red);

        // The window never learns that this button is released.
        Hand($"mousemove --window {_window} 600 400 mousedown 1 windowminimize {_window}");
        Await("the window is minimised with the mouse button held", IsHidden);
        Hand($"mouseup 1 windowactivate {_window}");
        Switch(1230, 50, from: Red, to: Green);

        // The window refuses to become so narrow, and has bars of 105 pixels above and below.
        Hand($"windowsize {_window} 500 840");
        Switch(1076, 149, from: Green, to: Red);
        Hand($"windowmove {_window} 0 0 windowsize {_window} 1800 700");
        Switch(1758, 42, from: Red, to: Green);

        // Full screen has bars of 60 pixels. Holding the key must switch only once, and the window must return to its place.
        var place = Hand($"getwindowgeometry {_window}");
        Hand("keydown F11 sleep 1 keyup F11");
        Switch(1845, 135, from: Green, to: Red);
        Hand("key alt+Return");
        Await("the window is back in its place", () => Hand($"getwindowgeometry {_window}") == place);
        Switch(1758, 42, from: Red, to: Green);

        Hand("key alt+F4");
        var ended = game.End();
        Assert.That(ended.Code, Is.Zero, ended.Errors);

        bool IsHidden() => Hand($"search --onlyvisible --name ^{LockScene.Title}$") == "";
    }

    [Test]
    public void The_battle_waits_while_another_window_has_the_focus()
    {
        using var screen = new Running("Xvfb", ["-displayfd", "1", "-nolisten", "tcp", "-noreset"]);
        _display = ":" + screen.Output.ReadLine();
        using var manager = new Running("openbox", [], ("DISPLAY", _display), ("HOME", _folder));
        using var game = _game = Start();
        Await("the first start has led into the prologue", () => HasSaid("TUTORIAL EXECUTE"));

        using var other = Start();   // shows a window saying that the game is running already

        Await("the battle waits", () => HasSaid("Pause game: True"));

        Running Start() => new("dotnet", [typeof(Options).Assembly.Location, "--size", "1280x720"],
            ("DISPLAY", _display), ("WAYLAND_DISPLAY", null), ("ALSOFT_DRIVERS", "none"), ("LAMPWAY_HOME", _folder));

        bool HasSaid(string words) => Path.Combine(_folder, LogFile.Name) is var log && File.Exists(log) && File.ReadAllText(log).Contains(words);
    }

    [Test]
    public void Without_OpenGL_a_box_says_so_and_names_the_log()
    {
        using var screen = new Running("Xvfb", ["-displayfd", "1", "-nolisten", "tcp", "-noreset", "-extension", "GLX"]);
        _display = ":" + screen.Output.ReadLine();
        using var manager = new Running("openbox", [], ("DISPLAY", _display), ("HOME", _folder));
        using var game = _game = new Running("dotnet", [typeof(Options).Assembly.Location], ("DISPLAY", _display), ("WAYLAND_DISPLAY", null), ("LAMPWAY_HOME", _folder));
        Await("the box opens", () => Hand("getactivewindow") is not ("" or "0"));

        Hand("key Return");

        var ended = game.End();
        Assert.That(ended.Code, Is.EqualTo(1));
        Assert.That(ended.Errors, Does.EndWith($"No window with OpenGL could be opened. Is a graphics driver installed?\nThe log says more: {Path.Combine(_folder, LogFile.Name)}\n"));
        Assert.That(File.ReadAllText(Path.Combine(_folder, LogFile.Name)), Does.Contain("breaks off").And.Contain("OpenGL"));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>Copies the program and adds the lamp's screen to its content. The program looks for content in the folders above itself.</summary>
    string InstallWithLamp()
    {
        Copy(AppContext.BaseDirectory, "program");
        Copy(Startup.Files.OnDisk("")!, "content");
        Copy(Startup.Files.OnDisk(ContentFiles.Built)!, "build/content");
        File.WriteAllText(Path.Combine(_folder, "content", "screens", "lamp.xml"), Lamp);
        return Path.Combine(_folder, "program", "Lampway.dll");

        void Copy(string from, string to)
        {
            using var copy = new Running("cp", ["-a", from + "/.", Directory.CreateDirectory(Path.Combine(_folder, to)).FullName]);
            copy.End();
        }
    }

    /// <summary>Checks the lamp's colour at a pixel of the window, clicks there, and waits for the other colour.</summary>
    void Switch(int x, int y, uint from, uint to)
    {
        Await($"the lamp is #{from:X6} at {x}, {y}", () => ColorUnderMouse(x, y) == from && Hand("getactivewindow") == _window);

        // Moves the mouse again, because SDL itself moves it when the window enters or leaves full screen. And by a pixel more, because SDL can
        // overlook the movement with which the mouse comes into the window.
        Hand($"mousemove --window {_window} {x} {y} mousemove_relative 1 1 mousedown 1 mouseup 1");
        Await($"a click makes the lamp #{to:X6} at {x}, {y}", () => ColorUnderMouse(x, y) == to);
    }

    uint ColorUnderMouse(int x, int y)
    {
        const int HeaderLengthAt = 0, RowLengthAt = 48, ColorCountAt = 76, BytesAColor = 12;
        var mouse = Hand($"mousemove --window {_window} {x} {y} getmouselocation").Split(' ', ':');
        var dump = File.ReadAllBytes(Path.Combine(_folder, "Xvfb_screen0"));

        // A little to the left, because the mouse pointer is drawn on the screen too.
        var pixel = Number(HeaderLengthAt) + Number(ColorCountAt) * BytesAColor + int.Parse(mouse[3]) * Number(RowLengthAt) + (int.Parse(mouse[1]) - 12) * 4;
        return BitConverter.ToUInt32(dump, pixel) & 0xFFFFFF;

        int Number(int at) => BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(at));
    }

    string Hand(string line)
    {
        using var hand = new Running("xdotool", line.Split(), ("DISPLAY", _display));
        hand.End();
        return hand.Output.ReadToEnd().Trim();
    }

    void Await(string what, Func<bool> isSo)
    {
        for (var waiting = Stopwatch.StartNew(); !isSo(); Thread.Sleep(50))
            Assert.That(waiting.Elapsed < Hung.After && _game.LastWords == null, $"Waited in vain until {what}\n{_game.LastWords}");
    }
}
