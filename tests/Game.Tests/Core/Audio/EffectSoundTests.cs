/*
 * Tests the short sounds of the sound manager: interface sounds, voices, loops and the random
 * cries of enemies. Each test calls the manager and then compares the names of the clips that can
 * be heard. Effects and loops share a ring of speakers that take turns, and a loop is known by its
 * clip together with the index that PlayLoopSound returned. Tests about loops therefore use
 * SkipOtherSpeakers to bring a chosen speaker's turn round again.
 */
using System.Reflection;

namespace Lampway.Tests;

public class EffectSoundTests : AudioTest
{
    const string Steps = "battle/bones-walk";

    /// <summary>Methods that each play one fixed sound, such as <c>PlayArcherCast</c>.</summary>
    static IEnumerable<MethodInfo> FamilySounds => typeof(SoundManager).GetMethods()
        .Where(method => method.GetParameters().Length == 0 && (method.Name.StartsWith("Play") || method.Name.StartsWith("Lucius")));

    [Test]
    public void Every_interface_sound_is_the_one_of_its_name([Values] SoundManager.UI_SOUND type)
    {
        Manager.PlayUISound(type);
        // GEM_PICK, for example, must play "ui/gem-pick".
        Assert.That(Audible(), Is.EqualTo(["ui/" + type.ToString().ToLowerInvariant().Replace('_', '-')]));
    }

    [Test]
    public void Every_family_has_a_sound_of_its_own()
    {
        foreach (var play in FamilySounds)
            play.Invoke(Manager, null);

        // Nothing advances the time between the calls, so the sounds are all audible together.
        // Unique fails if two methods share a clip, the count fails if one is silent, and
        // Not.Empty fails if the reflection finds no methods.
        Assert.That(Audible(), Is.Unique.And.Count.EqualTo(FamilySounds.Count()).And.Not.Empty);
    }

    [Test]
    public void Where_there_is_no_clip_nothing_plays()
    {
        Manager.archer_cast = [];
        Manager.minionWalk = [];
        Manager.PlayArcherCast();
        Manager.PlayRandomSound(null);
        // The ratio of 100 rules out chance as the reason for the silence.
        Manager.PlaySound(new EnemySounds { ratio = 100 }.GetClip(0));
        Manager.PlayVoiceSound(null);
        Manager.StopLoopSound(null, Manager.PlayMinionWalk());

        Assert.That(Audible(), Is.Empty);
    }

    [Test]
    public void A_voice_is_not_interrupted_even_by_a_cry()
    {
        Manager.PlayVoiceSound(Clip("voices/daena-ready"));
        Manager.PlayVoiceSound(Clip("voices/goblin-hurt"));
        Assert.That(Audible(), Is.EqualTo(["voices/daena-ready"]));

        World.Step(2);
        Manager.PlayVoiceSound(Clip("voices/lucius-ready"));
        Assert.That(Audible(), Is.EqualTo(["voices/lucius-ready"]));
    }

    [Test]
    public void A_loop_is_stopped_only_by_its_own_clip_and_index()
    {
        // Plays nothing but takes up one speaker's turn, so the loop lands on the speaker after it
        // and index - 1 names a neighbour.
        Manager.PlaySound(null);
        var index = Manager.PlayLoopSound(Clip(Steps));
        Manager.StopLoopSound(Clip("battle/coin"), index);
        Manager.StopLoopSound(Clip(Steps), index - 1);
        Manager.StopLoopSound(Clip(Steps), -1);
        World.Step(5);
        Assert.That(Audible(), Is.EqualTo([Steps]));

        Manager.StopLoopSound(Clip(Steps), index);
        Assert.That(Audible(), Is.Empty);
    }

    [Test]
    public void A_loop_ends_with_the_next_turn_of_its_speaker_and_never_cuts_an_effect_off()
    {
        var index = Manager.PlayLoopSound(Clip(Steps));
        SkipOtherSpeakers();
        Assert.That(Hear(Steps).Loops);

        // Falls on the loop's own speaker. The steps stop repeating but are still heard to the end
        // of their pass, and the old index must no longer stop anything that cuts off the new
        // effect.
        Manager.PlaySound(Clip("battle/final-wave"));
        Manager.StopLoopSound(Clip(Steps), index);
        Assert.That(Hear(Steps).Loops, Is.False);

        SkipOtherSpeakers();
        // The same speaker's turn again: the coin loop displaces the rest of the steps and is
        // stopped at once, yet the effect begun there plays on.
        Manager.StopLoopSound(Clip("battle/coin"), Manager.PlayLoopSound(Clip("battle/coin")));
        Assert.That(Audible(), Is.EqualTo(["battle/final-wave"]));
    }

    /// <summary>
    /// The ratio is the chance in percent that a cry is heard at all. An index within the list
    /// picks that clip; -1 or one past the end, such as 2, draws evenly, so 30 becomes 15 and 15.
    /// </summary>
    [TestCase(100, -1, 50, 50), TestCase(100, 2, 50, 50), TestCase(100, 1, 0, 100), TestCase(30, -1, 15, 15), TestCase(30, 0, 30, 0), TestCase(0, -1, 0, 0)]
    public void An_enemy_is_heard_as_often_as_its_ratio_says(float ratio, int index, int firstPercent, int secondPercent)
    {
        var sounds = new EnemySounds { ratio = ratio, Audios = [Clip("voices/goblin-hurt"), Clip("voices/goblin-die")] };
        var drawn = Enumerable.Range(0, 10_000).Select(_ => sounds.GetClip(index)).ToList();

        // Of 10,000 draws, count / 100 is the percentage. Draws that yield no clip count for
        // neither, and a ratio of 0 allows no deviation.
        var percents = sounds.Audios.Select(clip => drawn.Count(it => it == clip) / 100f);
        Assert.That(percents, Is.EqualTo(new[] { firstPercent, secondPercent }).Within(ratio == 0 ? 0 : 2));
    }

    [Test]
    public void Effects_make_no_garbage_and_leave_the_luck_of_a_battle_alone()
    {
        // Only the sound manager is created, so that no other service allocates memory or uses random numbers.
        UseFiles(("objects/field.xml", "<object from='Core/parts/soundmanager' />"));
        World.Content.Template("field")!.Copy();
        var hurt = new EnemySounds { Audios = [Clip("voices/goblin-hurt"), Clip("voices/soldier-hurt")] };
        var voice = Clip("voices/daena-ready");
        var steps = Clip(Steps);
        void Fight()
        {
            for (var i = 0; i < 100; i++)
            {
                Manager.PlayArcherCast();
                Manager.PlayRandomSound(hurt.Audios);
                Manager.PlaySound(hurt.GetClip(-1));
                Manager.PlayUISound(SoundManager.UI_SOUND.GEM_PICK);
                Manager.PlayVoiceSound(voice);
                Manager.StopLoopSound(steps, Manager.PlayMinionWalk());
                Tick();
            }
        }

        Fight();
        Fight();   // after the second time, there are never more sounds at once than before
        Assert.That(GarbageOf(Fight), Is.Zero);
        // Had a sound drawn from World.Random, its next number would no longer be the first one of
        // seed 1.
        Assert.That(World.Random.Next(), Is.EqualTo(new Random(1).Next()));
    }

    /// <summary>
    /// Uses up one turn fewer than there are speakers, so the next sound falls on the speaker that
    /// was used last.
    /// </summary>
    static void SkipOtherSpeakers()
    {
        for (var i = 1; i < Manager.multipleAudioSourceController.audioSources.Length; i++)
            Manager.PlaySound(null);
    }
}
