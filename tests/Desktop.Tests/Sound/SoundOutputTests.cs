namespace Lampway.Desktop.Tests;

public class SoundOutputTests : WorldTest
{
    protected override ContentFiles Files => ContentFiles.OfProject().With(("built/sound/lost.card", "kind Battle\ntake sound/lost.1.ogg 44100"));

    [TestCase("ui/confirm", false, "Unplugged after the first sound")]
    [TestCase("ui/confirm", true, "None")]
    [TestCase("lost", false, "lost.1.ogg can't be read")]
    public void What_goes_wrong_is_told_once_and_the_game_goes_on(string sound, bool hasNoDevice, string report)
    {
        using var output = new SoundOutput(World, () => hasNoDevice ? throw new IOException("None") : new FrailDevice());
        World.Sound.Play(SoundClip.All(World.Content.Files)[sound]);

        SpinWait.SpinUntil(() =>
        {
            output.Update();
            return Host.Reports.Count > 0;
        }, Hung.After);
        output.Update();

        Assert.That(Host.Reports.Select(it => it.How), Is.EqualTo(new[] { sound == "lost" ? Severity.Error : Severity.Info }));
        ExpectReport(report);
    }

    [Test]
    public void When_headphones_are_pulled_out_what_is_left_plays_on()
    {
        var opened = 0;
        var left = new Loudspeaker();
        using var output = new SoundOutput(World, () => ++opened switch { 1 => new FrailDevice(), 2 => throw new IOException("None"), _ => left }, pause: .01f);
        World.Sound.Play(SoundClip.All(World.Content.Files)["ui/confirm"]);

        Assert.That(SpinWait.SpinUntil(() =>
        {
            output.Update();
            return left.HasPlayed;
        }, Hung.After));
        output.Update();
        ExpectReport("Unplugged after the first sound");
        ExpectReport("None");
    }

    sealed class Loudspeaker : ISoundDevice
    {
        public volatile bool HasPlayed;

        public bool WantsMore() => !HasPlayed;
        public void Play(short[] block) => HasPlayed = true;
        public void Dispose() { }
    }

    sealed class FrailDevice : ISoundDevice
    {
        bool _wantsMore;

        public bool WantsMore() => _wantsMore = !_wantsMore;

        public void Play(short[] block)
        {
            if (block.Max() > 1000)
                throw new IOException("Unplugged after the first sound");
        }

        public void Dispose() { }
    }
}
