/*
 * Checks how LocalizeUtils looks up, fills and remembers texts. The small tables replace the real
 * ones before each test, and tests that count lookups put a counter in place of World.Translate.
 * What is remembered must depend on the key, the values and the language, and must not grow
 * without end.
 */
namespace Lampway.Tests;

public class LocalizeUtilsTests : DesignTest
{
    /// <summary>
    /// The gaps matter: "score" is missing in Japanese and so is said in English, and "broken" asks
    /// for more values than the tests give it.
    /// </summary>
    [SetUp]
    public void UseSmallTables() => UseFiles(
        ("text/en.csv", "key,text\nday,Day\nscore,{0} of {1}\nbroken,{2}"),
        ("text/de.csv", "key,text\nday,Tag\nscore,{0} von {1}"),
        ("text/ja.csv", "key,text\nday,日目\ndefault/range,{0}〜{1}"),
        ("text/zh.csv", "key,text\nday,天"));

    [Test]
    public void What_was_said_before_is_said_anew_in_another_language()
    {
        static string Said() => $"{LocalizeUtils.GetText("day")}, {LocalizeUtils.GetFormattedText("score", 1, 2)}";
        // Fills the memory with English texts, which would come back after the change if they
        // weren't forgotten.
        Assert.That(Said(), Is.EqualTo("Day, 1 of 2"));

        Languages.Use(World, "de");

        Assert.That(Said(), Is.EqualTo("Tag, 1 von 2"));
    }

    /// <summary>
    /// Japanese has no "score" here, so the English sentence keeps its point. German writes a
    /// comma, in lists by level too.
    /// </summary>
    [TestCase("en", "2.5 of 3", "0.25/<color=red>1.5</color>")]
    [TestCase("de", "2,5 von 3", "0,25/<color=red>1,5</color>")]
    [TestCase("ja", "2.5 of 3", "0.25/<color=red>1.5</color>")]
    public void Numbers_are_written_as_the_sentence_around_them(string code, string filledIn, string byLevel)
    {
        Languages.Use(World, code);

        Assert.That(LocalizeUtils.GetFormattedText("score", 2.5f, 3), Is.EqualTo(filledIn));
        Assert.That(DescriptionUtils.GetSkillValueDesc(2, [0.25f, 1.5f], isPercent: false), Is.EqualTo(byLevel));
    }

    [Test]
    public void A_text_is_looked_up_once_for_its_key_and_its_values()
    {
        var lookups = 0;
        // Each true lookup gives the next number, so a repeated number proves that a text was
        // remembered.
        World.Translate = _ => $"{++lookups}";

        string[] texts =
        [
            LocalizeUtils.GetText("day"), LocalizeUtils.GetText("day"),
            LocalizeUtils.GetFormattedText("score", 1, 23), LocalizeUtils.GetFormattedText("score", 12, 3), LocalizeUtils.GetFormattedText("score", 1, 23),
        ];

        Assert.That(string.Concat(texts), Is.EqualTo("11232"));
    }

    [Test]
    public void A_countdown_is_not_remembered_for_ever()
    {
        const int Hours = 4;
        var lookups = 0;
        World.Translate = _ => $"{++lookups}";

        // 14,400 different seconds and then 0 again. The count of 14,401 shows that the text for 0
        // had been dropped by then.
        foreach (var second in Enumerable.Range(0, Hours * 60 * 60).Append(0))
            LocalizeUtils.GetFormattedText("score", second, "s");

        Assert.That(lookups, Is.EqualTo(Hours * 60 * 60 + 1));
    }

    [Test]
    public void An_unknown_key_gives_itself_and_is_warned_of_once()
    {
        // The key is asked for in two languages, but one warning is expected.
        LocalizeUtils.GetText("dya");
        Languages.Use(World, "de");

        Assert.That(LocalizeUtils.GetText("dya"), Is.EqualTo("dya"));
        ExpectReport("No text 'dya'");
    }

    [TestCase("broken", new object[] { 1 })]
    [TestCase("score", new object?[] { 1, null })]
    [TestCase("score", null)]
    public void A_text_that_cannot_be_filled_is_empty_and_logged_each_time(string key, object[] values)
    {
        // Asked twice, because a failure must not be remembered: the second call has to log it
        // again.
        for (var i = 0; i < 2; i++)
        {
            Assert.That(LocalizeUtils.GetFormattedText(key, values), Is.Empty);
            ExpectReport($"Key: {key}, Language: en, Exception: ");
        }
    }

    [TestCase("ja", ExpectedResult = "3 日目")]
    [TestCase("zh", ExpectedResult = "天 3")]
    public string Only_Japanese_puts_the_number_of_a_day_first(string code)
    {
        Languages.Use(World, code);

        return LocalizeUtils.GetDateFormat("day", 3);
    }

    /// <summary>
    /// Two equal ends are written as one number, without a sign between them.
    /// </summary>
    [TestCase("8", "10", ExpectedResult = "8〜10")]
    [TestCase("10", "10", ExpectedResult = "10")]
    public string A_range_has_the_sign_of_its_language_and_needs_two_numbers(string least, string most)
    {
        Languages.Use(World, "ja");

        return LocalizeUtils.Range(least, most);
    }

    [Test]
    public void Rows_of_the_loaded_tables_are_renamed_and_absent_tables_are_no_error()
    {
        SpeakInKeys();
        LocalDataType[] tables = [LocalDataType.Mage, LocalDataType.EnemyChallenge, LocalDataType.Item, LocalDataType.RuneItem];
        // Just four tables are filled, so the refresh has to pass over the others.
        foreach (var table in tables)
            Data.SetLocalData([new BaseItemData(7, 0, 0), new BaseItemData(8, 0, 0)], table);

        LocalizeUtils.RefreshLocalize();

        // The row at index 1 has the id 8, but its name ends in 1: the names go by the place in
        // the table.
        Assert.That(tables.Select(table => Data.GetLocalData<INamedData>(table, 1)!.MyName),
            Is.EqualTo(["tower/tower_name_2_1", "enemy/enemy_name1", "shop/item_name1", "rune/runename_1"]));
    }

    [Test]
    public void Every_stat_has_a_name_of_its_own_and_runes_use_the_same()
    {
        SpeakInKeys();
        var names = Enum.GetValues<StatType>().Select(LocalizeUtils.GetStatName).ToList();

        Assert.That(names, Is.Unique.And.No.Member(""));
        // Distinct, because several rune values may share a name. The added "" stands for values
        // that have no stat.
        Assert.That(Enum.GetValues<StatValueType>().Select(LocalizeUtils.GetRuneValueName).Distinct(), Is.EquivalentTo(names.Append("")));
        Assert.That(LocalizeUtils.GetStatName(StatType.DAMAGE), Is.EqualTo("gameplay/damage"));
    }
}
