/*
 * Checks how skills turn the rows of their tables into values by level, prices and details for the
 * player. Some tests pass a few lines to Read, which builds a skill on a node of its own and lets
 * it read them. The others call StartServices and look at the game's own list in DataStorage,
 * which has to be filled before they use it.
 */
namespace Lampway.Tests;

public class TowerSkillDataTests : DesignTest
{
    /// <summary>A skill with a column of each kind, so that changes of the game's own skills don't affect this test.</summary>
    sealed class SomeSkill : BaseSkill
    {
        public readonly CountColumn stacks = new("stack");
        public readonly PercentColumn slows = new("slow_percent");
        public readonly NumberColumn seconds = new("time");
        public readonly DamageTypeColumn damageTypes = new("damage_type");

        public override IReadOnlyList<SkillColumn> Shown => [stacks, slows, seconds];
    }

    [Test]
    public void The_battle_gets_fractions_and_the_player_percents()
    {
        // Each row is a level, counted from 0. The column yields 12.5 / 100 = 0.125 for the
        // battle, while the details keep 12.5. Level -1, a skill not bought yet, shows the first
        // level's details but has the price 0, as has level 3 behind the last row. The unlock
        // details join the levels with slashes, and write a value that stays the same only once.
        var skill = Read<SomeSkill>("price,stack,slow_percent,time,damage_type", "10,3,12.5,1.5,MAGIC", "20,3,15,2,MAGIC", "30,3,20,2.5,DIRECT");

        Assert.That(skill.slows[0], Is.EqualTo(0.125f));
        Assert.That(skill.seconds[1], Is.EqualTo(2));
        Assert.That(skill.damageTypes[2], Is.EqualTo(DamageType.DIRECT));
        Assert.That(skill.GetDetails(-1), Is.EqualTo(new SkillDetailsData(3, 12.5f, 1.5f, 0, 0, 0)));
        Assert.That(skill.GetDetails(1), Is.EqualTo(new SkillDetailsData(3, 15, 2, 0, 0, 0)));
        Assert.That(skill.GetUnlockDetails(), Is.EqualTo(new SkillUnlockDetailsData("3", "12/15/20", "1.5/2/2.5", "", "", "")));
        Assert.That(Enumerable.Range(-1, 5).Select(skill.GetPrice), Is.EqualTo([0, 10, 20, 30, 0]));
        // Reading values and prices must not allocate; the tuple is a value type and adds nothing
        // itself.
        Assert.That(GarbageOf(() => _ = (skill.slows[0], skill.seconds[1], skill.damageTypes[2], skill.GetPrice(1))), Is.Zero);
    }

    [TestCase("10,2.5,15,1,MAGIC", "design/test.csv(2): stack: '2.5' is no whole number")]
    [TestCase("10,2,15,1", "design/test.csv(2): damage_type: the cell is empty")]
    public void A_wrong_or_short_row_is_named_instead_of_shifting_the_levels(string row, string told) => Assert.That(
        () => Read<SomeSkill>("price,stack,slow_percent,time,damage_type", row, "20,3,15,1,MAGIC"),
        Throws.TypeOf<ContentException>().With.Message.EqualTo(told));

    [Test]
    public void Discounts_are_never_taken_off_each_other()
    {
        var skill = Read<BaseSkill>("price", "100", "200", "300");
        skill.ReadPriceCached(skill.price);

        for (var round = 0; round < 2; round++)
        {
            // The list holds 150 when it is offered to the cache again. If that replaced the
            // cached 200, the first round would end at 150 and the second at 100.
            skill.price[1] -= 50;
            skill.ReadPriceCached(skill.price);
            skill.SetPriceFromCached();
            Assert.That(skill.price, Is.EqualTo([100, 200, 300]));
        }
    }

    [Test]
    public void Reading_again_gives_what_reading_once_gave()
    {
        StartServices();
        // The values are kept as strings, so the change of a price below can't reach them.
        var once = AllValues();

        // Spoils a value on purpose: reading again has to overwrite it and must not append to what
        // is there.
        DataStorage.Instance.skillData[0].price[0] = 1;
        DataStorage.Instance.ReadSkillData();

        Assert.That(AllValues(), Is.EqualTo(once));

        static List<string> AllValues() =>
            DataStorage.Instance.skillData.ConvertAll(it => $"{string.Join(' ', it.price)} {(it as CooldownSkill)?.cooldown.AllLevels()} {it.GetUnlockDetails()}");
    }

    [Test]
    public void Whoever_names_a_skill_gets_the_one_that_was_read_also_after_garbage_was_cleared()
    {
        StartServices();

        DeviceUtils.ClearGarbage();

        var skill = World.Content.Load<BaseSkill>("Skills/tremor")!;
        // Compares references. A second copy of the skill would be a different object from the one
        // in the list whose prices were read.
        Assert.That(DataStorage.Instance.skillData, Has.One.SameAs(skill));
        Assert.That(skill.price, Is.Not.Empty);
    }

    // Soldiers play every ready skill that isn't passive instead of an attack, and wait for an event of its clip. Without a clip they would wait for ever.
    [Test]
    public void Soldiers_have_a_clip_for_just_those_skills_that_they_play()
    {
        StartServices();

        var played = DataStorage.Instance.skillData.Where(it => it is MountainFighterSkill1Data or SilvanWarriorSkill0Data or SilvanWarriorSkill1Data);
        var passive = DataStorage.Instance.skillData.Where(it => it is MountainFighterSkill0Data or SilverKnightSkill0Data or SilverKnightSkill1Data);
        // All passes on an empty collection, so Not.Empty is what notices that none of these
        // skills is in the list any more.
        Assert.That(played.Select(it => it.myType != BaseSkill.SKILL_TYPE.PASSIVE && it.trigger != ""), Is.Not.Empty.And.All.True);
        Assert.That(passive.Select(it => it.myType == BaseSkill.SKILL_TYPE.PASSIVE), Is.Not.Empty.And.All.True);
    }

    [Test]
    public void A_table_that_lacks_a_level_is_refused_before_anybody_buys_that() =>
        Assert.That(() => Read<BaseSkill>("price", "100", "150"), Throws.TypeOf<ContentException>().With.Message.Contains("2 rows"));

    /// <summary>
    /// The table must be assigned before ReadSkillData, which throws a ContentException for a table
    /// it refuses. Tests of refusals therefore wrap this whole call.
    /// </summary>
    static T Read<T>(params string[] lines) where T : BaseSkill, new()
    {
        var skill = new Node("skill").Add<T>();
        skill.skillData = File(lines);
        skill.ReadSkillData();
        return skill;
    }
}
