/*
 * Checks how numbers of the game's design become words, lists by level and ordinals. Init looks up
 * the words for speed and range, so the tests call it before asking for them, and again after a
 * change of language.
 */
namespace Lampway.Tests;

public class DescriptionUtilsTests : DesignTest
{
    [Test]
    public void A_value_on_a_border_takes_the_word_above_it()
    {
        SpeakInKeys();
        DescriptionUtils.Init();

        static string Words(Func<float, string> word, params float[] values) => string.Join(' ', values.Select(word)).Replace("gameplay/", "");
        // Attack speed runs the other way: a small number is fast. In each list, a value exactly
        // on a border already belongs to the upper side, as 0.5 is medium and 0.49 slow.
        Assert.That(Words(DescriptionUtils.GetMoveText, 0.49f, 0.5f, 0.99f, 1), Is.EqualTo("slow medium medium fast"));
        Assert.That(Words(DescriptionUtils.GetAttackSpeedText, 0.99f, 1, 1.99f, 2), Is.EqualTo("fast medium medium slow"));
        Assert.That(Words(DescriptionUtils.GetRangeText, 0.4f, 0.5f, 2.79f, 2.8f, 3.49f, 3.5f), Is.EqualTo("melee short short medium medium long"));
    }

    [Test]
    public void The_words_follow_a_new_language()
    {
        UseFiles(("text/de.csv", "key,text\ngameplay/fast,Flink"));
        // Fills in the words of the first language, so that the second Init has something to
        // replace.
        DescriptionUtils.Init();

        Languages.Use(World, "de");
        DescriptionUtils.Init();

        Assert.That(DescriptionUtils.GetMoveText(2), Is.EqualTo("Flink"));
    }

    /// <summary>
    /// Levels count from 1, so level 2 marks the second value and level 0 marks none. Values that
    /// are all equal shrink to one without a mark, while 1/1/1/2/2 is written out in full.
    /// </summary>
    [TestCase(2, new[] { 0.5f, 1, 1.5f }, true, ExpectedResult = "50/<color=red>100</color>/150")]
    [TestCase(0, new[] { 0.0025f, 0.3f, 0.6f }, true, ExpectedResult = "0.25/30/60")]
    [TestCase(1, new[] { 5f, 5, 5 }, false, ExpectedResult = "5")]
    [TestCase(5, new[] { 1f, 1, 1, 2, 2 }, false, ExpectedResult = "1/1/1/2/<color=red>2</color>")]
    [TestCase(1, new[] { 7f }, false, ExpectedResult = "7")]
    [TestCase(1, new float[0], false, ExpectedResult = "")]
    [TestCase(1, null, false, ExpectedResult = "")]
    public string A_skill_lists_its_values_by_level(int level, float[]? values, bool isPercent) =>
        DescriptionUtils.GetSkillValueDesc(level, values, isPercent);

    [Test]
    public void A_lasting_effect_lists_its_sums_even_if_they_are_equal()
    {
        // A sum is time / timePerTime * valuePerTime: 4 / 1 * 6 and 3 / 0.5 * 4 both give 24.
        var text = DescriptionUtils.GetSkillDPSDesc(1, time: [4, 3], valuePerTime: [6, 4], timePerTime: [1, 0.5f]);

        Assert.That(text, Is.EqualTo("<color=red>24</color>/24"));
        Assert.That(DescriptionUtils.GetSkillDPSDesc(1, time: null, valuePerTime: [6], timePerTime: [1]), Is.Empty);
    }

    [Test]
    public void Ordinals_end_as_in_English() =>
        Assert.That(new[] { 1, 22, 3.9f, 4, 11, 112, 13, 101 }.Select(DescriptionUtils.ToOrdinalNumber), Is.EqualTo("st nd rd th th th th st".Split(' ')));
}
