namespace Lampway.Tests;

public class SkillAllLevelDataTests : DesignTest
{
    [SetUp]
    public void StartGame() => Startup.Start(World).FirstScreen = null;

    [Test]
    public void Every_column_reaches_its_own_number_and_ratios_become_fractions()
    {
        var it = new SkillAllLevelData(Rows(
            "cooldown,cooldown1,cooldown2,value,value1,value2,max_value,value_per_time,time_per_time,range,time,time1,region,region1,stack,time_stack,active,ratio,ratio1,ratio2,damage_type",
            "1,2,3,4,5,6,7,8,9,10,11,12,13,14,15,16,17,25,50,200,DIRECT")).GetSkillData(0);

        float[] plain =
        [
            it.Cooldown, it.Cooldown1, it.Cooldown2, it.Value, it.Value1, it.Value2, it.MaxValue, it.ValuePerTime, it.TimePerTime,
            it.Range, it.Time, it.Time1, it.Region, it.Region1, it.Stack, it.TimeStack, it.Active,
        ];
        Assert.That(plain, Is.EqualTo(Enumerable.Range(1, 17)));
        Assert.That((it.Ratio, it.Ratio1, it.Ratio2, it.DamageType), Is.EqualTo((0.25f, 0.5f, 2f, DamageType.DIRECT)));
    }

    [TestCase(5, 2, 30)]
    [TestCase(5, -1, 0)]
    [TestCase(5, 3, 0)]
    [TestCase(2, 2, 0)]
    public void A_level_beyond_the_table_or_the_build_is_zero(int levelsOfBuild, int index, float value)
    {
        LockScene.Instance.LimitMaxSkillHero = levelsOfBuild;

        Assert.That(new SkillAllLevelData(Rows("value", "10", "20", "30")).GetSkillData(index).Value, Is.EqualTo(value));
    }

    [Test]
    public void An_empty_active_cell_is_skipped() =>
        Assert.That(new SkillAllLevelData(Rows("value,active", "1,", "2,7")).GetSkillData(0).Active, Is.EqualTo(7));

    [TestCase("1,,1", "time: the cell is empty")]
    [TestCase("1,2,0.5", "active: '0.5' is no whole number")]
    public void Any_other_bad_cell_is_named_at_once(string row, string told) =>
        Assert.That(() => new SkillAllLevelData(Rows("value,time,active", "1,2,1", row)), Throws.TypeOf<ContentException>().With.Message.EndsWith($"(3): {told}"));

    [TestCase(0, 2, "10/<color=red>20</color>")]
    [TestCase(1, 1, "25")]
    [TestCase(4, 1, "<color=red>30</color>/48")]
    [TestCase(9, 1, "")]
    [TestCase(10, 2, "2")]
    [TestCase(10, 0, "0")]
    [TestCase(11, 1, "")]
    public void A_description_gets_its_numbers_as_they_are_written(int index, int level, string text)
    {
        var skill = new SkillAllLevelData(Rows("value,ratio,time,time1,value_per_time,time_per_time", "10,25,3,4,5,0.5", "20,25,4,6,6,0.5"));

        Assert.That(skill.GetDetailsFrom(index, level), Is.EqualTo(text));
    }
}
