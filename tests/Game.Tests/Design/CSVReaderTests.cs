/*
 * Checks how table text becomes rows, how cells become values, and how rows are gathered into
 * records. Most tests pass text straight to the reader as a TextFile, with no file on disk. A bad
 * cell throws a ContentException unless BadCells.Excuse was called; then it is reported and a
 * replacement value is used. Tests that call Excuse therefore also state the expected report.
 */
namespace Lampway.Tests;

public class CSVReaderTests : WorldTest
{
    static Table Read(string text) => CSVReader.Read(new TextFile("design/test.csv", text));

    /// <summary>
    /// The cases cover all three line endings, skipped blank lines and remarks (rows with an empty
    /// first cell), and missing, empty and surplus cells. A | or ; inside a cell becomes a comma,
    /// and outer quotes go while an inner one stays.
    /// </summary>
    [TestCase("id,name", ExpectedResult = "")]
    [TestCase("id,name\n", ExpectedResult = "")]
    [TestCase("id,name\r\n1,a\r\n2,b\r3,c\n", ExpectedResult = "1=a 2=b 3=c")]
    [TestCase("id,name\n,a remark\n\n1,a", ExpectedResult = "1=a")]
    [TestCase("id,name\n1\n2,\n3,c,beyond", ExpectedResult = "1=none 2=none 3=c")]
    [TestCase("id,name\n1,a|b\n2, a;b ", ExpectedResult = "1=a,b 2=a,b")]
    [TestCase("id,name\n\"1\",\"\"a\"b\"\"", ExpectedResult = "1=a\"b")]
    public string Lines_become_rows(string text) => string.Join(' ', Read(text).Select(row => $"{row.Int("id")}={row.Text("name", or: "none")}"));

    [Test]
    public void A_row_whose_first_cell_is_gone_is_no_remark_to_a_game_that_excuses_it_but_a_gap_is()
    {
        BadCells.Excuse();
        var table = CSVReader.Read(new TextFile("design/enemies/test.csv", "id,name,cost\n0,a,2\n,b,3\n,,\n,Gold,\n2,c,4\n,,"));
        Assert.That(table.Select(row => row.Int("id")), Is.EqualTo([0, 1, 2]));
        ExpectReport("test.csv(3): id: the cell is empty");
    }

    [TestCase("heroes", ExpectedResult = 0)]
    [TestCase("enemies", ExpectedResult = 0)]
    [TestCase("towers", ExpectedResult = 7)]
    public float A_column_that_a_skill_lacks_is_lent_only_among_towers(string whose)
    {
        // The neighbouring skill has a cooldown of 7. Among towers that value is borrowed; heroes
        // and enemies get 0. The missing column is reported either way.
        UseFiles(($"design/{whose}/skills/other.csv", "damage,cooldown\n4,7"));
        BadCells.Excuse();

        var seconds = CSVReader.Read(new TextFile($"design/{whose}/skills/new.csv", "damage\n5"))[0].Float("cooldown");

        ExpectReport("new.csv(1): no column 'cooldown'");
        return seconds;
    }

    /// <summary>
    /// The replacement depends on the cell: a bad purchase_price becomes 0 and does not take the 5
    /// from price, while a bad item_type falls back to the type column, here Topaz. In the last
    /// case the (3) is the file line of the second row.
    /// </summary>
    static readonly (string Table, Func<TextFile, object> Read, string Told, object As)[] Forgiven =
    [
        ("id,purchase_price,price\n0,dear,5", file => new ShopUnlockHeroItemData(CSVReader.Read(file)[0]).PurchasePrice, "purchase_price: 'dear'", 0f),
        ("item_id,type,item_type\n0,Topaz,Gold", file => CSVReader.ReadItemLocalData(file, row => new BaseItemData(row))[0].ItemType, "item_type: 'Gold'", ItemType.Topaz),
        ("item_id,type\n0,Invest\n0,Gold", file => CSVReader.ReadGroups(file, (row, _) => new InvestItemData(row))[0].Gifts[0].ItemType, "(3): type: 'Gold'", ItemType.Ruby),
    ];

    [TestCaseSource(nameof(Forgiven))]
    public void Few_cells_of_what_is_sold_or_given_stop_no_game((string Table, Func<TextFile, object> Read, string Told, object As) cell)
    {
        var file = new TextFile("design/test.csv", cell.Table);
        Assert.That(() => cell.Read(file), Throws.TypeOf<ContentException>(), "A mistake should be an exception for tests, which check the tables");

        // The same file is read twice: strictly above, and from here on with mistakes excused.
        BadCells.Excuse();
        Assert.That(cell.Read(file), Is.EqualTo(cell.As));
        ExpectReport(cell.Told);
    }

    [Test]
    public void Cells_are_read_as_what_they_hold()
    {
        // The time does not fit in an int, which is why it is read as a long. The last cell is
        // empty, so it gives an empty list, or the fallback where one is passed.
        var row = Read("time,speed,crit,open,mode,level,events,steps,empty\n5000000000,-1.5,25,TRUE,HALLOWEEN,2,1;4,10@25.5,")[0];

        Assert.That(row.Long("time"), Is.EqualTo(5_000_000_000));
        Assert.That(row.Float("speed"), Is.EqualTo(-1.5f));
        Assert.That(row.Percent("crit"), Is.EqualTo(0.25f));
        Assert.That(row.Bool("open"));
        // An enum cell may hold a name or a number: HALLOWEEN by name, and 2 for HELL. The same
        // level cell also reads as a plain 2 below, since a fallback counts only when there is no
        // value.
        Assert.That((row.Enum<GameMode>("mode"), row.Enum<DifficultyType>("level")), Is.EqualTo((GameMode.HALLOWEEN, DifficultyType.HELL)));
        Assert.That(row.Ints("events", ';'), Is.EqualTo([1, 4]));
        Assert.That(row.Floats("steps"), Is.EqualTo([10, 25.5f]));
        Assert.That(row.Floats("empty"), Is.Empty);
        Assert.That(row.Int("empty", or: 7), Is.EqualTo(7));
        Assert.That(row.Percent("absent", or: 0.5f), Is.EqualTo(0.5f));
        Assert.That(row.Int("level", or: 7), Is.EqualTo(2));
    }

    [Test]
    public void Each_reading_of_a_file_notes_for_itself_which_columns_were_asked_for()
    {
        var file = new TextFile("design/test.csv", "id,name\n1,a");
        CSVReader.Read(file)[0].Int("id");

        // The first reading asked for id, yet the second still lists it as unread, so the notes
        // belong to the table and not to the file.
        Assert.That(CSVReader.Read(file).UnreadColumns, Is.EqualTo(["id", "name"]));
    }

    [Test]
    public void An_item_names_its_type_or_counts_it()
    {
        // A single item separates its parts with @. In a list, @ separates the items and _ their
        // parts, so the reward holds two items, the second with its type given as the number 7,
        // which is Hero.
        var row = Read("gift,reward,set\n2@5@Power,0_50_Ruby@4_1_7,HP@0.25")[0];

        List<BaseItem> items = [new(row.Item("gift")), .. row.Items("reward")];
        Assert.That(items.Select(it => $"{it.Quantity} {it.ItemType} {it.Id}"), Is.EqualTo(["5 Power 2", "50 Ruby 0", "1 Hero 4"]));
        Assert.That(row.Pair<StatValueType>("set"), Is.EqualTo((StatValueType.HP, 0.25f)));
    }

    sealed class Group(Row row) : BaseItemData(row)
    {
        readonly List<int> _lines = [];

        public override void AddData(Row row) => _lines.Add(row.Line);

        public override string ToString() => $"{Id}:{string.Concat(_lines)}";
    }

    [TestCase("0 0 1 2 2", "0:23 1:4 2:56", "0:23 1:4 2:56")]
    [TestCase("0 2 1", "0:2 2:3", "0:2 1:4 2:3")]
    [TestCase("2", "2:2", "0: 0: 2:2")]
    public void Rows_with_the_same_item_id_make_one_record(string ids, string asItems, string asGroups)
    {
        var file = new TextFile("design/test.csv", $"item_id {ids}".Replace(' ', '\n'));

        Assert.That(string.Join(' ', CSVReader.ReadItemLocalData(file, row => new Group(row))), Is.EqualTo(asItems));
        Assert.That(string.Join(' ', CSVReader.ReadGroups(file, (row, _) => new Group(row))), Is.EqualTo(asGroups));
    }

    [TestCase(false, "0:24 1:3")]
    [TestCase(true, "0:2 1:34")]
    public void A_row_without_an_item_id_belongs_to_the_first_group_or_continues_the_one_above(bool continues, string groups)
    {
        var file = new TextFile("design/test.csv", "quantity,item_id\n5,0\n6,1\n7");

        Assert.That(string.Join(' ', CSVReader.ReadGroups(file, (row, _) => new Group(row), continues)), Is.EqualTo(groups));
    }

    static readonly (string Cell, Action<Row> Read, string Told)[] Mistakes =
    [
        ("1.5", row => row.Int("cost", or: 0), "(4): cost: '1.5' is no whole number"),
        ("1|5", row => row.Float("cost"), "(4): cost: '1,5' is no number"),
        ("NaN", row => row.Percent("cost"), "(4): cost: 'NaN' is no number"),
        ("1@@3", row => row.Floats("cost"), "(4): cost: '' is no number"),
        ("yes", row => row.Bool("cost"), "(4): cost: 'yes' is neither true nor false"),
        ("3", row => row.Enum<DifficultyType>("cost"), "(4): cost: '3' is no DifficultyType"),
        ("NORMAL|HELL", row => row.Enum<DifficultyType>("cost"), "(4): cost: 'NORMAL,HELL' is no DifficultyType"),
        ("0@5", row => row.Item("cost"), "(4): cost: '0@5' is not id@quantity@type"),
        ("0_5_Rubi", row => row.Items("cost"), "(4): cost: 'Rubi' is no ItemType; did you mean 'Ruby'?"),
        ("", row => row.Text("cost"), "(4): cost: the cell is empty"),
        ("1", row => row.Int("costs"), "(1): no column 'costs'; did you mean 'cost'?"),
    ];

    [TestCaseSource(nameof(Mistakes))]
    public void A_mistake_is_told_with_file_line_and_column((string Cell, Action<Row> Read, string Told) mistake)
    {
        var row = Read($"id,cost\r\n,a remark\r\n\r\n0,{mistake.Cell}\r\n").Single();

        Assert.That(() => mistake.Read(row), Throws.TypeOf<ContentException>().With.Message.EqualTo("design/test.csv" + mistake.Told));
    }
}
