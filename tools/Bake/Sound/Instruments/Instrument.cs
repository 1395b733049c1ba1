using System.Collections.Concurrent;
using MeltySynth;

namespace Bake.Sound;

/// <summary>A note as it is played: its start and length in seconds, its key, and how hard it is struck, from 1 to 127.</summary>
readonly record struct Note(double At, double Seconds, int Key, double Hard);

/// <summary>Controllers of an instrument, by their MIDI numbers.</summary>
enum Knob { Bank = 0, Vibrato = 1, Volume = 7, Expression = 11 }

/// <summary>Sets a controller at a moment, to a value from 0 to 127.</summary>
readonly record struct Turn(double At, Knob Knob, double Value);

/// <summary>Plays notes on the samples of one instrument.</summary>
/// <param name="font">A sound font that contains only this instrument.</param>
sealed class Instrument(SampleFont font)
{
    const int Block = 128, Hardest = 127;
    const int DrumBank = 128, DrumChannel = 9;
    const int KeyUp = 0x80, KeyDown = 0x90, SetKnob = 0xB0, ChoosePreset = 0xC0;

    readonly SoundFont _samples = new(new MemoryStream(SampleFontFile.Write(font.Unpacked())));
    readonly ConcurrentDictionary<int, double> _onsets = new();

    /// <summary>Returns how many seconds a note of this key takes to be heard. Musicians begin earlier by that time.</summary>
    public double Onset(int key) => _onsets.GetOrAdd(key, MeasureOnset);

    public Stereo Play(List<Note> notes, double tailSeconds)
    {
        var sound = new Stereo(Stereo.Samples(notes.Max(note => note.At + note.Seconds) + tailSeconds));
        Play(notes, [], sound);
        return sound;
    }

    /// <param name="sound">Receives the result. Its old content is erased.</param>
    public void Play(List<Note> notes, List<Turn> turns, Stereo sound)
    {
        Array.Clear(sound.Left);
        Array.Clear(sound.Right);
        var preset = _samples.Presets[0];
        var channel = preset.BankNumber == DrumBank ? DrumChannel : 0;
        var settings = new SynthesizerSettings(sound.Rate) { EnableReverbAndChorus = false, MaximumPolyphony = 128, BlockSize = Block };
        var player = new Synthesizer(_samples, settings);
        if (channel != DrumChannel)
            player.ProcessMidiMessage(channel, SetKnob, (int)Knob.Bank, preset.BankNumber);
        player.ProcessMidiMessage(channel, ChoosePreset, preset.PatchNumber, 0);
        player.ProcessMidiMessage(channel, SetKnob, (int)Knob.Volume, Hardest);

        var messages = Messages(notes, turns).OrderBy(it => it.At).ThenBy(it => it.Command switch { KeyUp => 0, SetKnob => 1, _ => 2 }).ToList();
        for (int at = 0, next = 0; at + Block <= sound.Length; at += Block)
        {
            for (; next < messages.Count && messages[next].At * sound.Rate <= at; next++)
                player.ProcessMidiMessage(channel, messages[next].Command, messages[next].Subject, messages[next].Value);
            if (player.ActiveVoiceCount > 0)
                player.Render(sound.Left.AsSpan(at, Block), sound.Right.AsSpan(at, Block));
        }
    }

    static IEnumerable<Message> Messages(List<Note> notes, List<Turn> turns)
    {
        foreach (var turn in turns)
            yield return new Message(turn.At, SetKnob, (int)turn.Knob, (int)Math.Clamp(turn.Value, 0, Hardest));

        foreach (var onKey in notes.GroupBy(note => note.Key).Select(same => same.OrderBy(note => note.At).ToList()))
        {
            foreach (var (i, note) in onKey.Index())
            {
                var struckAgain = i + 1 < onKey.Count ? onKey[i + 1].At : double.MaxValue;
                yield return new Message(note.At, KeyDown, note.Key, (int)Math.Clamp(note.Hard, 1, Hardest));
                yield return new Message(Math.Min(note.At + note.Seconds, struckAgain), KeyUp, note.Key, 0);
            }
        }
    }

    /// <summary>Measures after how many seconds a note reaches half of its level.</summary>
    double MeasureOnset(int key)
    {
        const double listenSeconds = 0.4, stepSeconds = 0.01, latestSeconds = 0.15;
        var note = Play([new Note(0, listenSeconds, key, Hard: 90)], tailSeconds: stepSeconds);
        var energies = note.Left.Chunk(Stereo.Samples(stepSeconds)).Take((int)(listenSeconds / stepSeconds))
            .Select(step => step.Sum(it => it * it)).ToList();
        var heard = energies.Max() / 4;
        return Math.Min(latestSeconds, energies.FindIndex(energy => energy >= heard) * stepSeconds);
    }

    readonly record struct Message(double At, int Command, int Subject, int Value);
}
