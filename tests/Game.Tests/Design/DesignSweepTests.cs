using System.Reflection;

namespace Lampway.Tests;

public class DesignSweepTests : GameTest
{
    [Test, Category("Content")]
    public void The_shipped_tables_have_no_mistake_and_load_without_a_warning()
    {
        Assert.That(string.Join('\n', Sweep(Files)), Is.Empty);
        Assert.That(Host.Reports.Where(it => it.How != Severity.Info).Select(it => it.What), Is.Empty);
    }

    [Test]
    public void Every_planted_mistake_is_named()
    {
        var hidden = typeof(FindsAttribute).Assembly.GetTypes()
            .SelectMany(type => type.GetCustomAttributes<FindsAttribute>(inherit: false))
            .Select(it => it.Plant(Files))
            .ToList();

        // A table holds one at a time, and one that ends the load hides the rest. So the found ones make way for the next.
        while (hidden.Count > 0)
        {
            var planted = hidden.DistinctBy(it => it.Path).ToList();
            var told = SweepWith([.. planted.Select(it => (it.Path, it.Text))]);
            var found = planted.RemoveAll(it => told.Exists(line => line.StartsWith(it.Told)) && hidden.Remove(it));

            Assert.That(found, Is.Positive, $"Not named:\n{string.Join('\n', planted.Select(it => it.Told))}\nWhat the sweep told:\n{string.Join('\n', told)}");
        }
    }

    [Test]
    public void So_is_a_text_that_asks_for_more_than_its_skill_tells()
    {
        const string Key = "hero/hero_skill7_3,";
        var texts = Files.Read("text/en.csv")!.Split('\n').Select(line => line.StartsWith(Key) ? Key + "{0} and {1}" : line);

        Assert.That(SweepWith(("text/en.csv", string.Join('\n', texts))), Has.Some.EndsWith("asks for {1}, which has no value"));
    }

    [Test]
    public void A_cell_that_ends_the_load_hides_no_other_mistake()
    {
        var cell = new FindsWrongCellAttribute("design/quests/daily", 3, "reward", "0_5_Rubby").Plant(Files);
        var rule = new FindsWrongCellAttribute("design/quests/achievements", 0, "description", "quest/vip_only").Plant(Files);

        Assert.That(SweepWith((cell.Path, cell.Text), (rule.Path, rule.Text)),
            Has.Some.StartsWith(cell.Told).And.Some.StartsWith(rule.Told).And.All.StartsWith("design/quests/"));
    }

    List<string> SweepWith(params (string Path, string Text)[] files)
    {
        var mistakes = Sweep(Files.With(files));
        Host.Reports.Clear();
        return mistakes;
    }

    /// <summary>
    /// All that is wrong, each as "file(line): column: what is wrong". Cells that can't be read hide other mistakes, so it looks again
    /// with others in their place.
    /// </summary>
    List<string> Sweep(ContentFiles files)
    {
        List<ContentException> told = [];
        while (true)
        {
            Host.Reports.Clear();
            Restart(files);
            var sweep = new DesignSweep(World, files);
            var more = sweep.Run().FindAll(it => !told.Exists(known => PlaceOf(known) == PlaceOf(it)));
            told.AddRange(more);
            var mended = sweep.IsCutShort ? more.Aggregate(files, Mend) : files;
            if (mended == files)
                return [.. told.Select(it => it.Message).Distinct()];

            files = mended;
        }
    }

    static (string File, int Line, string Column) PlaceOf(ContentException mistake) => (mistake.File, mistake.Line, mistake.Mistake.Split(':')[0]);

    /// <summary>With the nearest other cell of its column in place of the bad one; but none can stand in for a column's name, nor for a number that counts the rows.</summary>
    static ContentFiles Mend(ContentFiles files, ContentException mistake)
    {
        var rows = (files.Read(mistake.File) ?? "").Split('\n').Select(line => line.Split(',')).ToArray();
        var (row, column) = (mistake.Line - 1, Array.IndexOf(rows[0], PlaceOf(mistake).Column));
        if (row == 0 || column < 0 || rows[0][column] is ParseDataKeyConstant.id or CSVReader.GroupColumn || rows[row].Length <= column)
            return files;

        var others = rows.Index().Skip(1).Where(it => it.Item[0] != "" && it.Item.ElementAtOrDefault(column) is { Length: > 0 } text && text != rows[row][column]);
        rows[row][column] = others.OrderBy(it => Math.Abs(it.Index - row)).Select(it => it.Item[column]).FirstOrDefault("");
        return files.With((mistake.File, string.Join('\n', rows.Select(cells => string.Join(',', cells)))));
    }
}
