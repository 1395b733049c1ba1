using System.Collections.Concurrent;

namespace Lampway.Desktop;

/// <summary>Plays the sounds of a world on its own thread, so that slow frames cause no gaps. Without a sound device, it waits for one.</summary>
sealed class SoundOutput : IDisposable
{
    const int RestMilliseconds = 3;
    static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(1);

    readonly World _world;
    readonly Recordings _recordings;
    readonly Mixer _mixer;
    readonly Thread _thread;
    readonly List<Heard> _heard = [];

    /// <summary>Messages from other threads. Only the game's thread may report them.</summary>
    readonly ConcurrentQueue<(Severity How, string What)> _reports = new();
    readonly ManualResetEventSlim _ending = new();

    /// <param name="open">Opens the sound device; by default the machine's. Called on the sound's thread, because it may take seconds.</param>
    /// <param name="pause">How many seconds to wait before looking for a device again.</param>
    public SoundOutput(World world, Func<ISoundDevice>? open = null, float pause = 2)
    {
        OpenAlDevice.HushLibraries();
        _world = world;
        _recordings = new Recordings(world.Content.Files, failure => _reports.Enqueue((Severity.Error, $"[Sound] {failure}")));
        _mixer = new Mixer(_recordings.Of);
        _thread = new Thread(() => Run(open ?? OpenAlDevice.Open, TimeSpan.FromSeconds(pause))) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.Highest };
        _thread.Start();
    }

    /// <summary>Call it once a frame, after the world's step: passes on which sounds to play.</summary>
    public void Update()
    {
        _world.Sound.Listen(_heard);
        _mixer.Follow(_heard, _world.IsSuspended);
        while (_reports.TryDequeue(out var report))
            _world.ReportOnce(report.How, report.What);
    }

    public void Dispose()
    {
        _ending.Set();
        _thread.Join(LongestFarewell);
    }

    void Run(Func<ISoundDevice> open, TimeSpan pause)
    {
        while (!_ending.IsSet)
        {
            try
            {
                using var device = open();
                PlayOn(device);
            }
            catch (IOException failure)
            {
                // When headphones are unplugged, their device may be gone: the game must then open another one.
                _reports.Enqueue((Severity.Info, $"[Sound] {failure.Message}; the game goes on in silence until it finds a device"));
                _ending.Wait(pause);
            }
        }
    }

    void PlayOn(ISoundDevice device)
    {
        _recordings.PrepareInterface();
        var block = new short[Mixer.BlockLength];
        while (!_ending.IsSet)
        {
            while (!_ending.IsSet && device.WantsMore())
            {
                _mixer.Mix(block);
                device.Play(block);
            }
            Thread.Sleep(RestMilliseconds);
        }
    }
}

/// <summary>Plays blocks of samples, left and right alternating. Throws an <see cref="IOException"/> if the device fails.</summary>
interface ISoundDevice : IDisposable
{
    bool WantsMore();

    void Play(short[] block);
}
