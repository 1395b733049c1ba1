namespace Lampway.Tests;

public class MapDecorationTests : GameTest
{
    [TestCase(0, 0), TestCase(5, 3)]
    public void A_flame_without_a_time_to_flare_says_so_and_keeps_still(float least, float most)
    {
        var figure = Below("land/lava-bubble", out IgniteEnvironment flame);
        (flame.timeRandomMin, flame.timeRandomMax) = (least, most);
        flame.Node.Active = true;
        ExpectReport("[Evenironment] setup fail");
        Assert.That(Begun(figure, seconds: 10), Is.Zero);
    }

    [Test]
    public void A_figure_that_does_nothing_by_itself_answers_a_tap()
    {
        var figure = Below("land/frog", out EnvironmentAnimation frog);
        frog.animations = ["hop"];
        frog.timeRandom = 0;
        frog.Node.Active = true;
        Assert.That(Begun(figure, seconds: 30), Is.Zero);

        frog.OnPressed();
        Assert.That(figure.Now()!.Clip, Is.EqualTo("hop"));
    }

    [Test]
    public void All_effects_are_shown_in_their_order_if_so_many_are_asked_for()
    {
        var root = new Node("effects");
        List<Node> effects = [new("a", root), new("b", root), new("c", root)];
        var show = new Node("show") { Active = false }.Add<RandomEffect>();
        show.effectRoot = root;
        show.minEffects = 3;
        show.maxEffects = 3;
        show.delay2Effect = 1;
        show.duration = 2;
        show.Node.Active = true;

        List<string> seen = [];
        for (var second = 0; second < 5; second++)
        {
            Player.Step(second == 0 ? .5f : 1);
            seen.Add(string.Concat(effects.Where(it => it.Active).Select(it => it.Name)));
        }
        Assert.That(seen, Is.EqualTo(["", "a", "ab", "abc", "abc"]));
    }

    static Puppet Below<T>(string skin, out T decoration) where T : Component, new()
    {
        var figure = new Node("figure").Add<Puppet>();
        figure.skin = skin;
        decoration = new Node("decoration", figure.Node) { Active = false }.Add<T>();
        return figure;
    }

    int Begun(Puppet figure, float seconds)
    {
        var count = 0;
        figure.Began += _ => count++;
        Player.Step(seconds);
        return count;
    }
}
