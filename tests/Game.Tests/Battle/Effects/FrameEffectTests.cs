namespace Lampway.Tests;

public class FrameEffectTests : GameTest
{
    const string Spark = """
        <object name="spark"><Particles burst="1" life="5" /><Effect_AutoDestructParticles OnlyDeactivate="true" /></object>
        """;

    const string Figure = """
        <object x="1" scale="2">
          <Puppet rig="biped" />
          <PlayEffectByFrame>
            <totalAnim animName="idle"><effects startFrame="15" effectType="Test" effectName="spark" WHERE /></totalAnim>
          </PlayEffectByFrame>
          <object name="hand" x="1" />
        </object>
        """;

    Puppet _puppet = null!;

    Node? Shown => World.First<Effect_AutoDestructParticles>()?.Node;

    [TestCase(1, .5f)]
    [TestCase(.5f, 1)]
    public void It_comes_at_its_frame_of_the_first_round_only(float clipSpeed, float seconds)
    {
        Show().Speed = clipSpeed;
        Player.Step(seconds - .05f);
        Assert.That(Shown, Is.Null);
        Player.Step(.1f);
        Assert.That(Shown, Is.Not.Null);

        Player.Step(5.6f);
        Assert.That(Shown, Is.Null);
    }

    [Test]
    public void It_comes_even_if_a_whole_round_passes_in_one_tick()
    {
        Show().Speed = _puppet.LengthOf("idle") * 60;
        Tick();
        Assert.That(Shown, Is.Not.Null);
    }

    [TestCase("localPosition='0,1,0'", 1, 1, false)]
    [TestCase("localPosition='0,1,0' parent='#hand'", 3, 2, true)]
    [TestCase("localPosition='0,1,0' parent='#hand' isChildParent='false'", 3, 0, false)]
    public void It_is_put_where_its_entry_says(string where, float x, float y, bool follows)
    {
        Show(where);
        Player.Step(.6f);
        _puppet.Node.Position += Vector3.UnitX;

        Assert.That(Shown!.WorldPosition, Is.EqualTo(new Vector3(follows ? x + 1 : x, y, 0)));
    }

    [TestCase("", 0, false)]
    [TestCase("", 1, true)]
    [TestCase("skinName='heroes/gale/wyrm'", 1, false)]
    public void Another_clip_on_its_track_or_another_skin_leaves_it_out(string skin, int track, bool comes)
    {
        Show(skin);
        Player.Step(.2f);
        _puppet.Play("die", track: track);
        Player.Step(.8f);

        Assert.That(Shown, comes ? Is.Not.Null : Is.Null);
    }

    [Test]
    public void A_figure_from_the_pool_shows_it_again_only_at_its_frame_and_makes_no_second()
    {
        Show("parent='#hand'");
        Player.Step(.6f);
        var first = Shown;

        _puppet.Node.Active = false;
        _puppet.Node.Active = true;
        _puppet.Node.Get<PlayEffectByFrame>()!.StartFisrtAnimation();
        Player.Step(.4f);
        Assert.That(Shown, Is.Null);
        Player.Step(.2f);
        Assert.That(Shown, Is.Not.Null.And.SameAs(first));
    }

    [Test]
    public void A_missing_effect_is_a_mistake_in_the_file()
    {
        UseFiles(("objects/figure.xml", Figure.Replace("WHERE", "")));
        Assert.That(World.Content.Mistakes("figure"), Has.One.Contains("VFX/Test/spark"));
    }

    Playing Show(string where = "")
    {
        UseFiles(("objects/figure.xml", Figure.Replace("WHERE", where)), ("objects/VFX/Test/spark.xml", Spark));
        _puppet = World.Content.Template("figure")!.Copy().Get<Puppet>()!;
        return _puppet.Play("idle", loop: true);
    }
}
