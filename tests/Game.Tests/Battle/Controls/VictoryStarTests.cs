namespace Lampway.Tests;

public class VictoryStarTests : AudioTest
{
    const string Panel = """
        <object>
          <Canvas realTime="true" />
          <SoundStarVictory listStart="#star" listEfxVictory="#place" risingChimes="ui/star-second" />
          <object name="star" x="-90" /><object name="star" /><object name="star" x="90" /><object name="star" active="false" />
          <object name="place" y="100" /><object name="place" y="200" />
          <object name="effects" x="7">
            <EffectPlayer />
            <object name="sparks" active="false"><Particles burst="9" life="0.5" /></object>
            <object name="confetti" active="false"><Particles burst="9" life="0.5" /></object>
          </object>
        </object>
        """;

    SoundStarVictory _panel = null!;

    protected override ContentFiles Files => base.Files.With(("screens/stars.xml", Panel));

    IEnumerable<(string, Vector3)> Bursts => _panel.effects.Node.Children.Where(it => it.Active).Select(it => (it.Name, it.WorldPosition));

    [SetUp]
    public void ShowOverAFrozenBattle()
    {
        _panel = World.Content.Template("stars")!.Copy().Get<SoundStarVictory>()!;
        World.Clock.Scale = 0;
        Tick();
    }

    [TestCase(0, "ui/star"), TestCase(1, "ui/star-second"), TestCase(2, "ui/star")]
    public void An_earned_star_chimes_and_sparks_where_it_stands(int star, string chime)
    {
        _panel.PlaySoundStar(star);
        World.Step(0.2);
        Assert.That(Audible(), Is.EqualTo([chime]));
        Assert.That(Bursts, Is.EqualTo([("sparks", _panel.listStart[star].WorldPosition)]));

        World.Step(0.5);
        Assert.That(Bursts, Is.Empty);
    }

    [Test]
    public void A_star_that_was_not_earned_stays_quiet()
    {
        _panel.PlaySoundStar(3);
        Assert.That(Audible(), Is.Empty);
        Assert.That(Bursts, Is.Empty);
    }

    [Test]
    public void Victory_bursts_come_one_after_another_and_not_again_when_the_panel_returns()
    {
        var expected = _panel.listEfxVictory.ConvertAll(place => ("confetti", place.WorldPosition));
        _panel.Run(_panel.IShowEffectVictory());
        Assert.That(Bursts, Is.EqualTo(expected[..1]));
        Tick();
        Assert.That(Bursts, Is.EqualTo(expected));

        _panel.Node.Active = false;
        _panel.Node.Active = true;
        Assert.That(Bursts, Is.Empty);
    }
}
