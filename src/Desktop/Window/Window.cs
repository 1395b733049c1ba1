using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Lampway.Desktop;

/// <summary>The only window of the process, with its graphics device. A second one would crash the process, even after the first has closed.</summary>
sealed class Window : IDisposable
{
    public const int LeastWidth = 1120, LeastHeight = 630;

    readonly Frames _frames;

    /// <param name="waitsForDisplay">True to show frames only between two refreshes of the display, so that none is torn.</param>
    /// <param name="suitsDisplay">True if the size may suit the display: larger if the player has everything enlarged, smaller if there is no room.</param>
    /// <param name="isFullScreen">True to open in full screen. The size is then that of the window to which the player can switch back.</param>
    public Window(int width, int height, bool waitsForDisplay = true, bool suitsDisplay = false, bool isFullScreen = false)
    {
        LargeBlocks.GoBackToSystem();
        try
        {
            // Otherwise Windows enlarges a small picture, which looks blurred.
            Sdl.SetHint("SDL_WINDOWS_DPI_AWARENESS", "permonitorv2");

            // On Linux, the library can miss that the mouse button was released while the window had no focus, and then reports no MouseDown for the
            // next press. With this option, it also reports every press as a touch by the mouse.
            if (OperatingSystem.IsLinux())
                Sdl.SetHint("SDL_MOUSE_TOUCH_EVENTS", "1");
            _frames = new Frames { IsFullScreen = isFullScreen };
            if (!Sdl.HasDisplay)
                throw new Refusal(ExitCode.Failed, "There is no display to open a window on. On Linux, that may also mean that libX11 or libXext is missing.");

            if (suitsDisplay && Sdl.Room() is var (roomWidth, roomHeight, scaling))
                (width, height) = SizeWithin(roomWidth, roomHeight, scaling, width, height);
            _frames.Open(width, height, waitsForDisplay);
        }
        catch (Exception error) when (error is not Refusal && FailureNotice.MissingLibrary(error) == null)
        {
            throw new Refusal(ExitCode.Failed, "No window with OpenGL could be opened. Is a graphics driver installed?", error);
        }
    }

    public GraphicsDevice Device => _frames.GraphicsDevice;
    public Xna.GameWindow Events => _frames.Window;
    public int Width => Device.PresentationParameters.BackBufferWidth;
    public int Height => Device.PresentationParameters.BackBufferHeight;

    public bool IsFullScreen => _frames.IsFullScreen;

    /// <summary>Scales a window's size as much as the player has everything enlarged, or less, so that it and its frame fit into the room.</summary>
    public static (int Width, int Height) SizeWithin(int roomWidth, int roomHeight, float scaling, int width, int height)
    {
        const int Borders = 16, TitleBar = 40;
        var scale = Math.Min(scaling, Math.Min((roomWidth - Borders * scaling) / width, (roomHeight - TitleBar * scaling) / height));
        return ((int)(width * scale), (int)(height * scale));
    }

    /// <summary>Switches between the window and the whole desktop.</summary>
    public void SwitchFullScreen() => Sdl.SetFullScreen(Events.Handle, _frames.IsFullScreen = !IsFullScreen);

    /// <summary>Calls <paramref name="frame"/> again and again, after the window's events, until the window is closed.</summary>
    /// <param name="closing">Called when the player wants to close the window, which then stays open until <see cref="Close"/>. Null closes it at once.</param>
    public void Run(Action frame, Action? closing = null)
    {
        _frames.Frame = frame;
        _frames.Closing = closing;
        _frames.Run();
    }

    /// <summary>Shows the frame that was drawn.</summary>
    public void Present() => _frames.Present();

    public void Close()
    {
        // The library may start one more frame before it stops.
        _frames.Frame = null;
        _frames.Exit();
    }

    public void Dispose() => _frames.Dispose();

    /// <summary>MonoGame's main loop, without its own timing and drawing.</summary>
    sealed class Frames : Xna.Game
    {
        public Action? Frame, Closing;
        public bool IsFullScreen;

        int _width, _height;

        public void Open(int width, int height, bool waitsForDisplay)
        {
            (_width, _height) = (width, height);
            IsFixedTimeStep = false;
            InactiveSleepTime = TimeSpan.Zero;
            IsMouseVisible = true;
            Window.Title = LockScene.Title;
            Window.AllowUserResizing = true;
            var graphics = new Xna.GraphicsDeviceManager(this)
            {
                GraphicsProfile = GraphicsProfile.HiDef,
                PreferredBackBufferWidth = width,
                PreferredBackBufferHeight = height,
                PreferredDepthStencilFormat = DepthFormat.None,
                SynchronizeWithVerticalRetrace = waitsForDisplay,
            };
            graphics.ApplyChanges();
        }

        public void Present() => EndDraw();

        // Sets the window's least size. Earlier, the window is still smaller than that, and enlarging it would count as the player's choice.
        protected override void BeginRun()
        {
            Sdl.SetLeastSize(Window.Handle, Math.Min(_width, LeastWidth), Math.Min(_height, LeastHeight));
            if (IsFullScreen)
                Sdl.SetFullScreen(Window.Handle, isFull: true);
        }

        protected override void Update(Xna.GameTime gameTime) => Frame?.Invoke();

        protected override bool BeginDraw() => false;

        protected override void OnExiting(object sender, Xna.ExitingEventArgs args)
        {
            args.Cancel = Frame != null && Closing != null;
            if (args.Cancel)
                Closing!();
        }
    }
}
