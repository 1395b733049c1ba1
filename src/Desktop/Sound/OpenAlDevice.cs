using System.Runtime.InteropServices;

namespace Lampway.Desktop;

/// <summary>
/// The machine's sound device, through the OpenAL library that comes with MonoGame. MonoGame's own sound stream notices only once a frame that a block has been
/// played. To survive slow frames, it would need more blocks in advance, and every sound would come later.
/// </summary>
sealed class OpenAlDevice : ISoundDevice
{
    /// <summary>How many blocks are queued in advance: `FirstBlocks` (46 ms), and one more each time they run out, up to `MostBlocks`.</summary>
    const int FirstBlocks = 4, MostBlocks = 12;

    const string Library = "openal", SystemLibrary = "libasound.so.2";
    const int Frequency = 0x1007, Connected = 0x313;                                 // OpenAL's ids for properties of a sound device
    const int State = 0x1010, BuffersProcessed = 0x1016, DirectChannels = 0x1033;    // OpenAL's ids for properties of a source (it plays blocks)
    const int Playing = 0x1012, Stopped = 0x1014, RemixUnmatched = 2, Stereo16 = 0x1103;

    /// <summary>Ignores the sound library's messages. In a field, so that it isn't collected while native code still calls it.</summary>
    static readonly Action Ignore = () => { };

    readonly nint _device, _context;
    readonly uint _source;
    readonly Stack<uint> _freeBuffers = [];
    int _buffers;

    OpenAlDevice(nint device, nint context)
    {
        _device = device;
        _context = context;
        alcMakeContextCurrent(context);
        alGenSources(1, out _source);
        alSourcei(_source, DirectChannels, RemixUnmatched);   // plays left and right as they are, instead of placing them round the player
        while (_buffers < FirstBlocks)
            AddBuffer();
    }

    public static ISoundDevice Open()
    {
        if (!NativeLibrary.TryLoad(Library, typeof(OpenAlDevice).Assembly, null, out _))
            throw new IOException("The sound library can't be loaded");

        var device = alcOpenDevice(0);
        var context = device == 0 ? 0 : alcCreateContext(device, [Frequency, SoundTake.SamplesPerSecond, 0]);
        if (context != 0)
            return new OpenAlDevice(device, context);

        if (device != 0)
            alcCloseDevice(device);
        throw new IOException("There is no sound device");
    }

    /// <summary>Keeps the sound libraries from printing every device that they have tried if the machine has none.</summary>
    public static void HushLibraries()
    {
        if (!OperatingSystem.IsLinux())
            return;

        _ = setenv("ALSOFT_LOGLEVEL\0"u8.ToArray(), "0\0"u8.ToArray(), overwrite: 0);
        if (NativeLibrary.TryLoad(SystemLibrary, out _))
            _ = snd_lib_error_set_handler(Ignore);
    }

    public bool WantsMore()
    {
        alcGetIntegerv(_device, Connected, 1, out var isConnected);
        if (isConnected == 0)
            throw new IOException("The sound device is gone");

        alGetSourcei(_source, State, out var state);
        alGetSourcei(_source, BuffersProcessed, out var played);
        for (; played > 0; played--)
        {
            alSourceUnqueueBuffers(_source, 1, out var buffer);
            _freeBuffers.Push(buffer);
        }
        if (state == Stopped)
        {
            alSourceRewind(_source);
            if (_buffers < MostBlocks)
                AddBuffer();
        }
        if (state != Playing && _freeBuffers.Count == 0)
            alSourcePlay(_source);
        return _freeBuffers.Count > 0;
    }

    public void Play(short[] block)
    {
        var buffer = _freeBuffers.Pop();
        alBufferData(buffer, Stereo16, block, block.Length * sizeof(short), SoundTake.SamplesPerSecond);
        alSourceQueueBuffers(_source, 1, in buffer);
    }

    public void Dispose()
    {
        alcMakeContextCurrent(0);
        alcDestroyContext(_context);
        alcCloseDevice(_device);
    }

    void AddBuffer()
    {
        alGenBuffers(1, out var buffer);
        _freeBuffers.Push(buffer);
        _buffers++;
    }

    [DllImport("libc")] static extern int setenv(byte[] name, byte[] value, int overwrite);
    [DllImport(SystemLibrary)] static extern int snd_lib_error_set_handler(Action handler);

    [DllImport(Library)] static extern nint alcOpenDevice(nint name);
    [DllImport(Library)] static extern void alcCloseDevice(nint device);
    [DllImport(Library)] static extern nint alcCreateContext(nint device, int[] settings);
    [DllImport(Library)] static extern void alcMakeContextCurrent(nint context);
    [DllImport(Library)] static extern void alcDestroyContext(nint context);
    [DllImport(Library)] static extern void alcGetIntegerv(nint device, int setting, int count, out int value);
    [DllImport(Library)] static extern void alGenBuffers(int count, out uint buffer);
    [DllImport(Library)] static extern void alBufferData(uint buffer, int format, short[] samples, int bytes, int samplesPerSecond);
    [DllImport(Library)] static extern void alGenSources(int count, out uint source);
    [DllImport(Library)] static extern void alSourcei(uint source, int setting, int value);
    [DllImport(Library)] static extern void alGetSourcei(uint source, int setting, out int value);
    [DllImport(Library)] static extern void alSourceQueueBuffers(uint source, int count, in uint buffer);
    [DllImport(Library)] static extern void alSourceUnqueueBuffers(uint source, int count, out uint buffer);
    [DllImport(Library)] static extern void alSourcePlay(uint source);
    [DllImport(Library)] static extern void alSourceRewind(uint source);
}
