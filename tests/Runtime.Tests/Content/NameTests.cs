/*
 * Checks which file a name leads to, depending on the folder of the file that uses the name. The
 * tests lay out files with UseFiles, then either load a template and look at what it found, or
 * compare the mistakes told. Where several files share the name row, each has a Soldier with a
 * different motto, and the motto reveals which of them was taken.
 */
namespace Runtime.Tests.Templates;

/// <summary>Tests the names by which files find each other.</summary>
public class NameTests : TemplateTest
{
    [Test]
    public void A_screen_goes_by_its_bare_name_whichever_folder_it_lies_in_and_all_else_by_its_path()
    {
        UseFiles(("screens/Shop/Buy.xml", "<object />"), ("screens/Shop/parts/row.xml", "<object />"), ("objects/Effects/spark.xml", "<object />"));

        Assert.That(World.Content.TemplateNames, Is.EquivalentTo(new[] { "Buy", "Effects/spark" }));
        // The longer name with its folder also works, and both must give the very same template
        // instead of loading it twice.
        Assert.That(World.Content.Template("Buy"), Is.Not.Null.And.SameAs(World.Content.Template("Shop/Buy")));
        Assert.That(World.Content.Has<Node>("Shop/parts/row"));
        // Outside screens, a folder can't be left out, and neither can the path of a part.
        Assert.That(World.Content.Has<Node>("spark") || World.Content.Has<Node>("row"), Is.False);
    }

    /// <summary>
    /// The search takes the closest parts folder: from Shop/Sales it is that of Sales, although
    /// Shop and screens have a row too. A file that lies in a parts folder itself finds its
    /// neighbours there. Questions has no parts and must not be served by Quests, and
    /// built/objects/Towers gets nothing from objects/Towers, so both end at screens/parts.
    /// </summary>
    [TestCase("screens/", "Shop/it", "shop")]
    [TestCase("screens/", "Shop/Sales/it", "sales")]
    [TestCase("screens/", "Shop/parts/it", "shop")]
    [TestCase("screens/", "Quests/it", "quests")]
    [TestCase("screens/", "Questions/it", "shared")]
    [TestCase("screens/", "it", "shared")]
    [TestCase("objects/", "Towers/it", "towers")]
    [TestCase("built/objects/", "Towers/it", "shared")]
    public void A_file_gets_the_nearest_part_of_a_name(string root, string name, string expected)
    {
        // The name is used as an element, as a base and as a reference, because all three must
        // lead to the same row.
        UseFiles(($"{root}{name}.xml", "<object><row /><object from='row' /><Pointer soldier='row' /></object>"),
            Row("screens/parts", "shared"), Row("screens/Shop/parts", "shop"), Row("screens/Shop/Sales/parts", "sales"),
            Row("screens/Quests/parts", "quests"), Row("objects/Towers/parts", "towers"));

        var it = World.Content.Template(name)!;

        Assert.That(it.Children.Select(row => row.Get<Soldier>()!.motto).Append(it.Get<Pointer>()!.soldier!.motto), Is.All.EqualTo(expected));
    }

    [Test]
    public void A_part_looks_for_its_own_parts_from_where_it_lies_and_what_it_is_handed_from_where_that_was_written()
    {
        // Both lists use the row beside them for their element. For the pointer, the first list
        // falls back on the default written in list.xml and gets shared, while the second is
        // handed the same word from Shop and gets shop.
        UseFiles(Row("screens/parts", "shared"), Row("screens/Shop/parts", "shop"),
            ("screens/parts/list.xml", "<object><row /><Pointer soldier='{kind=row}' /></object>"),
            ("screens/Shop/it.xml", "<object><list /><list kind='row' /></object>"));

        var lists = World.Content.Template("it")!.Children;

        Assert.That(lists.Select(list => list.Child("row")!.Get<Soldier>()!.motto), Is.EqualTo(new[] { "shared", "shared" }));
        Assert.That(lists.Select(list => list.Get<Pointer>()!.soldier!.motto), Is.EqualTo(new[] { "shared", "shop" }));
    }

    /// <summary>
    /// An exact name out of reach is explained, but the misspelt rwo gets no hint at row, since the
    /// author in Quests couldn't use it. The title in objects/parts can be reached and is proposed.
    /// </summary>
    [TestCase("<row />", "no part 'row'; screens/Shop/parts/row.xml is only for screens/Shop")]
    [TestCase("<Pointer thing='row' />", "no file 'row'; screens/Shop/parts/row.xml is only for screens/Shop")]
    [TestCase("<object from='row' />", "no file 'row'; screens/Shop/parts/row.xml is only for screens/Shop")]
    [TestCase("<rwo />", "no part 'rwo'")]
    [TestCase("<titles />", "no part 'titles'; did you mean 'title'?")]
    public void A_part_out_of_sight_is_told_of_but_never_proposed(string line, string mistake)
    {
        UseFiles(("screens/Quests/it.xml", $"<object>{line}</object>"), Row("screens/Shop/parts", "shop"), ("objects/parts/title.xml", "<object />"));

        Assert.That(World.Content.Mistakes("it"), Is.EqualTo(new[] { $"screens/Quests/it.xml(1): {mistake}" }));
    }

    [TestCase("screens/Quests/Buy.xml", "screens/Shop/Buy.xml")]
    [TestCase("objects/Buy.xml", "screens/Shop/Buy.xml")]
    [TestCase("objects/parts/Buy.xml", "screens/parts/Buy.xml")]
    public void Two_files_that_answer_to_one_name_are_a_mistake_that_names_both(string one, string other)
    {
        UseFiles((one, "<object />"), (other, "<object />"));

        var mistake = $"two files are named 'Buy': {one} and {other}";
        // Neither file wins: both are reported, with the same text.
        Assert.That(World.Content.Mistakes(), Is.EquivalentTo(new[] { $"{one}(1): {mistake}", $"{other}(1): {mistake}" }));
    }

    static (string, string) Row(string folder, string motto) => ($"{folder}/row.xml", $"<object><Soldier motto='{motto}' /></object>");
}
