/*
 * Checks the shipped text tables against the keys that code asks for and against English. One test
 * gathers the mistakes as lines of text and passes if there are none, so one run shows those of
 * all languages together. MissingKeys looks for keys that English lacks. Mistakes goes through one
 * language at a time, makes it the current one and measures each text by the English text of the
 * same key. LostInEnglish links the two: MissingKeys reports those keys, and Mistakes leaves them
 * out.
 */
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Lampway.Tests;

public partial class TextSweep : WorldTest
{
    /// <summary>Keys to which code adds an id, although they don't end with "_".</summary>
    static readonly string[] BareBeginnings =
    [
        LocalizeKey.MAP_NAME, LocalizeKey.MAP_DETAILS, LocalizeKey.HERO_NAME, LocalizeKey.HERO_DETAILS, LocalizeKey.HERO_NAMESKILL,
        LocalizeKey.HERO_DETAILSSKILL, LocalizeKey.ENEMY_NAME, LocalizeKey.ENEMY_DETAILS, LocalizeKey.SHOP_ITEM_NAME, LocalizeKey.SHOP_ITEM_DETAILS,
        LocalizeKey.SHOP_GEM_NAME, LocalizeKey.SHOP_SALEBUNDLE_NAME, LocalizeKey.black_friday_pack,
    ];

    /// <summary>Keys that are complete, although they end with "_".</summary>
    static readonly string[] WholeDespiteEnding =
    [
        LocalizeKey.QUEST_KILL_ENEMY_NUMBER, LocalizeKey.QUEST_KILL_BOSS_NUMBER, LocalizeKey.QUEST_USE_POWER_ITEM_WITH,
    ];

    protected override ContentFiles Files => Startup.Files;

    TextTable English => TableOf(Languages.English);

    /// <summary>Keys that all translations have but English lacks. They are reported once for English, not as superfluous in each translation.</summary>
    List<string> LostInEnglish => field ??=
    [
        .. Languages.Codes.Where(code => code != Languages.English)
            .Select(code => TableOf(code).Entries.Keys)
            .Aggregate<IEnumerable<string>>(Enumerable.Intersect)
            .Except(English.Entries.Keys),
    ];

    [Test, Category("Content")]
    public void The_shipped_texts_have_no_mistake() => Assert.That(string.Join('\n', MissingKeys().Concat(Languages.Codes.SelectMany(Mistakes))), Is.Empty);

    IEnumerable<string> MissingKeys()
    {
        // The fields of LocalizeKey are read by reflection, so a new key is checked without a
        // change here. The cast demands that each public static field there is a string.
        var keys = typeof(LocalizeKey).GetFields(BindingFlags.Public | BindingFlags.Static).Select(it => (string)it.GetValue(null)!).Where(IsWhole).ToList();
        // Guards the search itself: if reflection or IsWhole let nothing through, the list would
        // be empty and the sweep would pass without a check.
        Assert.That(keys, Does.Contain(LocalizeKey.BUTTON_OK));

        // Union drops duplicates, so a key that code names and all translations have is still
        // reported once. A missing key has no line of its own, hence the 1.
        return keys.Except(English.Entries.Keys).Union(LostInEnglish).Select(key => $"{English.File}(1): no text '{key}', which the game asks for");
    }

    /// <summary>
    /// Runs lazily and relies on the current language staying the same until it ends. SelectMany
    /// keeps to that, as it finishes one language before it begins the next.
    /// </summary>
    IEnumerable<string> Mistakes(string code)
    {
        Languages.Use(World, code);
        var label = new Node("label").Add<Text>();
        var table = TableOf(code);
        var point = NumberFormatInfo.GetInstance(Languages.Numbers).NumberDecimalSeparator;
        foreach (var mistake in table.Mistakes)
            yield return mistake.Message;

        foreach (var (key, (text, line)) in table.Entries.ExceptBy(LostInEnglish, it => it.Key))
        {
            // The first check that fails ends the chain, so a text gets at most one of these
            // messages. The order matters: the later checks need the English text that this one
            // finds.
            if (English.Find(key) is not { } english)
                yield return Mistake("English has no such key");
            else if (text.Trim() == "")
                yield return Mistake("the text is empty");
            else if (!CanBeFilledIn(text, ValuesOf(english)))
                yield return Mistake($"it can't be filled in as '{english}' is");
            else if (ThaiWithoutMarks().IsMatch(text))
                yield return Mistake("its words aren't parted by U+200B, so no line can end between them");
            else if (Counted().Matches(text).Any(it => it.Groups[1].Value.Split('|').Length != Grammar.FormsOf(Languages.Current)))
                yield return Mistake($"a word beside a number needs {Grammar.FormsOf(Languages.Current)} form(s)");
            else if (!NumbersIn(text, point).ToHashSet().SetEquals(NumbersIn(english)))
                yield return Mistake($"its numbers aren't those of '{english}'");

            // Stands outside the chain above, so a text with another mistake is still tried in
            // each font.
            foreach (var font in Enum.GetValues<Font>())
            {
                label.font = font;
                label.key = key;
                if (label.HasMissingLetters)
                    yield return Mistake($"the font {font} lacks some of its letters");
            }

            string Mistake(string what) => $"{table.File}({line}): {key}: {what}";
        }
    }

    /// <summary>
    /// A text such as "Set{0: of 0}" passes: the number format writes its own letters around the 3,
    /// while a string ignores the format and leaves just "Set".
    /// </summary>
    [TestCase("en", "Set of 3")]
    [TestCase("de", "Set aus 3")]
    public void The_heading_of_a_rune_set_reads_well_with_and_without_a_number(string code, string withNumber)
    {
        var heading = TableOf(code).Find(LocalizeKey.RUNE_SET_OF)!;

        Assert.That((string.Format(heading, 3f), string.Format(heading, "")), Is.EqualTo((withNumber, "Set")));
    }

    TextTable TableOf(string code) => TextTable.Of(Files, code)!;

    /// <summary>
    /// A key is whole if it has a "/", no "{" and doesn't end like a beginning. The two lists above
    /// overrule that rule, each in one direction.
    /// </summary>
    static bool IsWhole(string key) =>
        WholeDespiteEnding.Contains(key) || (key.Contains('/') && !key.Contains('{') && key[^1] is not ('_' or '/') && !BareBeginnings.Contains(key));

    /// <summary>Returns the numbers that are written in a text, without its placeholders.</summary>
    public static IEnumerable<float> NumbersIn(string text, string point = ".") =>
        Regex.Matches(Regex.Replace(text, @"\{.*?\}", " "), $@"\d+([{point}]\d+)?").Select(it => float.Parse(it.Value.Replace(point, ".")));

    /// <summary>
    /// The text gets as many values as English has use for. If English has {0} and {1}, a
    /// translation with {2} asks for a third value and is refused.
    /// </summary>
    static bool CanBeFilledIn(string text, int values)
    {
        try
        {
            return Grammar.Fill(text, [.. Enumerable.Repeat<object>(1, values)]) != null;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    /// <summary>Returns how many values a text needs for its placeholders.</summary>
    static int ValuesOf(string text) => Placeholder().Matches(text).Select(it => int.Parse(it.Groups[1].Value) + 1).DefaultIfEmpty().Max();

    /// <summary>
    /// Captures the index of a placeholder. ValuesOf adds 1 to the highest one, so "{0} of {2}"
    /// needs 3 values and a text without placeholders 0.
    /// </summary>
    [GeneratedRegex(@"\{(\d+)[,:}|]")]
    private static partial Regex Placeholder();

    /// <summary>
    /// Captures the forms of a counted word: "{0|coin|coins}" gives "coin|coins", which splits into
    /// 2 forms.
    /// </summary>
    [GeneratedRegex(@"\{\d+\|([^{}]*)\}")]
    private static partial Regex Counted();

    /// <summary>Finds Thai text without marks between words: a stretch of letters that is longer than any word.</summary>
    [GeneratedRegex("[\u0E00-\u0E7F]{25,}")]
    private static partial Regex ThaiWithoutMarks();
}
