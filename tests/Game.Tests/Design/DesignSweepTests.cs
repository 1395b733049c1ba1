/*
 * Tests the design sweep from both sides: the shipped tables must yield no mistake, and tables
 * spoiled on purpose must yield the expected reports. Spoiled text is laid over the shipped files,
 * then Sweep restarts the game on them and runs a new DesignSweep. SweepWith also clears the
 * host's reports, because spoiled tables are expected to cause some.
 */
using System.Reflection;

namespace Lampway.Tests;

public class DesignSweepTests : GameTest
{
    [Test, Category("Content")]
    public void The_shipped_tables_have_no_mistake_and_load_without_a_warning()
    {
        // The sweep itself takes only content errors from the host's reports, so other warnings
        // and errors are added here. Union drops those that both name.
        var mistakes = Sweep(Files).Union(Host.Reports.Where(it => it.How != Severity.Info).Select(it => it.What)).ToList();
        Host.Reports.Clear();   // these reports are already part of the result

        Assert.That(string.Join('\n', mistakes), Is.Empty);
    }

    [Test]
    public void Every_planted_mistake_is_named()
    {
        var hidden = typeof(FindsAttribute).Assembly.GetTypes()
            .SelectMany(type => type.GetCustomAttributes<FindsAttribute>(inherit: false))
            .Select(it => it.Plant(Files))
            .ToList();

        // Each table gets one planted mistake at a time, and one that stops loading hides all others. So those that are found are removed, and the rest tried again.
        while (hidden.Count > 0)
        {
            // A planted mistake carries its whole table, so two for one path can't be tried
            // together. The two for enemy_hard need at least two rounds.
            var planted = hidden.DistinctBy(it => it.Path).ToList();
            var told = SweepWith([.. planted.Select(it => (it.Path, it.Text))]);
            // The predicate also removes the mistake from the hidden ones, so afterwards planted
            // holds just those that were missed.
            var found = planted.RemoveAll(it => told.Exists(line => line.StartsWith(it.Told)) && hidden.Remove(it));

            // Without this check, a round that finds nothing would repeat forever.
            Assert.That(found, Is.Positive, $"The sweep should have named one of these planted mistakes:\n{string.Join('\n', planted.Select(it => it.Told))}\nInstead it named:\n{string.Join('\n', told)}");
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
    public void One_run_names_each_mistake_once_also_of_cells_side_by_side()
    {
        // Grows with each Spoil, which plants into the text spoiled so far. Starting from the
        // shipped text would undo earlier mistakes in the same table.
        var files = Files;
        var planted = new List<string>();
        Spoil("achievements", 0, "count", "five");
        Spoil("achievements", 1, "count", "twenty");
        Spoil("achievements", 2, "id", "-1");
        Spoil("achievements", 0, "description", "quest/vip_only");
        Spoil("daily", 2, "target", "MAPP");
        Spoil("daily", 3, "reward", "0_5_Rubby");

        // A line that matches no planted mistake stays as it is and fails the comparison, as does
        // a mistake that is named twice.
        Assert.That(Sweep(files).Select(line => planted.Find(line.StartsWith) ?? line), Is.EquivalentTo(planted));

        void Spoil(string table, int row, string column, string cell)
        {
            var mistake = new FindsWrongCellAttribute($"design/quests/{table}", row, column, cell).Plant(files);
            files = files.With((mistake.Path, mistake.Text));
            planted.Add(mistake.Told);
        }
    }

    [Test]
    public void Nothing_is_told_that_only_follows_from_a_mistake()
    {
        const string Hard = "design/enemies/enemy_hard.csv", Column = ",health,";
        var cell = new FindsWrongCellAttribute("design/enemies/enemy_normal", 18, "health", "many").Plant(Files);

        var told = SweepWith((cell.Path, cell.Text), (Hard, Files.Read(Hard)!.Replace(Column, ",healt,")));
        Assert.That(told, Is.EquivalentTo([$"{cell.Told}'many' is no number", $"{Hard}(1): no column 'health'; did you mean 'healt'?"]));
    }

    List<string> SweepWith(params (string Path, string Text)[] files)
    {
        var mistakes = Sweep(Files.With(files));
        Host.Reports.Clear();
        return mistakes;
    }

    List<string> Sweep(ContentFiles files)
    {
        // Must come first, because World is read afterwards and has to be the one with these
        // files.
        Restart(files);
        return new DesignSweep(World, files).Run();
    }
}
