using Bake.Sound;

namespace Bake.Tests;

/// <summary>Tests with small sources written in one string, in which " / " ends a line.</summary>
public class SoundSourceTests
{
    const string Effect = "effect a kind=battle / ";
    const string Band = "meter 2/4 / key f# / part flute Flute octave=4 / section one / chords G | D / ";   // what follows is line 6

    static readonly ContentFiles Project = ContentFiles.OfProject();

    [TestCase("noise", 1, "needs a line 'effect NAME'")]
    [TestCase("effect a / noise", 1, "kind= is missing")]
    [TestCase("effect a kind=batle", 1, "did you mean 'battle'?")]
    [TestCase("effect a kind=battle take=3", 1, "did you mean 'takes'?")]
    [TestCase("effect a kind=battle like=b", 1, "no earlier effect 'b'")]
    [TestCase(Effect + "noise / effect a kind=battle", 3, "two sounds are named 'test/a'")]
    [TestCase(Effect + "noise volume=0>0@1", 1, "nothing of 'test/a' can be heard")]
    [TestCase(Effect + "nose", 2, "did you mean 'noise'?")]
    [TestCase(Effect + "noise / noise pitch=3", 3, "'pitch' means nothing here")]
    [TestCase(Effect + "tone gain=loud", 2, "'loud' is no number")]
    [TestCase(Effect + "tone volume=0>1>0@1", 2, "a later time")]
    [TestCase(Effect + "pluck pitch=0", 2, "pitch must be more than 0")]
    [TestCase(Effect + "play on=Harb", 2, "did you mean 'Harp'?")]
    [TestCase(Effect + "say imp text=ha", 2, "no throat 'imp'")]
    [TestCase("throat imp size=big / " + Effect + "say imp text=ha", 1, "'big' is no number")]
    [TestCase("throat imp / " + Effect + "say imp text=haz", 3, "no speech sound 'z'")]
    [TestCase(Band + "flute mf g4", 1, "no line 'play'")]
    [TestCase(Band + "play two", 6, "no section 'two'")]
    [TestCase(Band + "flut mf g4", 6, "did you mean 'flute'?")]
    [TestCase(Band + "flute g4", 6, "no dynamic 'g4'")]
    [TestCase(Band + "chords G | H", 6, "no chord 'H'")]
    [TestCase(Band + "chords G:2 D:4", 6, "lasts 6 eighths, a bar 4")]
    [TestCase(Band + "flute mf g4 / | a2 b / play one", 6, "bar 2: 'a2 b' lasts 3 eighths, a bar 4")]
    [TestCase(Band + "flute mf g4 | a4 | b4 / play one", 6, "3 bars, but the section has 2")]
    [TestCase(Band + "flute mf h4 / play one", 6, "no note 'h4'")]
    [TestCase(Band + "flute mf _4 / play one", 6, "no note to hold")]
    [TestCase(Band + "figure rock r 1 / flute mf = rok / play one", 7, "did you mean 'rock'?")]
    [TestCase(Band + "flute mf x.x. / play one", 6, "needs hit=")]
    [TestCase(Band + "loop / flute mf g4 / play one", 4, "a line 'lead' must say who carries the tune")]
    [TestCase(Band + "lead flute / play one", 4, "'flute' is to lead, but doesn't play")]
    [TestCase(Band + "part horn French Horns octave=3 level=-1 / flute mf g4 / horn mf g4 / lead flute / play one", 4, "horn is too loud: -1.0 LU against flute")]
    public void A_mistake_names_file_and_line(string text, int line, string words)
    {
        var mistake = Assert.Throws<ContentException>(() => Source(text).Render(1, Orchestra.Of(Project)))!;
        Assert.That(mistake.Message, Does.StartWith($"{PathOf(text)}({line}): ").And.Contain(words));
    }

    [TestCase("f2 c#' eb,/ fn/ | d^g+b2 _2", "0:f#4 2:c#5 3:d#3 3.5:f4 4:g4+b4")]
    [TestCase("= r 123 f > | = r _ . o", "0:g3 1:d4+g4+b4 2:d4 3:e3 4:d3 7:d4")]
    public void Letters_and_figures_become_notes(string bars, string notes)
    {
        var tune = (Tune)Source($"{Band}flute mf {bars} / play one");
        var written = Stave.Read(tune, tune.Parts["flute"]).Select(note => $"{note.At}:{string.Join('+', note.Keys.Select(Pitch.Name))}");
        Assert.That(string.Join(' ', written), Is.EqualTo(notes));
    }

    [Test]
    public void A_drums_grid_has_accents_and_short_strokes_and_is_heard_from_its_seat()
    {
        var tune = (Tune)Source(Band + "part blocks Temple Blocks hit=58 pan=-80 room=0 / blocks f X.xo | - / play one");
        var strokes = Stave.Read(tune, tune.Parts["blocks"]);
        var sound = tune.Render(1, Orchestra.Of(Project)).Sound;

        Assert.That(strokes.Select(stroke => (stroke.At, stroke.IsAccented, stroke.IsShort)), Is.EqualTo(new[] { (0.0, true, false), (2, false, false), (3, false, true) }));
        Assert.That(sound.Left.Max(), Is.GreaterThan(2 * sound.Right.Max()));
    }

    [TestCase("g4 | a4", "")]
    [TestCase("g,4 | a4", "one, bar 1: flute g3 can't be played")]
    [TestCase("g4 | b4", "one, bar 2: flute b4 is not in D")]
    [TestCase("g2 f+g2 | a4", "one, bar 1: flute g4 clashes with flute f#4")]
    [TestCase("g4 | b4 / meant 2", "")]
    public void The_check_finds_wrong_notes(string bars, string fault) =>
        Assert.That(string.Concat(TuneCheck.Faults((Tune)Source($"{Band}flute mf {bars} / play one"))),
            Is.EqualTo(fault == "" ? "" : $"sound/test/a.tune(6): {fault}"));

    [TestCase("noise", "noise   # a remark / ", "")]
    [TestCase("noise", "noise gain=1", "a b")]
    [TestCase("size=1", "size=2", "c")]
    [TestCase("shift=2", "shift=3", "b")]
    public void Only_the_recipes_of_what_sounds_different_change(string before, string after, string changed)
    {
        const string text = "throat imp size=1 / " + Effect + "noise / effect b kind=battle like=a shift=2 / effect c kind=voice / say imp text=ha";
        var jobs = SoundJobs.Plan(FilesOf(text)).Zip(SoundJobs.Plan(FilesOf(text.Replace(before, after))));
        Assert.That(string.Join(' ', jobs.Where(it => it.First.Recipe != it.Second.Recipe).Select(it => it.First.Name[^1])), Is.EqualTo(changed));
    }

    [Test]
    public void A_take_is_always_the_same_and_unlike_the_next()
    {
        const string text = "effect a kind=battle takes=2 room=10 / noise / ring times=3 / play on=Marimba";
        byte[] Take(int take) => Vorbis.Encode(Source(text).Render(take, Orchestra.Of(Project)).Sound, loops: false);
        Assert.That(Take(1), Is.EqualTo(Take(1)).And.Not.EqualTo(Take(2)));
    }

    [Test]
    public void The_meter_agrees_with_the_standard_and_overlooks_rests()
    {
        // The standard says that a sine of 1 kHz at -23 dB on both sides measures -23 LUFS.
        var sine = Stereo.Centred([.. Enumerable.Range(0, 20 * Stereo.FullRate).Select(i => 0.0708f * (float)Math.Sin(Math.Tau * 1000 * i / Stereo.FullRate))]);
        var withRest = new Stereo(2 * sine.Length);
        withRest.Add(sine);
        Assert.That(new[] { Meter.Whole(withRest), Meter.LoudestMoment(withRest) }, Is.All.EqualTo(-23).Within(0.1));
    }

    [Test]
    public void A_cut_font_holds_the_listed_instruments_and_they_sound_as_before()
    {
        var full = File.ReadAllBytes(Project.OnDisk(Orchestra.FontFile)!);
        var cut = SampleFontFile.Read(InstrumentCutter.Cut(full, Project.With((Orchestra.ListFile, "Marimba\nTemple Blocks # typing"))));
        float[] Played(SampleFont font) => new Instrument(font.Only(["Temple Blocks"])).Play([new Note(0, 0.1, 60, 90)], tailSeconds: 0.1).Left;

        Assert.That(cut.Presets.Select(preset => preset.Name), Is.EquivalentTo(new[] { "Marimba", "Temple Blocks" }));
        Assert.That(Played(cut), Is.EqualTo(Played(SampleFontFile.Read(full))).And.Some.Not.Zero);
    }

    static string PathOf(string text) => text.StartsWith(Band) ? "sound/test/a.tune" : "sound/test/a.fx";

    static ContentFiles FilesOf(string text) => ContentFiles.None().With((PathOf(text), text.Replace(" / ", "\n")));

    static SoundSource Source(string text) => SoundJobs.Sources(FilesOf(text))[0];
}
