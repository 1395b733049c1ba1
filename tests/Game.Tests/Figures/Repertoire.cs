/*
 * Holds the rigs of the figures against a written list of what the battle plays. Asked is that
 * list; Wishes sorts its words by figure, and Cast joins the figures in the content files with
 * those in the list, so that neither side can leave one out. For each figure the test first
 * requires the usual clips of its folder and then goes through its wishes: a bone, a clip, a
 * single event or the full series of blows. The notation of the list and the parsing in the test
 * have to change together.
 */
namespace Lampway.Tests;

/// <summary>Checks that each figure has the clips that the battle plays. If a clip lacked its event, the blow would never strike.</summary>
public class Repertoire
{
    // CLIP is only played. CLIP! raises the event with its name, CLIP=EVENT another one, *2 raises it twice; CLIP~EVENT is no blow. +muzzle is a bone for shots.
    const string Asked = """
        crews/archer             idle_90 attack_range! attack_range_90=attack_range +muzzle
        crews/bishop             idle_90 attack_range_1! attack_range_1_90=attack_range_1 skill_1!
        crews/bishop             skill_1_90=skill_1 skill_2! skill_2_90=skill_2 +muzzle
        crews/druid              idle_90 attack_range_1! attack_range_1_90=attack_range_1 attack_range_2! attack_range_2_90=attack_range_2 skill_1!
        crews/druid              skill_1_90=skill_1 skill_2! skill_2_90=skill_2 +muzzle
        crews/golem-cliff        idle_90 attack_range! attack_range_90=attack_range +muzzle
        crews/golem-deep         idle_90 attack_range! attack_range_90=attack_range skill_1! skill_1_90=skill_1 skill_2! skill_2_90=skill_2 +muzzle
        crews/golem-quarry       idle_90 attack_range! attack_range_90=attack_range +muzzle
        crews/golem-root         idle_90 attack_range! attack_range_90=attack_range skill_1! skill_1_90=skill_1 skill_2! skill_2_90=skill_2 +muzzle
        crews/golem-rubble       idle_90 attack_range! attack_range_90=attack_range +muzzle
        crews/golem-sky          idle_90 attack_range! attack_range_90=attack_range skill_1! skill_1_90=skill_1 skill_2! skill_2_90=skill_2 +muzzle
        crews/mage               idle_90 attack_range_1! attack_range_1_90=attack_range_1 +muzzle
        crews/marksman           idle_90 attack_range! attack_range_90=attack_range skill_2! skill_2_90=skill_2 +muzzle
        crews/ranger             idle_90 attack_range! attack_range_90=attack_range skill_1! skill_1_90=skill_1 skill_2! skill_2_90=skill_2 +muzzle
        crews/reader             idle_90 attack_range_1! attack_range_1_90=attack_range_1 skill_1!
        crews/reader             skill_1_90=skill_1 skill_2! skill_2_90=skill_2 +muzzle
        crews/trapper            idle_90 attack_range! attack_range_90=attack_range skill_1! skill_1_90=skill_1 +muzzle
        enemies/barduck          attack_melee_1! attack_melee_2! skill_1!
        enemies/champion         attack_melee_1! attack_melee_2! skill_1!
        enemies/clerk            attack_melee_1! attack_range_1! skill! +muzzle
        enemies/collector        attack_melee! attack_range! skill_1! skill_2! skill_3 skill_4! +muzzle +heart
        enemies/courier          attack_melee! attack_range! skill! +muzzle
        enemies/crossbow         attack_melee! attack_range! skill! +muzzle
        enemies/deadeye          attack_melee_1! attack_range_1! skill_passive_1! +muzzle
        enemies/drake            attack_range_1! skill! +muzzle
        enemies/drummer          attack_melee! attack_range! skill_active! +muzzle
        enemies/embral           skill_1=sfx_roar skill_2=attack_range_2 stun_start=sfx_roar stun_loop stun_to_idle=sfx_roar crazy=sfx_roar die_loop
        enemies/embral           appear fly_out +muzzle
        enemies/harold           attack_melee_1! attack_melee_2! skill_1! skill_2!
        enemies/hob              attack_melee_1! attack_melee_2! skill_1!
        enemies/hornet           attack_range_1! +muzzle
        enemies/lizard           attack_melee_1! skill_active!
        enemies/mogra            attack_melee_1! attack_melee_2! skill_1! skill_2!
        enemies/monk             attack_melee_1! attack_melee_2! skill_active!
        enemies/mortar           attack_melee! attack_range! skill_1! +muzzle
        enemies/notary           attack_melee! attack_range! skill! +muzzle
        enemies/ogre             attack_melee_1! attack_melee_2! skill_active!
        enemies/ossla            phase_1/pet_idle phase_1/pet_run phase_1/pet_run_90 phase_1/pet_run_270 phase_1/pet_die
        enemies/ossla            phase_1/pet_attack_melee=attack_melee phase_1/pet_attack_range=attack_range phase_1/pet_skill_1=skill_1
        enemies/ossla            phase_1/pet_skill_2=skill_2_warning +muzzle
        enemies/ossla-bearskin   phase_2/idle phase_2/run phase_2/run_90 phase_2/run_270 phase_2/stun phase_2/die phase_2/attack_melee=attack_melee
        enemies/ossla-bearskin   phase_2/attack_range=attack_range phase_2/skill_1=skill_1 phase_2/skill_2=skill_2_warning +muzzle
        enemies/pitcher          attack_range_1! skill_1! +muzzle
        enemies/priest           attack_melee! attack_range! skill_1! +muzzle
        enemies/rider            attack_melee_1! attack_range_1! +muzzle
        enemies/safe             attack_melee_1! attack_melee_2!
        enemies/sentinel         attack_melee_1! attack_range_1! +muzzle
        enemies/shellback        attack_melee_1! attack_melee_2! skill!
        enemies/slinger          attack_melee_1! attack_range_1! appear +muzzle
        enemies/spearman         attack_melee!
        enemies/steward          attack_melee_1! attack_melee_2! skill_1! skill_2! skill_3
        enemies/twinblade        attack_melee_1! attack_melee_2!
        enemies/weaver           attack_melee_1! attack_range_1! skill! +muzzle
        heroes/aldrych           attack_range_1=attack_range attack_range_2=attack_range skill_active skill_passive_1! teleport_start teleport_end
        heroes/aldrych           fx_fire rest +muzzle
        heroes/asura             attack_melee_1=attack_melee attack_melee_2=attack_melee skill_1! skill_2! appear fly_out
        heroes/azarish           attack_range_1=attack_range attack_range_2=attack_range Azarish/idle Azarish/run Azarish/die
        heroes/azarish           Azarish/attack_melee=attack_melee Azarish/attack_range_1=attack_range Azarish/attack_range_2=attack_range
        heroes/azarish           Azarish/skill_passive_2=skill_passive_2 Azarish/tranform_start Azarish/tranform_end Azarish/reborn Azarish/fx
        heroes/azarish           +muzzle +muzzle2
        heroes/azarish-dragon    Dragon/idle Dragon/fly Dragon/die Dragon/attack_melee=attack_melee Dragon/attack_range_1=attack_range
        heroes/azarish-dragon    Dragon/attack_range_2=attack_range Dragon/skill_active=skill_active Dragon/skill_passive_2=skill_passive_2
        heroes/azarish-dragon    Azarish/tranform_start +muzzle +muzzle2
        heroes/daena             attack_melee_1=attack_melee attack_melee_2=attack_melee attack_range_1=attack_range skill_active
        heroes/daena             skill_passive=skill_passive_1 +muzzle
        heroes/elduin            attack_melee_1=attack_melee attack_melee_2=attack_melee skill_active!*3 skill_passive_2! +muzzle
        heroes/gale              attack_melee_1=attack_melee attack_melee_2=attack_melee skill_active=skill_1
        heroes/graldur           attack_melee_1=attack_melee attack_melee_2=attack_melee skill_active! skill_passive_1! skill_passive_3!
        heroes/graldur           tranform_start run_xmas tranform_end
        heroes/lucius            attack_melee_1=attack_melee attack_melee_2=attack_melee attack_range_1=attack_range skill_active=skill_1
        heroes/lucius            skill_passive_1=skill_2 +muzzle
        heroes/lydia             attack_melee_1=attack_melee attack_melee_2=attack_melee attack_range_1=attack_range attack_range_2=attack_range
        heroes/lydia             attack_range_3=attack_range skill_active! skill_active_90=skill_active skill_active_270=skill_active
        heroes/lydia             skill_passive=skill_passive_1 fly fly_to_idle +muzzle
        heroes/melaena           attack_melee_1=attack_melee attack_melee_2=attack_melee skill_active skill_passive_1! skill_passive_2!
        heroes/zannia            attack_melee! attack_range_1=attack_range attack_range_2=attack_range skill_active! skill_passive_3! fx +muzzle
        heroes/zizez             attack_melee_1=attack_melee attack_melee_2=attack_melee skill_active!*2 skill_active_2! skill_passive_1!
        heroes/zizez             skill_active~gone skill_active~above skill_active_2~bow skill_passive_3! fx
        land/frog                hop
        land/frostflower         idle closed bloom~Ready attack!
        land/pinecones           idle bare grow~Ready attack!
        land/sheep               idle attack
        soldiers/blade           idle_1 attack_melee_1! attack_melee_2! attack_range_1! skill_1! skill_2! +muzzle
        soldiers/brawler         attack_melee_1! skill_1! skill_2!
        soldiers/cousin          idle_90 attack_range! attack_range_90=attack_range +muzzle
        soldiers/guard           attack_melee_1!
        soldiers/mirror          attack_melee_1! attack_melee_2!
        soldiers/skeleton        attack_melee_1! appear
        soldiers/skeleton-giant  attack_melee_1! appear
        soldiers/veteran         attack_melee_1!
        soldiers/volunteer       attack_melee_1!
        """;

    static readonly ContentFiles Files = ContentFiles.OfProject();

    /// <summary>
    /// The first word of a line is the figure, the rest are its wishes. A figure may take several
    /// lines, whose words are joined in order: the two lines of crews/bishop give eight wishes. A
    /// lookup returns an empty sequence for an unknown figure instead of throwing, which the test
    /// needs for enemies without a line.
    /// </summary>
    static readonly ILookup<string, string> Wishes =
        SourceLine.Split("", Asked).SelectMany(line => line.Words[1..].Select(word => (Figure: line[0], Word: word))).ToLookup(it => it.Figure, it => it.Word);

    /// <summary>
    /// Figures in these four folders are tested even if the list forgets them. Others, such as
    /// land/frog, come in only through the list. Union makes one case of a figure that is in both.
    /// </summary>
    static IEnumerable<string> Cast => Figure.Names(Files).Where(name => name.Split('/')[0] is "enemies" or "heroes" or "soldiers" or "crews").Union(Wishes.Select(it => it.Key));

    /// <summary>
    /// The first failed assertion ends the case, so a figure with several gaps shows them one run
    /// at a time. The wish is passed as the message to tell which word of the list failed.
    /// </summary>
    [TestCaseSource(nameof(Cast))]
    public void A_figure_has_the_clips_and_events_that_the_battle_asks_of_it(string name)
    {
        var rig = Figure.Find(Files, name)!.Rig;
        // An enemy without a line passes with its usual clips alone, as the loop below then has
        // nothing to do.
        if (!name.StartsWith("enemies/"))   // enemies' templates name their clips, which are checked there
            Assert.That(Wishes[name], Is.Not.Empty, "The list in Repertoire.cs needs a line with the clips that the battle plays with this figure");
        Assert.That(Usual(name).Except(rig.Clips), Is.Empty);
        foreach (var wish in Wishes[name])
        {
            // Bones have to be sorted out before the split: +muzzle2 has no separator and would be
            // looked up as a clip of that name.
            if (wish.StartsWith('+'))
            {
                Assert.That(rig.HasBone(wish[1..]), wish);
                continue;
            }

            // The first piece is the clip, the second the event and the third the count. So
            // idle_90 gives one piece, skill_1! gives "skill_1" and "", skill_1_90=skill_1 gives
            // both names, and skill_active!*3 gives "skill_active", "" and "3". A slash doesn't
            // split, so phase_1/pet_idle stays whole.
            var words = wish.Split('!', '=', '*', '~');
            var clip = rig.Clip(words[0]);
            Assert.That(clip, Is.Not.Null, wish);
            // A clip that is only played needs to exist and no more; events that it raises aren't
            // looked at.
            if (words.Length == 1)
                continue;

            // The named event must occur exactly once, while the clip's other events and the time
            // are ignored. That lets one clip have several wishes: skill_active of heroes/zizez
            // strikes twice and also raises gone and above. The check of blows below would reject
            // such a wish, because it compares the whole series.
            if (wish.Contains('~'))
            {
                Assert.That(clip!.Events.Select(it => it.Name), Has.One.EqualTo(words[1]), wish);
                continue;
            }

            // Events that end with "_90" don't count: each belongs to the one without, and nothing listens to both.
            var blows = clip!.Events.Where(it => it.Name.StartsWith("attack") || it.Name.StartsWith("skill") || it.Name == words[1]).Where(it => !it.Name.EndsWith("_90"));
            // The series must match in full: skill_active!*2 expects skill_active twice, so a
            // missing, surplus or differently named blow fails. Without a count, one is expected.
            // Other events, such as sounds, count only if the wish names them, as skill_1=sfx_roar
            // does. Because names ending in _90 are filtered out, a clip from behind has to be
            // written with its event, as in attack_range_90=attack_range; attack_range_90! could
            // not pass.
            Assert.That(blows.Select(it => it.Name), Is.EqualTo(Enumerable.Repeat(words[1] == "" ? words[0] : words[1], words.Length > 2 ? int.Parse(words[2]) : 1)), wish);
            // A blow at time 0 or exactly at the end of the clip fails.
            Assert.That(blows.Select(it => it.Time), Has.All.GreaterThan(0).And.All.LessThan(clip.Length), wish);
        }
    }

    /// <summary>
    /// The clips that a figure needs without being asked for in the list. The "not" patterns send
    /// enemies/embral and heroes/azarish-dragon on to the last case, where only idle is required,
    /// as it is for crews and land; their own clips stand in the list. Whoever excepts another
    /// enemy should give it a line too, since the test doesn't demand one for enemies.
    /// </summary>
    static string[] Usual(string figure) => figure.Split('/') switch
    {
        ["enemies", not "embral"] => ["idle", "run", "run_90", "run_270", "die"],
        ["heroes", not "azarish-dragon"] => ["idle", "run", "die", "ready"],
        ["soldiers", _] => ["idle", "run", "die"],
        _ => ["idle"],
    };
}
