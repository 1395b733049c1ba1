using System.Collections.Concurrent;

namespace Lampway.Desktop;

/// <summary>Plays what a world has to be heard, on a thread of its own: a slow frame leaves no gap. While there is no sound device it stays silent.</summary>
sealed class SoundOutput : IDisposable
{
    const int RestMilliseconds = 3;
    static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(1);

    readonly World _world;
    readonly Recordings _recordings;
    readonly Mixer _mixer;
    readonly Thread _thread;
    readonly List<Heard> _heard = [];

    /// <summary>From other threads; only the game's own may report.</summary>
    readonly ConcurrentQueue<(Severity How, string What)> _reports = new();
    readonly ManualResetEventSlim _ending = new();

    /// <param name="open">Another device than the machine's. It is opened on the sound's thread, since that may take seconds.</param>
    /// <param name="pause">Seconds between two looks for a device while there is none.</param>
    public SoundOutput(World world, Func<ISoundDevice>? open = null, float pause = 2)
    {
        OpenAlDevice.HushLibraries();
        _world = world;
        _recordings = new Recordings(world.Content.Files, failure => _reports.Enqueue((Severity.Error, $"[Sound] {failure}")));
        _mixer = new Mixer(_recordings.Of);
        _thread = new Thread(() => Run(open ?? OpenAlDevice.Open, TimeSpan.FromSeconds(pause))) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.Highest };
        _thread.Start();
    }

    /// <summary>Once a frame, after the world's step.</summary>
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
                // Windows moves no sound over when headphones are pulled out: the game has to open what is left.
                _reports.Enqueue((Severity.Info, $"[Sound] {failure.Message}; the game goes on in silence until there is one"));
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

/// <summary>Takes blocks of samples, left and right in turn. When it fails, it throws an <see cref="IOException"/>.</summary>
interface ISoundDevice : IDisposable
{
    bool WantsMore();

    void Play(short[] block);
}
