namespace Lampway.Tests;

public class DecorationTests : WorldTest
{
    protected override ContentFiles Files => ContentFiles.None(typeof(Drift).Assembly);

    [TestCase(1, 20, 0, 1)]
    [TestCase(3.5f, 40, 30, 1)]
    [TestCase(6, 10, 50, -1)]
    [TestCase(8.5f, 30, 0, 1)]
    public void A_drifter_keeps_its_speed_round_corners_faces_its_way_and_begins_anew(float seconds, float x, float y, float facing)
    {
        var walker = Show("""<object><Group /><Drift way="0,0 40,0 40,50 -10,50" speed="20" turns="true" /></object>""");
        World.Clock.Scale = 0;

        World.Step(seconds);

        Assert.That(Vector3.Distance(walker.Position, new Vector3(x, y, 0)), Is.LessThan(.1f));
        Assert.That(walker.Scale.X, Is.EqualTo(facing));
    }

    [Test]
    public void A_drifter_is_unseen_when_it_jumps_back_to_its_start()
    {
        var cloud = Show("""<object><Group /><Drift way="0,0 100,0" speed="10" begun=".5" /></object>""");
        var halfway = cloud.Get<Group>()!.alpha;

        World.Step(4.98);
        var before = cloud.Get<Group>()!.alpha;
        World.Step(.04);

        Assert.That(new[] { halfway, before, cloud.Get<Group>()!.alpha }, Is.EqualTo(new[] { 1f, 0, 0 }).Within(.05));
    }

    [Test]
    public void A_light_wavers_within_its_bounds_and_leaves_the_chance_of_the_game_alone()
    {
        var light = Show("""<object><Sprite color="#FFFFFF80" /><Flicker dims=".5" /></object>""").Get<Sprite>()!;
        List<float> alphas = [];

        for (var i = 0; i < 600; i++, Tick())
            alphas.Add(light.color.A);

        Assert.That((alphas.Min(), alphas.Max()), Is.EqualTo((.28f, .48f)).Within(.03f));
        using var untouched = NewWorld(Files);
        Assert.That(World.Random.Next(), Is.EqualTo(untouched.Random.Next()));
        World.Enter();
    }

    Node Show(string template)
    {
        UseFiles(("objects/sample.xml", template));
        return World.Content.Template("sample")!.Copy();
    }
}
