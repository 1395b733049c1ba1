/*
 * Compares rigs and figures from the project's content files with the clips, events and pictures
 * they need. The shared bodies are held against two fixed lists: clips in Loops must repeat, and
 * those in Blows must raise events. The other two tests take their cases from the content files,
 * so a new rig or figure is covered without a change here.
 */
namespace Lampway.Tests;

public class FigureSweep
{
    static readonly ContentFiles Files = ContentFiles.OfProject();
    static readonly string[] Bodies = ["biped", "caster", "beast", "flyer", "giant"];
    static readonly string[] Loops = ["idle", "idle_1", "idle_90", "run", "run_90", "run_270", "stun", "cheer"];

    static readonly string[] Blows =
    [
        "attack_melee", "attack_melee_1", "attack_melee_2", "attack_range", "attack_range_1", "attack_range_2", "attack_range_3",
        "skill", "skill_0", "skill_1", "skill_2", "skill_3", "skill_4",
        "skill_active", "skill_passive", "skill_passive_1", "skill_passive_2", "skill_passive_3",
        "attack_range_90", "attack_range_1_90", "attack_range_2_90", "attack_range_3_90", "skill_1_90", "skill_2_90",
    ];

    static IEnumerable<string> Figures => Figure.Names(Files);
    static IEnumerable<string> Rigs => Rig.Names(Files);

    [TestCaseSource(nameof(Bodies))]
    public void A_body_has_every_clip_that_the_battle_asks_for(string body)
    {
        var rig = Rig.Find(Files, body)!;
        // This has to come first, because the lines below look the same clips up by name and take
        // them as present.
        Assert.That(Loops.Concat(Blows).Concat(["die", "appear"]).Except(rig.Clips), Is.Empty);
        Assert.That(Loops.Where(name => !rig.Clip(name)!.Loops), Is.Empty);
        Assert.That(rig.Clips.Where(name => rig.Clip(name)!.IsBehind != name.EndsWith("_90")), Is.Empty, "A clip should be drawn from behind if, and only if, its name ends in _90");
        foreach (var clip in Blows.Select(name => rig.Clip(name)!))
        {
            // The clip skill_1_90 must raise skill_1_90 and skill_1, while skill_1 raises only
            // itself, since Distinct folds the two equal names. An event that is raised twice
            // fails too.
            Assert.That(clip.Events.Select(it => it.Name), Is.EquivalentTo(new[] { clip.Name, clip.Name.Replace("_90", "") }.Distinct()), clip.Name);
            // An event at time 0 or exactly at the end of the clip fails.
            Assert.That(clip.Events.Select(it => it.Time), Has.All.GreaterThan(0).And.All.LessThan(clip.Length), clip.Name);
        }
    }

    [TestCaseSource(nameof(Rigs))]
    public void A_rig_can_be_read(string name) => Assert.That(Rig.Find(Files, name)!.Clips, Is.Not.Empty);

    [TestCaseSource(nameof(Figures))]
    public void Each_skin_of_a_figure_has_its_pictures(string name)
    {
        foreach (var skin in Figure.Find(Files, name)!.Skins)
        {
            var wanted = skin.Slots.Values.Select(slot => skin.PicturesOf(slot.Part, behind: false).Fill).ToList();
            if (skin.Slots.TryGetValue("head", out var head))
                wanted.Add($"portraits/{skin.Name}");
            // TryGetValue leaves head at its default if the skin has no such slot, hence the test
            // of Part. Only figures on the shared bodies need a head from behind.
            if (head.Part != null && Bodies.Contains(skin.Figure.RigName))
                wanted.Add(skin.PicturesOf(head.Part, behind: true).Fill);   // otherwise the figure would show its face when it walks away

            Assert.That(wanted.Except(Picture.All(Files).Keys), Is.Empty);
        }
    }
}
