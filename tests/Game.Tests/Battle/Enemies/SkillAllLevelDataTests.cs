/*
 * Checks how SkillAllLevelData reads a skill table, hands out the record of one level and fills in
 * descriptions. Read builds a table from a header and rows, so each test shows its numbers in
 * full. Blow is a minimal skill that makes the data set on it visible.
 */
namespace Lampway.Tests;

public class SkillAllLevelDataTests : DesignTest
{
    [SetUp]
    public void StartGame() => Startup.Start(World).FirstScreen = null;

    [Test]
    public void A_skill_reads_its_own_record_at_the_level_of_the_difficulty()
    {
        var skill = new Node("skill").Add<Blow>();
        // The difficulty serves as the index of the row, here the second. Its ratio of 15 is a
        // percentage and comes out as 0.15.
        skill.SetData(Read<Enemy1SkillData0>("cooldown,value,ratio,time,region", "10,16,5,1,0", "9,21,15,1.5,0", "8,26,25,2,0").GetSkillData((int)EnemyDataType.NIGHMARE));

        Assert.That(skill.Numbers, Is.EqualTo(new { Cooldown = 9f, Damage = 21f, HealthPercent = 0.15f, StunTime = 1.5f }));
    }

    /// <summary>
    /// Index 2 is the third row, with 30. An index of -1 or 3 lies outside the table, and in the
    /// last case the build allows just two levels, so the row counts as missing although it is
    /// there.
    /// </summary>
    [TestCase(5, 2, 30)]
    [TestCase(5, -1, 0)]
    [TestCase(5, 3, 0)]
    [TestCase(2, 2, 0)]
    public void A_level_beyond_the_table_or_the_build_is_zero(int levelsOfBuild, int index, float cooldown)
    {
        LockScene.Instance.LimitMaxSkillHero = levelsOfBuild;

        Assert.That(Read<SkillAllLevelData>("cooldown", "10", "20", "30").GetSkillData(index).Cooldown, Is.EqualTo(cooldown));
    }

    /// <summary>
    /// The bad row comes after the header and a good row, hence the 3 in the message.
    /// </summary>
    [TestCase("3,", "ratio: the cell is empty")]
    [TestCase("2.5,70", "value: '2.5' is no whole number")]
    public void A_bad_cell_is_named_at_once(string row, string told) =>
        Assert.That(() => Read<Enemy19SkillData0>("value,ratio", "3,70", row), Throws.TypeOf<ContentException>().With.Message.EndsWith($"(3): {told}"));

    /// <summary>
    /// Levels count from 1 here, and the current one is red. Equal numbers are written once, as
    /// with 25. Index 4 gives the total over time: 5 × 3 / 0.5 = 30 and 6 × 4 / 0.5 = 48. Index 10
    /// gives the level itself.
    /// </summary>
    [TestCase(0, 2, "10/<color=red>20</color>")]
    [TestCase(1, 1, "25")]
    [TestCase(4, 1, "<color=red>30</color>/48")]
    [TestCase(9, 1, "")]
    [TestCase(10, 2, "2")]
    [TestCase(10, 0, "0")]
    [TestCase(11, 1, "")]
    public void A_description_gets_its_numbers_as_they_are_written(int index, int level, string text)
    {
        var skill = Read<SkillAllLevelData>("value,ratio,time,time1,value_per_time,time_per_time", "10,25,3,4,5,0.5", "20,25,4,6,6,0.5");

        Assert.That(skill.GetDetailsFrom(index, level), Is.EqualTo(text));
    }

    static T Read<T>(params string[] lines) where T : SkillAllLevelData, new()
    {
        var skill = new T();
        skill.Read(Rows(lines));
        return skill;
    }

    sealed class Blow : BaseSkillEnemy<Enemy1SkillData0>
    {
        public object Numbers => new { Cooldown = data.cooldown[Level], Damage = data.damage[Level], HealthPercent = data.healthPercent[Level], StunTime = data.stunTime[Level] };
    }
}
