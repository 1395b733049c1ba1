using System.Text.RegularExpressions;

namespace Bake.Sound;

/// <summary>A note or chord as it is written: its start in the tune and its length, both in eighths, and how hard it is struck.</summary>
readonly record struct Written(double At, double Eighths, int[] Keys, double Hard, int? Grace = null, bool IsAccented = false, bool IsShort = false)
{
    public double End => At + Eighths;
}

/// <summary>Reads what is written for one part (letters, figures and drum grids) into notes with their places in the tune.</summary>
sealed partial class Stave
{
    const double StrokeEighths = 0.9;
    const string Letter = "[a-g][#bn]?[',]*";

    readonly Tune _tune;
    readonly Part _part;
    readonly Voicing _voicing;
    readonly List<Written> _notes = [];

    // About the bar that is being read.
    int _bar;
    double _hard;
    SourceLine _line = null!;

    Stave(Tune tune, Part part)
    {
        _tune = tune;
        _part = part;
        _voicing = new Voicing(part.Octave);
    }

    double Start => _bar * _tune.BarEighths;

    Signature Signature => _tune.Bars[_bar].Section.Signature;

    public static List<Written> Read(Tune tune, Part part)
    {
        var stave = new Stave(tune, part);
        foreach (var (index, bar) in tune.Bars.Index())
        {
            if (!bar.Section.Passages.TryGetValue(part, out var passage))
                continue;

            if (passage.Line.Number > bar.Section.Line.Number && passage.Bars.Length > bar.Section.Chords.Count)
                throw passage.Line.Mistake($"{passage.Bars.Length} bars, but the section has {bar.Section.Chords.Count}");

            stave._bar = index;
            stave._line = passage.Line;
            stave._hard = passage.Hard.At((bar.Index + 0.5) / bar.Section.Chords.Count);
            stave.ReadBar(passage.Bars[bar.Index % passage.Bars.Length]);
        }
        return stave._notes;
    }

    void ReadBar(string text)
    {
        if (text.StartsWith('='))
            ReadFigure(text[1..].Trim());
        else if (GridPattern().IsMatch(text))
            ReadGrid(text.Replace(" ", ""));
        else if (text != "-")
            ReadNotes(text);
    }

    void ReadGrid(string steps)
    {
        var eighths = _tune.BarEighths / (double)steps.Length;
        foreach (var (i, step) in steps.Index().Where(it => it.Item != '.'))
        {
            var key = _part.DrumKey ?? throw Mistake($"a grid like x.x. needs hit= in the line of the part '{_part.Name}'");
            _notes.Add(new Written(Start + i * eighths, StrokeEighths, [key], _hard, IsAccented: step == 'X', IsShort: step == 'o'));
        }
    }

    void ReadNotes(string text)
    {
        var at = Start;
        foreach (var word in text.Split(' '))
        {
            var match = NotePattern().Match(word);
            if (!match.Success)
                throw Mistake($"no note '{word}'");

            var notes = match.Groups["notes"].Value;
            var mark = match.Groups["mark"].Value;
            var eighths = (match.Groups["eighths"] is { Success: true } written ? double.Parse(written.Value) : 1) / (match.Groups["half"].Success ? 2 : 1);
            var grace = match.Groups["grace"] is { Success: true } before ? Key(before.Value) : (int?)null;
            if (notes == "_")
                Hold(eighths);
            else if (notes != ".")
                _notes.Add(new Written(at, eighths, [.. notes.Split('+').Select(Key)], _hard, grace, IsAccented: mark == "!", IsShort: mark == "*"));
            at += eighths;
        }
        if (at - Start != _tune.BarEighths)
            throw Mistake($"'{text}' lasts {at - Start} eighths, a bar {_tune.BarEighths}");
    }

    /// <summary>Reads a figure: a pattern of chord tones that fills its bar evenly.</summary>
    void ReadFigure(string text)
    {
        var steps = _tune.Figures.GetValueOrDefault(text, text).Split(' ');
        var eighths = _tune.BarEighths / (double)steps.Length;
        var next = _tune.Bars[(_bar + 1) % _tune.Bars.Count].Chords[0];
        Chord? sounding = null;
        var held = ".";
        foreach (var (i, written) in steps.Index())
        {
            if (!StepPattern().IsMatch(written))
                throw Mistake($"no figure or step '{written}'{Spelling.Hint(written, _tune.Figures.Keys)}");

            var step = written.TrimEnd('!');
            var chord = _tune.Bars[_bar].Chords.First(chord => i * eighths < chord.Ends - 0.001);
            if (!ReferenceEquals(chord, sounding))
            {
                step = step == "_" && i > 0 ? held : step;   // a held note changes with the chord
                _voicing.MoveTo(sounding = chord, Signature);
            }
            if (step == "_")
            {
                Hold(eighths);
                continue;
            }
            held = step;
            if (step == ".")
                continue;

            int[] keys = [.. step.Select(sign => _voicing.Key(sign, next))];
            _notes.Add(new Written(Start + i * eighths, eighths, keys, _hard, IsAccented: written.EndsWith('!')));
        }
    }

    void Hold(double eighths)
    {
        var last = _notes.Count > 0 ? _notes[^1] : throw Mistake("'_' has no note to hold");
        _notes[^1] = last with { Eighths = last.Eighths + eighths };
    }

    int Key(string note) => Pitch.Key(note, _part.Octave, Signature, _line);

    ContentException Mistake(string what) => _line.Mistake($"bar {_tune.Bars[_bar].Index + 1}: {what}");

    [GeneratedRegex("^[xXo. ]+$")]
    private static partial Regex GridPattern();

    [GeneratedRegex("^(?:[._]|[1-9rtfo>]+)!?$")]
    private static partial Regex StepPattern();

    [GeneratedRegex($@"^(?:(?<grace>{Letter})\^)?(?<notes>[._]|{Letter}(?:\+{Letter})*)(?<eighths>[1-9]\d*)?(?<half>/)?(?<mark>[!*]?)$")]
    private static partial Regex NotePattern();
}
