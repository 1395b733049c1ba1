namespace Lampway.Desktop.Tests;

public class MixerTests
{
    const int Block = Mixer.BlockLength;

    static readonly SoundTake Take = new("any", 0);

    Recording _recording = null!;
    Recording? _fuller;
    Mixer _mixer = null!;

    [SetUp]
    public void BeginMixer() => _mixer = new Mixer((file, _, _) => file == "fuller" ? _fuller! : _recording);

    [Test]
    public void A_loop_joins_sample_by_sample_and_ends_with_its_round()
    {
        var round = Record(Enumerable.Range(1, 600).Select(i => i / 2000f));

        Follow(1, loops: true);
        var played = Mix(2);
        Follow(1);
        played.AddRange(Mix(2));

        Assert.That(played, Is.EqualTo(Enumerable.Repeat(round, 4).SelectMany(it => it).Concat(new float[4 * Block - 2400])).Within(1e-4));
    }

    [TestCase("softer", 0.06f), TestCase("stopped", 0), TestCase("suspended", 0)]
    public void It_begins_at_full_gain_and_no_change_clicks(string change, float last)
    {
        Record(Enumerable.Repeat(0.3f, 100));
        Follow(1, loops: true);
        var played = Mix(1);

        _mixer.Follow(change == "stopped" ? [] : [new Heard(1, Take, change == "softer" ? 0.2f : 1, Loops: true)], isSuspended: change == "suspended");
        played.AddRange(Mix(20));
        var reached = played[^1];
        Follow(1, loops: true);
        if (change != "stopped")
            played.AddRange(Mix(20));

        Assert.That(new[] { played[0], reached }, Is.EqualTo(new[] { 0.3f, last }).Within(1e-3));
        Assert.That(played[^1], Is.EqualTo(change == "stopped" ? 0 : 0.3f).Within(1e-3));
        Assert.That(played.Zip(played.Skip(1), (one, next) => Math.Abs(next - one)).Max(), Is.LessThan(0.002));
    }

    [Test]
    public void While_all_is_suspended_no_sound_plays_on_unheard()
    {
        Record(Enumerable.Repeat(0.1f, 40 * Block));
        _mixer.Follow([new Heard(1, Take, 1, Loops: false)], isSuspended: true);
        Mix(100);
        Follow(1);
        Assert.That(Mix(20)[^1], Is.EqualTo(0.1f).Within(1e-3));
    }

    [Test]
    public void Too_much_is_bent_below_the_wave_horns_peaks()
    {
        var rising = Record(Enumerable.Range(0, Block).Select(i => i / (float)Block));
        _mixer.Follow([new Heard(1, Take, 1, false), new Heard(2, Take, 2, false)], isSuspended: false);

        var played = Mix(1);

        Assert.That(played[..100], Is.EqualTo(rising[..100].Select(it => 3 * it)).Within(2e-4));
        Assert.That(played, Is.Ordered);
        Assert.That(played[^1], Is.InRange(0.38, 0.401));
    }

    [Test]
    public void A_sound_waits_for_its_samples_and_loses_none()
    {
        _recording = new Recording(2 * Block);
        Follow(1);
        Assert.That(Mix(1), Is.All.Zero);

        _recording.Append([.. Enumerable.Repeat(0.25f, Block)]);
        Assert.That(Mix(1), Is.All.EqualTo(0.25f).Within(1e-4));
    }

    [Test]
    public void Those_who_join_in_keep_time_with_the_others()
    {
        Record(Enumerable.Repeat(0.1f, 4 * Block));
        _fuller = new Recording(4 * Block);
        void Listen(float fullness) => _mixer.Follow([new Heard(1, new("any", 0, "fuller"), 1, Loops: false, From: 0.005, fullness)], isSuspended: false);
        Listen(0);
        Assert.That(Mix(1), Is.All.Zero, "Nothing should play while one of the two layers isn't loaded");

        _fuller.Append([.. Enumerable.Range(0, 4 * Block).Select(i => i / 16384f)]);
        var first = Mix(1);
        Assert.That(new[] { first[0], first[^1] }, Is.EqualTo(new[] { 0, 0.1f }).Within(1e-3), "A sound that begins in the middle should fade in, or it clicks");
        Listen(1);
        Mix(1);
        Assert.That(Mix(1)[0], Is.EqualTo(0.1f + (2 * Block + 2 * 220) / 16384f).Within(1e-3));
    }

    List<float> Record(IEnumerable<float> values)
    {
        var samples = values.ToList();
        _recording = new Recording(samples.Count);
        _recording.Append([.. samples]);
        return samples;
    }

    void Follow(float gain, bool loops = false) => _mixer.Follow([new Heard(1, Take, gain, loops)], isSuspended: false);

    List<float> Mix(int blocks)
    {
        var samples = new short[blocks * Block];
        for (var i = 0; i < blocks; i++)
            _mixer.Mix(samples.AsSpan(i * Block, Block));
        return [.. samples.Select(it => it / (float)short.MaxValue)];
    }
}
