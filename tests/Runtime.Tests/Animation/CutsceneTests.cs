/*
 * Checks how a Cutscene orders its cues, moves the camera, starts clips and ends. Play puts a
 * Stage and a Cutscene on one node; the cues call the Stage's methods by name, and each adds a
 * word to Heard, as does the Ended event, so one string shows both what happened and in which
 * order.
 */
namespace Runtime.Tests;

public class CutsceneTests : WorldTest
{
    protected override ContentFiles Files => base.Files.With(("art/rigs/dragon.rig", "anim roar 1"));

    public class Stage : Component
    {
        public string Heard = "";

        public void Thunder() => Heard += "thunder ";
        public void Rain() => Heard += "rain ";
        public void Skip() => Node.Get<Cutscene>()!.Stop();
    }

    [Test]
    public void Cues_come_by_their_times_and_it_ends_when_the_camera_has_arrived()
    {
        var camera = new Node("camera") { Position = new Vector3(0, 0, -10) }.Add<Camera>().Node;
        var dragon = new Node("dragon").Add<Puppet>();
        dragon.rig = "dragon";
        // The cues are listed out of order on purpose; one without a time comes at 0.
        var stage = Play(
            new() { at = 1, moveTo = new Vector2(4, 2), seconds = 2 }, new() { at = .5f, call = "Rain" }, new() { call = "Thunder" },
            new() { at = 1, on = dragon.Node, clip = "roar" });

        World.Tick(2);
        Assert.That(stage.Heard, Is.EqualTo("thunder rain "));
        // The move begins at 1 and takes 2 seconds, so at 2 the camera is halfway: (2, 1), with
        // its depth unchanged.
        Assert.That(camera.Position, Is.EqualTo(new Vector3(2, 1, -10)));
        Assert.That(dragon.Now()?.Clip, Is.EqualTo("roar"));
        World.Step(3);
        Assert.That((stage.Heard, camera.Position), Is.EqualTo(("thunder rain ended", new Vector3(4, 2, -10))));
    }

    [Test]
    public void Stopped_by_its_own_cue_it_gives_no_more_and_never_ends()
    {
        // Stage has no Snow, which must be reported without stopping the cues after it. Skip then
        // stops the cutscene, so neither Rain nor the end may be heard.
        var stage = Play(new() { call = "Snow" }, new() { call = "Skip" }, new() { call = "Rain" });
        World.Step(1);

        Assert.That(stage.Heard, Is.Empty);
        ExpectReport("Snow()");
    }

    static Stage Play(params Cue[] cues)
    {
        var stage = new Node("stage").Add<Stage>();
        var cutscene = stage.Node.Add<Cutscene>();
        cutscene.cues = [.. cues];
        cutscene.Ended += () => stage.Heard += "ended";
        cutscene.Play();
        return stage;
    }
}
