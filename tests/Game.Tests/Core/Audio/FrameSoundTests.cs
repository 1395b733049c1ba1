/*
 * Tests sounds that are tied to frames of a puppet's animation. ShowFigure builds a figure from
 * XML whose PlaySoundEffectByFrame sits above its Puppet, and the tests start clips on the puppet
 * and listen after a number of ticks. The sound at frame 15 serves as the probe: it is due about
 * half a second after the clip starts, which leaves time to pause, restart or replace the clip
 * first.
 */
namespace Lampway.Tests;

public class FrameSoundTests : AudioTest
{
    /// <summary>
    /// Frame 15 is listed before frame 0, and "die" has two entries, so neither the order of the
    /// rows nor a single entry per clip may be relied on.
    /// </summary>
    const string Figure = """
        <object>
          <PlaySoundEffectByFrame>
            <soundEffects animName="die">
              <listSoundFrameData frame="15" fixedFolderPath="battle" fixedFileName="bucket-drop" />
              <listSoundFrameData frame="0" fixedFolderPath="voices" fixedFileName="goblin-die" />
            </soundEffects>
            <soundEffects animName="die"><listSoundFrameData frame="0" fixedFolderPath="battle" fixedFileName="soot-puff" /></soundEffects>
          </PlaySoundEffectByFrame>
          <object><Puppet rig="biped" /></object>
        </object>
        """;

    const string Bucket = "battle/bucket-drop";

    PlaySoundEffectByFrame _sounds = null!;
    Puppet _puppet = null!;

    [SetUp]
    public void ShowFigure()
    {
        UseFiles(("objects/figure.xml", Figure), ("objects/misspelt.xml", Figure.Replace("soot-puff", "sot-puff")));
        var figure = World.Content.Template("figure")!.Copy();
        _sounds = figure.Get<PlaySoundEffectByFrame>()!;
        _puppet = figure.GetBelow<Puppet>()!;
    }

    [Test]
    public void Each_sound_comes_once_just_after_its_frame_and_waits_through_a_pause()
    {
        _puppet.Play("die");
        // With the clock's scale at 0 a whole second passes, yet not even the sounds of frame 0
        // may come.
        World.Clock.Scale = 0;
        World.Step(1);
        Assert.That(Audible(), Is.Empty);

        World.Clock.Scale = 1;
        Tick();
        Assert.That(Audible(), Is.EqualTo(["voices/goblin-die", "battle/soot-puff"]));
        // Makes 29 ticks since the clip began, and the next two make 31. Frame 15 falls between
        // them, at about two ticks a frame.
        Tick(28);
        Assert.That(Audible(), Does.Not.Contain(Bucket));
        Tick(2);
        Assert.That(Audible(), Does.Contain(Bucket));
        Tick(10);
        Assert.That(Audible(), Is.Unique);
    }

    [Test]
    public void A_clip_that_begins_again_counts_from_there()
    {
        _puppet.Play("die");
        World.Step(0.4);
        // Starts the clip over. After the next step .8 s have passed since the first start but
        // only .4 s since this one, so the bucket is not due until the last .2 s.
        _sounds.PreviewAnimation();
        World.Step(0.4);
        Assert.That(Audible(), Does.Not.Contain(Bucket));
        World.Step(0.2);
        Assert.That(Audible(), Has.One.EqualTo(Bucket));
    }

    [TestCase("another clip", false), TestCase("stop", false), TestCase("the pool", false), TestCase("another track", true)]
    public void What_is_still_to_come_is_dropped_with_its_clip(string cause, bool comes)
    {
        _puppet.Play("die");
        World.Step(0.2);
        if (cause == "stop")
        {
            _sounds.StopAnimationEffect();
        }
        else if (cause == "the pool")
        {
            _sounds.Node.Active = false;
            _sounds.Node.Active = true;
        }
        else
        {
            // On track 0 "idle" takes the place of "die" and drops its waiting sound; on track 1
            // it runs beside it, and the sound still comes.
            _puppet.Play("idle", track: cause == "another track" ? 1 : 0);
        }
        World.Step(0.4);

        Assert.That(Audible().Contains(Bucket), Is.EqualTo(comes));
    }

    [Test]
    public void A_missing_sound_is_a_mistake_in_a_file_and_in_play_is_told_once_and_left_out()
    {
        Assert.That(World.Content.Mistakes("misspelt"), Has.One.Contains("battle/sot-puff"));

        var rows = new SoundEffectData { animName = "idle" };
        rows.ParseData(["unread", "", "battle", "nothing"]);
        rows.ParseData(["unread", "1", "battle", "nothing"]);
        // The missing sound in the rows before must not hold this one back: frame 3 is due after
        // the fifth tick and by the eighth.
        rows.ParseData(["unread", "3", "battle", "coin"]);
        _sounds.soundEffects.Add(rows);
        _sounds.PlayAnimationEffectByName("idle");
        Tick(5);
        Assert.That(Audible(), Is.Empty);
        Tick(3);

        Assert.That(Audible(), Is.EqualTo(["battle/coin"]));
        ExpectReport("battle/nothing");
    }

    [Test]
    public void A_figure_that_has_sounded_before_makes_no_garbage() => Assert.That(GarbageOf(() =>
    {
        _puppet.Play("die");
        Tick(10);
        // Cuts the first run off while frame 15 is still waiting, so that dropping a pending sound
        // is measured as well as playing it.
        _puppet.Play("die");
        Tick(120);
    }), Is.Zero);
}
