/*
 * Checks the rules that decide which sounds are heard and how loud, by playing the short clips of
 * SoundTest and listening after exact spans of time. Listen gives the sounds in the order in which
 * they were begun, so the expected lists of gains follow the order of the Play calls. Much rests
 * on the lengths of the clips: most effects and voices last 1 second, the stinger 4 and the tunes
 * 60. Steps are chosen to fall just before, halfway through or just after a fade or an ending.
 */
namespace Runtime.Tests;

public class SoundRuleTests : SoundTest
{
    [Test]
    public void No_take_comes_twice_running_and_the_games_chance_is_untouched()
    {
        var takes = new List<SoundTake>();
        for (var i = 0; i < 40; i++)
        {
            Play("hit");
            takes.Add(Listen()[^1].Take);
            World.Step(10);
        }

        var successions = takes.Zip(takes.Skip(1)).Distinct().ToList();
        Assert.That(successions.Where(pair => pair.First == pair.Second), Is.Empty);
        // Three takes with no repeats allow 3 * 2 = 6 ordered pairs.
        Assert.That(successions, Has.Count.EqualTo(6), "Each take should sometimes follow each of the others");
        // The world's random numbers must still be at their start, so the choice of takes has to
        // draw from another source.
        Assert.That(World.Random.Next(), Is.EqualTo(new Random(1).Next()));
    }

    /// <summary>
    /// The values are the sounds asked for, the ticks between them and how many are heard. Five
    /// hits 3 ticks apart give three, while five horns all come through. A voice lasts 60 ticks, so
    /// "bye" is dropped after 20 ticks but heard after 61.
    /// </summary>
    [TestCase("hit hit", 2, 1)]
    [TestCase("hit hit hit hit hit", 3, 3)]
    [TestCase("star star star star", 3, 3)]
    [TestCase("hit shot cry star", 0, 4)]
    [TestCase("horn horn horn horn horn", 3, 5)]
    [TestCase("horn horn", 0, 1)]
    [TestCase("alarm alarm alarm", 12, 2)]
    [TestCase("hello bye hello", 20, 1)]
    [TestCase("hello bye", 61, 2)]
    public void A_crowd_is_thinned(string asked, int ticksApart, int heard)
    {
        var ids = new HashSet<long>();
        foreach (var name in asked.Split(' '))
        {
            Play(name);
            // Ids are gathered after each request, because an early sound may be over before the
            // last one is asked for.
            ids.UnionWith(Listen().Select(it => it.Id));
            Tick(ticksApart);
        }
        Assert.That(ids, Has.Count.EqualTo(heard));
    }

    /// <summary>
    /// At 30 seconds apart all 3600 / 30 = 120 requests are heard. At 0.2 seconds 18000 are made,
    /// and at most 195 may come through.
    /// </summary>
    [TestCase(0.2, 160, 195), TestCase(15, 140, 195), TestCase(30, 120, 120)]
    public void No_take_of_a_battle_sound_is_heard_too_often_in_an_hour(double secondsApart, int least, int most)
    {
        const double hour = 3600;
        var heard = new HashSet<Heard>();
        for (var at = 0.0; at < hour; at += secondsApart)
        {
            Play("shot");
            // A shot lasts longer than the shortest step and is listened to several times.
            // Levelling the gain makes those findings equal, so the set counts it once.
            heard.UnionWith(Listen("shot").Select(it => it with { Gain = 1 }));
            World.Step(secondsApart);
        }
        Assert.That(heard, Has.Count.InRange(least, most));
    }

    [Test]
    public void Each_battle_sound_begins_softer_for_those_that_sound_already()
    {
        foreach (var name in "star horn hit shot cry hit shot cry hit shot hello".Split(' '))
        {
            Play(name);
            Tick(3);
        }
        // Battle sounds lose 2 dB for each one already sounding, down to -12 at most. The star,
        // the horn and the voice neither sink nor count. All were begun within a second, so none
        // has ended yet.
        Assert.That(Listen().Select(it => Decibels(it.Gain)), Is.EqualTo(new[] { 0, 0, 0, -2, -4, -6, -8, -10, -12, -12, 0 }));
    }

    [TestCase("horn", false, -4), TestCase("hello", false, -4), TestCase("hit", false, 0), TestCase("horn", true, 0)]
    public void Music_makes_way_quickly_and_comes_back_slowly(string name, bool muted, int decibels)
    {
        Playing("menu");
        Playing(name).muted = muted;

        World.Step(0.06);
        Assert.That(Decibels(Gain("menu")), Is.EqualTo(decibels));
        // The sound ended after 1 second, so at 1.18 the music is halfway back, and at 1.43 it has
        // its full level again.
        World.Step(1.12);
        Assert.That(Decibels(Gain("menu")), Is.EqualTo(decibels / 2));
        World.Step(0.25);
        Assert.That(Gain("menu"), Is.EqualTo(1));
    }

    [Test]
    public void A_popup_takes_battle_and_music_down_but_not_its_own_sounds()
    {
        Array.ForEach(["menu", "wind"], Play);
        World.Step(2);
        Array.ForEach(["hit", "star", "hello"], Play);

        World.Sound.IsPopupOpen = true;
        World.Step(0.06);
        // The order is menu, wind, hit, star, hello.
        Assert.That(Listen().Select(it => Decibels(it.Gain)), Is.EqualTo(new[] { -4, -12, -12, 0, 0 }));

        World.Sound.IsPopupOpen = false;
        World.Step(0.45);
        Assert.That(Gain("hit"), Is.EqualTo(1));
    }

    [Test]
    public void Under_an_alarm_all_of_a_battle_sinks()
    {
        Array.ForEach(["hit", "horn", "alarm"], Play);
        World.Step(0.06);
        Assert.That(Listen().Select(it => Decibels(it.Gain)), Is.EqualTo(new[] { -6, -6, 0 }));
    }

    [Test]
    public void Music_fills_sooner_than_it_calms_and_a_new_tune_takes_over_nothing()
    {
        Play("menu");
        World.Sound.Fullness = 1;
        // Filling up takes no more than 2.5 seconds, while 3.5 seconds of calming only get
        // halfway. The new tune starts at the fullness that is wanted now, not at that of the old
        // tune.
        World.Step(2.5);
        Assert.That(Listen().Single().Fullness, Is.EqualTo(1).Within(0.01));
        World.Sound.Fullness = 0;
        World.Step(3.5);
        Play("boss");
        Assert.That(Listen().Select(it => it.Fullness), Is.EqualTo(new[] { 0.5f, 0 }).Within(0.01));
    }

    /// <summary>
    /// The phrases of "road" begin at 0, 20 and 45 seconds of 60. Left at 50 it goes on from 0, and
    /// 70 seconds are 10 into the second round, so it goes on from 20.
    /// </summary>
    [TestCase(5, 20), TestCase(25, 45), TestCase(50, 0), TestCase(70, 20)]
    public void A_tune_that_was_left_goes_on_with_its_next_phrase(double heardSeconds, double from)
    {
        var music = Playing("road", loop: true);
        World.Step(heardSeconds);
        music.clip = Clip("boss");
        music.Play();
        // This outlasts the fade between tunes. While still fading, the old tune would simply be
        // taken up again.
        World.Step(2);
        music.clip = Clip("road");
        music.Play();
        Assert.That(Listen("road").Single().From, Is.EqualTo(from));
    }

    [Test]
    public void A_stinger_fades_music_and_battle_then_plays_alone()
    {
        Array.ForEach(["boss", "hit", "star"], Play);
        var stinger = Playing("victory");

        // The fade lasts half a second, so halfway through the gain is 0.5, or -6 dB. The stinger
        // isn't heard yet, but its speaker already counts as playing.
        World.Step(0.25);
        Assert.That(Decibels(Gain("boss")), Is.EqualTo(-6));
        Assert.That(Listen("victory"), Is.Empty);
        Assert.That(stinger.IsPlaying);
        World.Step(0.3);
        Assert.That(Listen().Select(it => it.Gain), Is.EqualTo(new[] { 0, 0, 1, 1 }));
        // Begun at 0.5, the stinger ends at 4.5 seconds. This step leads to 4.45, just before its
        // end.
        World.Step(3.9);
        Assert.That((Gain("boss"), stinger.IsPlaying), Is.EqualTo((0f, true)));
        World.Step(1.6);
        Assert.That(Gain("boss"), Is.EqualTo(1));
    }

    [Test]
    public void A_stinger_waits_for_a_player_who_looks_away_and_then_plays_to_its_end()
    {
        Play("victory");
        World.Step(1);

        World.Suspend(true);
        World.Step(10);
        Play("star");
        World.Suspend(false);
        // One second before the pause and 2.9 after it make 3.9 of the stinger's 4. The ten
        // seconds between must not count.
        World.Step(2.9);
        Assert.That(Listen().Select(it => it.Gain), Is.EqualTo(new[] { 1 }), "Only the stinger should be heard, and still be playing");

        World.Step(.7);
        Assert.That(Listen(), Is.Empty);
    }

    [TestCase("menu", true), TestCase("menu", false), TestCase("victory", false)]
    public void Tunes_change_with_a_fade(string before, bool onOneSpeaker)
    {
        var first = Playing(before, loop: true);
        Assert.That(Gain(before), Is.EqualTo(1), "The first tune should begin without a fade");

        var second = onOneSpeaker ? first : new Node("other").Add<Speaker>();
        second.clip = Clip("boss");
        second.Play();
        World.Step(0.75);
        // Halfway through the fade of 1.5 seconds both tunes are at -3 dB, not -6, so that their
        // joint power stays level.
        Assert.That(Listen().Select(it => Decibels(it.Gain)), Is.EqualTo(new[] { -3, -3 }));
        World.Step(0.8);
        Assert.That(Listen(), Has.Count.EqualTo(1));
        Assert.That(Gain("boss"), Is.EqualTo(1));
        Assert.That(first.IsPlaying, Is.EqualTo(onOneSpeaker));
    }

    [Test]
    public void A_tune_that_waits_for_a_stinger_comes_back_as_soon_as_one_that_was_silenced()
    {
        IEnumerable<Wait> Follow()
        {
            yield return Wait.RealSeconds(Clip("victory").Seconds);
            Playing("menu", loop: true);
        }
        Play("victory");
        World.Run(Follow());

        // The tune is asked for at about 4 seconds, when the stinger ends. It has 0.7 seconds to
        // reach full level, less than the usual fade between tunes takes.
        World.Step(4.7);
        Assert.That(Gain("menu"), Is.EqualTo(1));
    }

    [TestCase(true), TestCase(false)]
    public void A_tune_that_was_silent_is_not_heard_on_its_way_out(bool muted)
    {
        var music = Playing("boss", loop: true);
        music.muted = muted;
        Play("victory");
        Assert.That(Gain("victory"), Is.EqualTo(muted ? 1 : 0), "The stinger should begin at once only if the music is muted");
        // By now the tune is silent in both cases, either muted or faded out for the stinger.
        World.Step(1);

        music.clip = Clip("menu");
        music.muted = false;
        music.Play();
        World.Step(0.75);
        // Unmuting the speaker must not bring back the old tune, which would be at -3 dB at this
        // point of an ordinary fade.
        Assert.That(Gain("boss"), Is.Zero);
        World.Step(0.8);
        Assert.That((Listen().Count, Gain("menu")), Is.EqualTo((1, 1f)), "The new tune should have ended the stinger");
    }

    [TestCase("star", 0), TestCase("horn", 0), TestCase("alarm", 0), TestCase("hit", 1), TestCase("hello", 1)]
    public void A_button_is_silent_if_what_it_does_says_enough(string deed, int clicks)
    {
        var button = new Node("button").Add<Button>();
        button.sound = Clip("click");
        button.onClick += () => Play(deed);
        button.Click();
        Assert.That(Listen("click"), Has.Count.EqualTo(clicks));
        Assert.That(Listen(deed), Has.Count.EqualTo(1));
    }

    [Test]
    public void Steady_play_makes_no_garbage()
    {
        var speaker = Playing("wind", loop: true);
        // The clips are looked up beforehand and one list is used throughout, so that only the
        // playing and listening are measured.
        var hit = Clip("hit");
        var horn = Clip("horn");
        var heard = new List<Heard>();
        Assert.That(GarbageOf(() =>
        {
            for (var i = 0; i < 300; i++)
            {
                speaker.PlayOnce(hit);
                World.Sound.Play(horn);
                Tick();
                World.Sound.Listen(heard);
            }
        }), Is.Zero);
    }
}
