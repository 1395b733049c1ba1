/*
 * Checks how a figure's own lines change the clips of the rig it is built on, and how mistakes in
 * them are told. Read puts the lines below 'rig body' and parses the figure; the tests then look
 * at a clip's events, at a puppet's pose or at the exception.
 */
namespace Runtime.Tests;

public class RigFileTests : WorldTest
{
    const string Body = """
        bone arm - 0 0
        order arm
        move chop 1
          arm.r .5:40
          @hit .5
        move shiver .2 behind
          arm.r 0:0 .2:2=
        anim blow like chop
        anim blow_2 like blow 2
        twins _90 shiver blow
        """;

    [TestCase("", "blow_2", "blow_2 1")]
    [TestCase("", "blow_90", "blow 0.5, blow_90 0.5")]
    [TestCase("anim skill like blow\n@roar", "skill", "roar 0.5")]
    [TestCase("anim skill like blow\n@hit .8 .2", "skill", "skill 0.2, skill 0.8")]
    [TestCase("move chop like chop .5", "blow_90", "blow 0.25, blow_90 0.25")]
    [TestCase("rename blow_2=blow", "blow_2", "blow 1")]
    [TestCase("prefix phase_2/", "phase_2/blow_2", "blow_2 1")]
    [TestCase("prefix phase_2/\nanim phase_2/blow like blow 4", "phase_2/blow", "blow 2")]
    public void A_figure_changes_the_clips_of_its_rig(string lines, string clip, string events) =>
        Assert.That(string.Join(", ", Read(lines).Rig.Clip(clip)!.Events.Select(it => $"{it.Name} {it.Time}")), Is.EqualTo(events));

    /// <summary>
    /// The 40 of chop is back at 0 when the clip ends, whereas the 8 set in an anim holds. A
    /// quarter of the way from 0 to 16, '!' gives 16 × .25² = 1 and '~' gives 16 × (1 - .75²) = 7.
    /// Of two keys at one time the later counts.
    /// </summary>
    [TestCase("anim it like blow_2", 1, 40)]
    [TestCase("anim it like blow_2", 2, 0)]
    [TestCase("anim it like blow\narm.r 0:0 .5:8", 1, 8)]
    [TestCase("anim it like blow\nplus shiver", .5f, 41)]
    [TestCase("anim it 1\narm.r 0:0 1:16!", .25f, 1)]
    [TestCase("anim it 1\narm.r 0:0 1:16~", .25f, 7)]
    [TestCase("anim it 1\narm.r 0:0 .5:0 .5:9", .5f, 9)]
    public void Keys_give_the_pose(string lines, float time, float angle)
    {
        Read(lines);
        var puppet = new Node("doll").Add<Puppet>();
        puppet.skin = "doll";
        puppet.Play("it").Time = time;

        Assert.That(-puppet.Bone("arm").Angle, Is.EqualTo(angle).Within(1e-3));
    }

    /// <summary>
    /// The line 'rig body' is number 1, so a case's own lines count from 2.
    /// </summary>
    [TestCase("from bodi", "(2): no rig 'bodi'; did you mean 'body'?")]
    [TestCase("arms stick", "(2): body has no slot 'arms'; did you mean 'arm'?")]
    [TestCase("arm.r 0:1", "(2): 'arm.r' belongs below an 'anim' line")]
    [TestCase("anim it like chap", "(2): no clip 'chap'; did you mean 'chop'?")]
    [TestCase("anim it like that\nanim that like it", "(2): 'it' is based on itself")]
    [TestCase("anim it 0", "(2): 'it' needs a length above 0")]
    [TestCase("anim it 1\nleg.r 0:1", "(3): no bone 'leg'")]
    [TestCase("anim it 1\narm.z 0:1", "(3): no channel 'z'")]
    [TestCase("anim it 1\narm.r .5:1 .2:0", "(3): keys must be in order of time")]
    [TestCase("anim it 1\n@hit 1.5", "(3): '@hit' needs a time between 0 and 1 s")]
    [TestCase("skin red\nskin red", "(3): two skins are named 'red'")]
    public void A_mistake_is_told_with_file_and_line(string lines, string mistake) =>
        Assert.That(() => Read(lines), Throws.TypeOf<ContentException>().With.Message.StartsWith("art/figures/doll.unit" + mistake));

    Figure Read(string lines)
    {
        UseFiles(("art/rigs/body.rig", Body), ("art/figures/doll.unit", "rig body\n" + lines));
        return Figure.Find(World.Content.Files, "doll")!;
    }
}
