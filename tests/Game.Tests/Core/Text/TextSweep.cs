using System.Reflection;
using System.Text.RegularExpressions;

namespace Lampway.Tests;

public partial class TextSweep : WorldTest
{
    /// <summary>An id completes these, although they don't end in "_".</summary>
    static readonly string[] BareBeginnings =
    [
        LocalizeKey.MAP_NAME, LocalizeKey.MAP_DETAILS, LocalizeKey.HERO_NAME, LocalizeKey.HERO_DETAILS, LocalizeKey.HERO_NAMESKILL,
        LocalizeKey.HERO_DETAILSSKILL, LocalizeKey.ENEMY_NAME, LocalizeKey.ENEMY_DETAILS, LocalizeKey.SHOP_ITEM_NAME, LocalizeKey.SHOP_ITEM_DETAILS,
        LocalizeKey.SHOP_GEM_NAME, LocalizeKey.SHOP_SALEBUNDLE_NAME, LocalizeKey.black_friday_pack,
    ];

    /// <summary>These are whole, although they end in "_".</summary>
    static readonly string[] WholeDespiteEnding =
    [
        LocalizeKey.QUEST_KILL_ENEMY_NUMBER, LocalizeKey.QUEST_KILL_ENEMY_WITH, LocalizeKey.QUEST_KILL_BOSS_NUMBER, LocalizeKey.QUEST_USE_POWER_ITEM_WITH,
    ];

    protected override ContentFiles Files => Startup.Files;

    Dictionary<string, string> English => TextsOf(Languages.English);

    [Test]
    public void Every_whole_key_has_an_English_text()
    {
        var keys = typeof(LocalizeKey).GetFields(BindingFlags.Public | BindingFlags.Static).Select(it => (string)it.GetValue(null)!).Where(IsWhole).ToList();

        Assert.That(keys, Does.Contain(LocalizeKey.BUTTON_OK));
        Assert.That(keys.Except(English.Keys), Is.Empty);
    }

    [TestCase("vi")]
    [TestCase("de")]
    public void A_complete_language_lacks_nothing_that_English_has(string code) => Assert.That(English.Keys.Except(TextsOf(code).Keys), Is.Empty);

    [TestCaseSource(typeof(Languages), nameof(Languages.Codes))]
    public void Every_text_has_an_English_one_with_the_same_placeholders_and_can_be_filled_in(string code)
    {
        var (texts, english) = (TextsOf(code), English);
        Assert.That(texts.Keys.Except(english.Keys), Is.Empty, "Keys that English lacks");

        foreach (var (key, text) in texts)
        {
            var places = PlaceholdersOf(english[key]);
            var values = Enumerable.Repeat<object>(1, places.LastOrDefault(-1) + 1).ToArray();

            Assert.That(text.Trim(), Is.Not.Empty, key);
            Assert.That(PlaceholdersOf(text), Is.EqualTo(places), key);
            Assert.That(() => string.Format(text, values), Throws.Nothing, key);
        }
    }

    [TestCaseSource(typeof(Languages), nameof(Languages.Codes))]
    public void Every_text_has_all_its_letters_in_the_built_fonts(string code)
    {
        Languages.Use(World, code);
        var keys = TextsOf(code).Keys;
        var label = new Node("label").Add<Text>();

        foreach (var font in Enum.GetValues<Font>())
        {
            foreach (var key in keys)
            {
                (label.font, label.key) = (font, key);
                Assert.That(label.HasMissingLetters, Is.False, $"{key} in {font}");
            }
        }
    }

    [TestCase("en", "Set of 3")]
    [TestCase("de", "3er-Set")]
    public void The_heading_of_a_rune_set_reads_well_with_and_without_a_number(string code, string withNumber)
    {
        var heading = TextsOf(code)[LocalizeKey.RUNE_SET_OF];

        Assert.That((string.Format(heading, 3f), string.Format(heading, "")), Is.EqualTo((withNumber, "Set")));
    }

    Dictionary<string, string> TextsOf(string code) => TextTable.Of(Files, code)!.Entries.ToDictionary(it => it.Key, it => it.Value.Text);

    static bool IsWhole(string key) =>
        WholeDespiteEnding.Contains(key) || (key.Contains('/') && !key.Contains('{') && key[^1] is not ('_' or '/') && !BareBeginnings.Contains(key));

    static List<int> PlaceholdersOf(string text) => [.. Placeholder().Matches(text).Select(it => int.Parse(it.Groups[1].Value)).Distinct().Order()];

    [GeneratedRegex(@"\{(\d+)[,:}]")]
    private static partial Regex Placeholder();
}
