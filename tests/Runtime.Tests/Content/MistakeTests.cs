/*
 * Checks the messages that authors of templates get for their mistakes: the wording, the file and
 * line they point at, and how many there are. Most tests write a faulty objects/it.xml, often
 * beside a fixed set of helper files, and ask World.Content.Mistakes for the result. The rest ask
 * for the content as a running game would, or sweep all files at once by calling Mistakes without
 * a name. The recurring rule is that one cause gives one message, so whatever fails only as a
 * consequence must stay silent.
 */
namespace Runtime.Tests.Templates;

public class MistakeTests : TemplateTest
{
    static readonly (string, string)[] Others =
    [
        ("parts/title", """<object><Soldier motto="{key}" /></object>"""),
        ("parts/icon", "<object>\n\n<Satchel picture='icons/{of=gem}' count='{count=1}' />\n<object name='fill' /></object>"),
        ("parts/toolbar", "<object>\n\n\n<icon of='{first}' /></object>"),
        ("parts/rotten", "<object>\n\n<Soldier id='x' /></object>"),
        ("parts/sloppy", "<object>\n\n<Soldier rank='{rank}' /></object>"),
        ("parts/moody", "<object>\n\n<Fussy mood='{mood}' /></object>"),
        ("parts/loop", "<circle />"),
        ("parts/circle", "<loop />"),
        ("parts/doll", "<object><doll /></object>"),
        ("table", "<Timetable />"),
        ("plain", "<object />"),
        ("broken", "<object>\n\n\n<Soldier id='x' /></object>"),
    ];

    // Each of these mistakes is in line 2 of objects/it.xml.
    [TestCase("<Soldier Motto='x' />", "Soldier has no 'Motto'; did you mean 'motto'?")]
    [TestCase("<Bell onRung='Ring' />", "Bell has no 'onRung'; did you mean 'onRing'?")]
    [TestCase("<Soldir /><Bell onRing='March' /><Pointer soldier='#root' />", "no class 'Soldir'; did you mean 'Soldier'?")]
    [TestCase("<Tower />", "two classes are named Tower; write North.Tower or South.Tower")]
    [TestCase("<Errand />", "Errand is no Component")]
    [TestCase("<Beast />", "Beast is abstract; name a class derived from it")]
    [TestCase("<Recruit />", "Recruit can't be made without arguments")]
    [TestCase("<component />", "<component> needs 'is'")]
    [TestCase("<heathbar name='bar'><at name='fill' /></heathbar><Pointer soldier='#bar' thing='#bar/fill' />", "no part 'heathbar'")]
    [TestCase("<object from='plane' />", "no file 'plane'")]
    [TestCase("<object from='table' />", "table is no object")]
    [TestCase("<icon color='gold' />", "<icon> offers no 'color'")]
    [TestCase("<object widht='1' />", "<object> offers no 'widht'")]
    [TestCase("<title />", "<title> needs 'key'")]
    [TestCase("<icon><at name='full' /></icon>", "no object 'full' in 'icon'; did you mean 'fill'?")]
    [TestCase("<icon><at x='1' /></icon>", "<at> needs 'name'")]
    [TestCase("<icon><at nam='fill'><object name='hand' /></at></icon><Pointer thing='#hand' />", "<at> offers no 'nam'; did you mean 'name'?")]
    [TestCase("<title><Fiddler><wish tunes='jig' /></Fiddler></title>", "<title> needs 'key'")]
    [TestCase("<object>hello</object>", "<object> holds the loose text 'hello'")]
    [TestCase("<object layer='foe' />", "no layer 'foe'")]
    [TestCase("<object anchor='top bottom' />", "anchor: 'top bottom' is no anchor like 'top left', '0.3,1' or '0,0 1,1'")]
    [TestCase("<object pivot='0,0 1,1' />", "pivot: '0,0 1,1' is no point like 'top left' or 0,1")]
    [TestCase("<Soldier id='three' />", "id: 'three' is no whole number")]
    [TestCase("<Satchel levels='1 2.5 3' />", "levels: '2.5' is no whole number")]
    [TestCase("<Satchel share='1,5' />", "share: '1,5' is no number")]
    [TestCase("<Satchel open='yes' />", "open: 'yes' is neither true nor false")]
    [TestCase("<Satchel rank='captain' />", "rank: 'captain' is no Rank; did you mean 'Captain'?")]
    [TestCase("<Satchel rank='Private Captain' />", "rank: 'Private Captain' is no Rank")]
    [TestCase("<Satchel spot='1 2' />", "spot: '1 2' is no vector like 0.2,0.4")]
    [TestCase("<Pointer thing='1,x' />", "thing: '1,x' is no vector like 0.2,0.4,1")]
    [TestCase("<Satchel area='1,2' />", "area: '1,2' is no rectangle like 0,0,4,3")]
    [TestCase("<Satchel color='golf' />", "color: 'golf' is no colour; did you mean 'gold'?")]
    [TestCase("<Satchel picture='icons/gem2' />", "no picture 'icons/gem2'; did you mean 'icons/gem'?")]
    [TestCase("<Satchel sound='boom' />", "no sound 'boom'")]
    [TestCase("<Satchel next='plane' />", "no file 'plane'")]
    [TestCase("<Satchel table='design/wages' />", "no text file 'design/wages'")]
    [TestCase("<Satchel filledByCode='1' />", "filledByCode can't be set in a file, because its type is Dictionary")]
    [TestCase("<Squire />", "knight=\"#knight\" is missing")]
    [TestCase("<Herald />", "banner=\"…\" is missing")]
    [TestCase("<Pointer thing='#fill' /><icon />", "no object 'fill' in this file")]
    [TestCase("<Pointer soldier='#hand' /><object name='hand' />", "'hand' has no Soldier")]
    [TestCase("<Squire /><Soldier /><object name='knight' />", "'knight' has no Soldier")]
    [TestCase("<Pointer thing='#ok' /><object name='ok' /><object name='ok' />", "two objects are named 'ok'")]
    [TestCase("<Pointer thing='plein' />", "no file 'plein'; did you mean 'plain'?")]
    [TestCase("<Pointer soldier='plain' />", "'plain' has no Soldier")]
    [TestCase("<Pointer soldier='broken' />", "'broken' can't be used, because of objects/broken.xml(4): id: 'x' is no whole number")]
    [TestCase("<Courier><errands gaol='mill' /></Courier>", "Errand has no 'gaol'")]
    [TestCase("<Courier><errands is='Timetable' /></Courier>", "Timetable is no Errand")]
    [TestCase("<Pointer><ringer is='Bell' /></Pointer>", "Bell is a component, and belongs on an object")]
    [TestCase("<Courier><wage /><wage /></Courier>", "wage is written twice")]
    [TestCase("<Courier wage='2' />", "wage is written as an element: <wage … />")]
    [TestCase("<Soldier><id /></Soldier>", "id can't be written as an element")]
    [TestCase("<object name='ok'><Bell onRing='OnClickOk' /></object>", "no OnClickOk() on 'ok' or above it")]
    [TestCase("<Sexton /><Bell onRing='Count' />", "Count() needs a value in its brackets")]
    [TestCase("<Sexton /><Bell onRing='Count(x)' />", "onRing: 'x' is no whole number")]
    [TestCase("<Sexton /><Bell onRing='Count(1' />", "onRing: 'Count(1' is no call like OnClickTab(2)")]
    [TestCase("<Sexton /><Bell onRing='Wake(1)' />", "Wake() takes no value")]
    [TestCase("<Sexton /><Bell onRing='Salute' />", "'it' has no Soldier for Salute()")]
    [TestCase("<Fussy mood='wild' />", "no mood 'wild'")]
    [TestCase("<Fussy age='-1' />", "age: nobody is that young")]
    [TestCase("<icon count='many' />", "count: 'many' is no whole number - used in objects/parts/icon.xml(3)")]
    [TestCase("<toolbar first='sword' />", "no picture 'icons/sword' - used in objects/parts/icon.xml(3)")]
    [TestCase("<moody mood='wild' />", "no mood 'wild' - used in objects/parts/moody.xml(3)")]
    public void A_mistake_is_told_with_file_and_line_and_nothing_that_only_follows_from_it(string line, string mistake)
    {
        Write($"<object>\n{line}\n</object>", Others);

        // Comparing with an array of one message also proves that no second one follows. The
        // Squire case shows an order of search: an object named knight is taken even without a
        // Soldier, and the Soldier beside the Squire doesn't step in.
        Assert.That(World.Content.Mistakes("it"), Is.EqualTo(new[] { $"objects/it.xml(2): {mistake}" }));
    }

    [TestCase("<object>\n<rotten /></object>", "objects/parts/rotten.xml(3): id: 'x' is no whole number - used in objects/it.xml(2)")]
    [TestCase("<sloppy rank='1' />", "objects/parts/sloppy.xml(3): Soldier has no 'rank' - used in objects/it.xml(1)")]
    [TestCase("<object>\n<Soldier\nid='x' /></object>", "objects/it.xml(3): id: 'x' is no whole number")]
    [TestCase("<object from='it' />", "objects/it.xml(1): it inherits from itself")]
    [TestCase("<loop />", "objects/parts/circle.xml(1): loop inherits from itself - used in objects/it.xml(1)")]
    [TestCase("<doll />", "objects/parts/doll.xml(1): doll contains itself - used in objects/it.xml(1)")]
    [TestCase("<object x='{far}' />", "objects/it.xml(1): <it> needs 'far'")]
    [TestCase("<Timetable />", "objects/it.xml(1): only files below data/ begin with a class")]
    [TestCase("<object>\n<Fiddler tune='jig'>\n<wish tunes='jig reel' /></Fiddler></object>", "objects/it.xml(3): no tune 'reel'; did you mean 'jig'?")]
    [TestCase("<object>\n<Soldier>\n</object>", "objects/it.xml(3): The 'Soldier' start tag")]
    [TestCase("<object />\n<object />", "objects/it.xml(2): There are multiple root elements")]
    public void A_mistake_names_the_line_where_it_was_written(string file, string mistake)
    {
        Write(file, Others);

        // Single fails if a second mistake is told. Only the start is compared, because the XML
        // parser's own messages go on after the quoted words.
        Assert.That(World.Content.Mistakes("it").Single(), Does.StartWith(mistake));
    }

    [Test]
    public void In_play_all_mistakes_of_a_file_are_reported_once_and_its_name_counts_as_missing()
    {
        Write("<object>\n<Soldir />\n<Satchel count='x' share='y' /></object>");

        // The three lookups ask for the same faulty file in different ways. Even the Satchel,
        // whose class exists, can't be loaded, since a file with any mistake is refused as a
        // whole.
        Assert.That(World.Content.Template("it"), Is.Null);
        Assert.That(World.Content.Load<Satchel>("it"), Is.Null);
        Assert.That(World.Content.Has<Node>("it"), Is.False);

        // Three lookups were made, but one report is expected for each of the three mistakes, so
        // later lookups must not report them again.
        ExpectReport("it.xml(2)", "Soldir");
        ExpectReport("it.xml(3)", "count");
        ExpectReport("it.xml(3)", "share");
    }

    /// <summary>
    /// The files form the circle it, second, third and back to it. The case chooses where reading
    /// enters the circle, which must not change the outcome.
    /// </summary>
    [TestCase("it")]
    [TestCase("second")]
    [TestCase("third")]
    public void One_mistake_fails_a_whole_circle_of_files_whichever_is_read_first(string first)
    {
        // Only the Fussy in it.xml is wrong in itself. The other two files fail because their
        // pointers lead to it, directly or by way of third.
        Write("<object><Pointer thing='second' /><Fussy mood='wild' /></object>",
            ("second", "<object><Pointer thing='third' /></object>"), ("third", "<object><Pointer thing='it' /></object>"));

        // The chosen file is asked first and then once more in the fixed order, so an answer given
        // while the circle was first read must also hold later. A message starts with the file
        // that was asked for and ends with the real cause; for it.xml both are the same place.
        foreach (var name in new[] { first, "it", "second", "third" })
            Assert.That(World.Content.Mistakes(name).Single(), Does.StartWith($"objects/{name}.xml(1)").And.EndsWith("objects/it.xml(1): no mood 'wild'"));
    }

    [Test]
    public void The_sweep_finds_mistakes_in_templates_data_files_and_unused_parts()
    {
        // The part fine.xml has an abstract class and a handler that nobody offers, but as no file
        // uses it, neither is expected below. The broken XML of torn.xml is told all the same. In
        // week.xml two faults share a line, and both must be found.
        UseFiles(
            ("screens/parts/fine.xml", "<object><Beast /><Bell onRing='{then} OfItsUser' /></object>"),
            ("screens/parts/torn.xml", "<object>"),
            ("built/objects/made.xml", "<object x='a' />"),
            ("objects/twin.xml", "<object />"),
            ("screens/twin.xml", "<object />"),
            ("data/week.xml", "<Timetable leader='#me'><errands post='1,1' /></Timetable>"),
            ("data/tree.xml", "<object />"));

        // The two twins give one name, while parts and data files are not listed as templates.
        Assert.That(World.Content.TemplateNames, Is.EquivalentTo(new[] { "made", "twin" }));
        // The parser ends its message with a position that begins with " Line ", which is cut off
        // here; messages without it pass unchanged. The order of the files is left open.
        Assert.That(World.Content.Mistakes().Select(it => it.Split(" Line ")[0]), Is.EquivalentTo(new[]
        {
            "screens/parts/torn.xml(1): Unexpected end of file has occurred. The following elements are not closed: object.",
            "built/objects/made.xml(1): x: 'a' is no number",
            "objects/twin.xml(1): two files are named 'twin': objects/twin.xml and screens/twin.xml",
            "screens/twin.xml(1): two files are named 'twin': objects/twin.xml and screens/twin.xml",
            "data/week.xml(1): no object 'me' in this file",
            "data/week.xml(1): post: a position is relative to an object, and a data file has none",
            "data/tree.xml(1): files below data/ begin with a class",
        }));
    }
}
