namespace Lampway.Tests;

public class TwinklingTests : GameTest
{
    [Test]
    public void After_its_delay_a_light_rests_by_turns_dim_and_bright_within_its_ranges()
    {
        UseFiles(("objects/light.xml", """<object><Sprite /><Twinkling delayStart="2" minAlpha=".1" maxAlpha=".9" alphaRange=".2" holdDuration="1" /></object>"""));
        var light = World.Content.Template("light")!.Copy().Get<Sprite>()!;
        Player.Step(1.5f);
        Assert.That(light.color.A, Is.EqualTo(1));

        List<float> rests = [];
        for (var i = 0; i < 6; i++)
        {
            Player.Step(2);
            rests.Add(light.color.A);
            Assert.That(rests[i], i % 2 == 0 ? Is.InRange(.1f, .3f) : Is.InRange(.7f, .9f));
        }
        Assert.That(rests, Is.Unique);
    }
}
