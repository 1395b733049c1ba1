/*
 * Checks how a speaker governs the sounds it has begun: its own clip, which it may loop, and the
 * sounds that PlayOnce lays over it. Tests change the speaker while it plays, let a little time
 * pass and then compare its IsPlaying with what Listen still finds. Ids tell whether a sound went
 * on or was begun anew.
 */
namespace Runtime.Tests;

public class SpeakerTests : SoundTest
{
    [TestCase(0), TestCase(3)]
    public void It_plays_until_its_clip_and_what_overlaps_it_have_ended_on_real_time(float scale)
    {
        World.Clock.Scale = scale;
        var speaker = Playing("hit");
        // The star begins at 0.6 seconds and ends at 1.6, after the hit. The steps below lead to
        // 1.55 and 1.65, on either side of that end, whatever the scale of game time.
        World.Step(0.6);
        speaker.PlayOnce(Clip("star"));
        // No clip is no error and adds no sound.
        speaker.PlayOnce(null);
        Assert.That(Listen(), Has.Count.EqualTo(2));

        World.Step(0.95);
        Assert.That(speaker.IsPlaying);
        World.Step(0.1);
        Assert.That(speaker.IsPlaying, Is.False);
    }

    [Test]
    public void Playing_again_begins_its_clip_anew_and_leaves_the_rest()
    {
        var speaker = Playing("shot");
        speaker.PlayOnce(Clip("star"));
        var first = Listen("shot").Single().Id;

        speaker.Play();
        Tick();

        Assert.That(Listen("shot").Single().Id, Is.Not.EqualTo(first));
        Assert.That(Gain("star"), Is.EqualTo(1));
    }

    [TestCase("stop", false), TestCase("another clip", false), TestCase("deactivate", false), TestCase("destroy", false), TestCase("the same clip", true)]
    public void What_stops_it(string what, bool goesOn)
    {
        var speaker = Playing("hit", loop: true);
        speaker.PlayOnce(Clip("star"));

        Action act = what switch
        {
            "stop" => speaker.Stop,
            "deactivate" => () => speaker.Node.Active = false,
            "destroy" => speaker.Node.Destroy,
            _ => () => speaker.clip = Clip(what == "another clip" ? "shot" : "hit"),
        };
        act();
        Tick();

        Assert.That((speaker.IsPlaying, Listen().Count), Is.EqualTo((goesOn, goesOn ? 2 : 0)));
    }

    [Test]
    public void Switching_loop_off_lets_the_round_end_and_only_its_clip_loops()
    {
        var speaker = Playing("hit", loop: true);
        speaker.PlayOnce(Clip("star"));
        // The star is long over and the hit is in its fourth round, which ends at 4 seconds. The
        // steps below lead to 3.95 and 4.05.
        World.Step(3.2);
        Assert.That(Listen().Single().Loops);

        speaker.loop = false;
        World.Step(0.75);
        Assert.That(speaker.IsPlaying);
        Assert.That(Listen().Single().Loops, Is.False);
        World.Step(0.1);
        Assert.That(speaker.IsPlaying, Is.False);
    }

    [Test]
    public void Volume_channel_and_muting_act_on_what_already_plays()
    {
        var speaker = Playing("star");
        World.Sound.Play(Clip("click"), channel: "effects");
        Play("hello");

        speaker.volume = 0.5f;
        speaker.channel = "effects";
        World.Sound.SetLevel("effects", -20);
        // Half volume is -6 dB and adds to the -20 of the channel. The voice is on neither, so it
        // stays at 0.
        Assert.That(Listen().Select(it => Decibels(it.Gain)), Is.EqualTo(new[] { -26, -20, 0 }));

        speaker.muted = true;
        Assert.That((Gain("star"), speaker.IsPlaying), Is.EqualTo((0f, true)));
    }

    [Test]
    public void It_plays_at_once_whenever_it_is_activated_and_never_while_inactive()
    {
        var speaker = new Node("prototype") { Active = false }.Add<Speaker>();
        speaker.clip = Clip("star");
        speaker.playsAtOnce = true;
        speaker.Play();
        speaker.PlayOnce(Clip("hit"));
        var copy = speaker.Node.Copy();
        // Neither the two requests nor the making of the copy may be heard while the nodes are
        // inactive.
        Assert.That(Listen(), Is.Empty);

        // The second round shows that it plays on every activation, not just the first.
        for (var life = 0; life < 2; life++)
        {
            copy.Active = true;
            Assert.That(copy.Get<Speaker>()!.IsPlaying);
            copy.Active = false;
        }
    }

    [Test]
    public void A_tune_that_is_asked_for_while_it_fades_away_goes_on_and_doesnt_begin_beside_itself()
    {
        var speaker = Playing("menu", loop: true);
        World.Step(1);
        var first = Listen("menu").Single().Id;
        // Half a second is less than the fade between tunes, so the menu is still fading when it
        // is asked for again and must keep its id.
        foreach (var name in new[] { "boss", "menu" })
        {
            speaker.clip = Clip(name);
            speaker.Play();
            World.Step(0.5);
        }
        World.Step(2);
        Assert.That(Listen().Select(it => (it.Id, it.Gain)), Is.EqualTo([(first, 1f)]));
    }

    [Test]
    public void A_sound_that_is_over_within_one_slow_frame_still_reaches_the_window()
    {
        Play("click");
        // The click lasts 0.05 seconds and is over within this step, yet it has to be reported
        // once before it goes.
        World.Step(0.2);
        Assert.That(Gain("click"), Is.EqualTo(1));
        World.Step(1);
        Assert.That(Listen(), Is.Empty);
    }
}
