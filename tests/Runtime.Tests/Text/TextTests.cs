namespace Runtime.Tests;

public class TextTests : WorldTest
{
    static readonly ContentFiles Project = ContentFiles.OfProject();

    protected override ContentFiles Files => Project;

    [Test]
    public void A_key_is_looked_up_whenever_the_translation_is_set_until_code_writes_a_text()
    {
        var word = "Play";
        Func<string, string> translate = key => $"{word} ({key})";
        World.Translate = translate;
        var label = Label("");
        var written = Label("");
        var formatted = Label("");
        label.key = written.key = formatted.key = "play";
        var copy = label.Node.Copy().Get<Text>()!;
        var widthBefore = label.PreferredWidth;
        written.text = "mine";
        formatted.Write($"{7:00}/{2.56f:0.0} {word}");

        word = "Spielen";
        World.Translate = translate;

        Assert.That(new[] { label.text, copy.text, written.text, formatted.text }, Is.EqualTo(new[] { "Spielen (play)", "Spielen (play)", "mine", "07/2.6 Play" }));
        Assert.That(written.key + formatted.key, Is.Empty);
        Assert.That(label.PreferredWidth, Is.GreaterThan(widthBefore));
    }

    [Test]
    public void A_label_with_a_language_of_its_own_reads_that_table_first()
    {
        UseFiles(("text/de.csv", "key,text\nplay,Spielen"));
        World.Translate = key => key.ToUpper();
        var known = Label("");
        var unknown = Label("");
        known.key = "play";
        known.language = "de";
        unknown.key = "quit";
        unknown.language = "de";

        Assert.That((known.text, unknown.text), Is.EqualTo(("Spielen", "QUIT")));
    }

    [TestCase("key=\"plax\"", "no text 'plax'; did you mean 'play'?")]
    [TestCase("language=\"xx\"", "no language 'xx'")]
    public void A_template_is_told_of_unknown_keys_and_languages(string attribute, string mistake)
    {
        UseFiles(("text/en.csv", "key,text\nplay,Play"), ("screens/sign.xml", $"<object>\n<Text key=\"play\" />\n<object><Text {attribute} /></object>\n</object>"));
        World.Translate = key => key == "play" ? "Play" : key;

        Assert.That(World.Content.Template("sign"), Is.Null);
        ExpectReport("screens/sign.xml(3)", mistake);
    }

    [Test]
    public void New_words_are_shaped_and_fitted_without_garbage()
    {
        var label = Label("", width: 60, height: 40);
        var wave = 10;

        Assert.That(GarbageOf(() =>
        {
            label.Write($"<color=gold>Wave</color> {wave++}/{99} in {wave / 7f:0.0} s");
            _ = label.Overflows;
        }), Is.Zero);
    }

    [Test]
    public void A_box_of_its_preferred_measures_holds_it_and_one_of_less_than_60_percent_does_not()
    {
        var label = Label("Keep the lamp burning");
        var box = label.Node.Get<Box>()!;
        var width = label.PreferredWidth;
        var line = label.PreferredHeight(1000);

        Assert.That(label.PreferredHeight(width), Is.EqualTo(line));
        Assert.That(label.PreferredHeight(width - 1), Is.EqualTo(2 * line).Within(.01));
        Assert.That(OverflowsIn(width * .6f, line), Is.False);
        Assert.That(OverflowsIn(width * .59f, line), Is.True);
        Assert.That(OverflowsIn(width * .59f, 2 * line), Is.False);
        label.wraps = false;
        Assert.That(OverflowsIn(width * .59f, 2 * line), Is.True);

        bool OverflowsIn(float x, float y)
        {
            box.size = new Vector2(x, y);
            return label.Overflows;
        }
    }

    [TestCase("one  two three", 3)]
    [TestCase("one\n\ntwo", 3)]
    [TestCase("10\u00A0s", 1)]
    [TestCase("in 2 s, so", 3)]
    [TestCase("за 2 с, и", 3)]
    [TestCase("5 giây, 30 Tage", 2)]
    [TestCase("2 วินาที\u200Bต่อมา", 2)]
    [TestCase("10 Soldaten", 2)]
    [TestCase("5 с\u00A0раньше", 1)]
    [TestCase("8〜10", 1)]
    [TestCase("每30秒一次", 4)]
    [TestCase("well-kept", 2)]
    [TestCase("-x 10-20 5-star", 3)]
    [TestCase("灯火门", 3)]
    [TestCase("灯「火」。门", 3)]
    [TestCase("ไป\u200Bมา", 2)]
    [TestCase("ここを\u200Bクリック", 2)]
    [TestCase("등불을 마세요", 2)]
    public void Lines_break_only_where_the_script_allows_also_without_fonts(string text, int lines)
    {
        UseFiles(("fonts/fonts.txt", ""));
        var label = Label(text);

        Assert.That(label.PreferredHeight(1), Is.EqualTo(lines * Label("x").PreferredHeight(1)).Within(.01));
    }

    [TestCase("<b>ab</b><color=#FF0000>c</color>", 3)]
    [TestCase("<color='AA000080'>a<color=\"gold\">b</color></color>", 2)]
    [TestCase("<i>a</i>", 8)]
    [TestCase("<color=nosuch>a</color>", 23)]
    [TestCase("1 < 2 <b>3", 7)]
    public void Known_marks_are_no_letters_and_all_others_are_shown(string text, int letters) => Assert.That(Label(text).LetterCount, Is.EqualTo(letters));

    [TestCase("Tiếng Việt\u202F\n日本語 ไทย", false)]
    [TestCase("lamp 🦄", true)]
    public void It_knows_when_no_font_has_a_letter(string text, bool missing) => Assert.That(Label(text).HasMissingLetters, Is.EqualTo(missing));

    [Test]
    public void A_letter_that_no_font_has_leaves_a_box_and_no_gap() =>
        Assert.That(Label("🦄").PreferredWidth, Is.GreaterThan(Label("w").PreferredWidth));

    [Test]
    public void A_font_stays_whole_however_much_is_collected()
    {
        UseFiles();
        _ = Label("a ไ").PreferredWidth;
        for (var i = 0; i < 5; i++)
        {
            GC.Collect();
            _ = Enumerable.Range(0, 100).Select(_ => Enumerable.Repeat((byte)0xFF, 300_000).ToArray()).ToArray();
        }
        var late = Label("Lampe ไทย").PreferredWidth;
        UseFiles();

        Assert.That(late, Is.EqualTo(Label("Lampe ไทย").PreferredWidth));
    }

    [Test]
    public void Worlds_on_eight_threads_measure_alike()
    {
        var files = ContentFiles.OfProject();
        var widths = new float[8];
        Parallel.For(0, widths.Length, thread =>
        {
            using var world = new World(new BlindHost(), files, SettingsStore.InMemory(), seed: 1);
            var label = Label("");
            for (var i = 0; i < 2000; i++)
            {
                label.Write($"Wave {i} ไทย 日本語");
                widths[thread] += label.PreferredWidth;
            }
        });

        Assert.That(widths, Is.All.EqualTo(widths[0]));
    }

    static Text Label(string text, float width = 0, float height = 0)
    {
        var node = new Node("label");
        node.Add<Box>().size = new Vector2(width, height);
        var label = node.Add<Text>();
        label.text = text;
        return label;
    }
}
