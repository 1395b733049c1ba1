namespace Lampway.Tests;

public class DesignSweepTests : SweepTest
{
    [Test]
    public void The_shipped_tables_have_no_mistake_and_load_without_a_warning()
    {
        Assert.That(string.Join('\n', new DesignSweep(World, Files).Run()), Is.Empty);
        Assert.That(Host.Reports.Where(it => it.How != Severity.Info).Select(it => it.What), Is.Empty);
    }

    [TestCase("design/maps/energy_campaign", "max_energy", "sixty")]
    [TestCase("design/towers/barrack", "regen_rate", "-4")]
    public void A_cell_that_cannot_be_read_or_is_negative_is_named(string table, string column, string cell) => ExpectNamed(table, 0, column, cell);

    [TestCase("design/languages.csv", "id,code\n0,en", "design/languages.csv(1): no column 'language'")]
    [TestCase("design/heroes/premium_gifts.csv", "quantity,type\n1,Hero", "design/heroes/premium_gifts.csv(1): no column 'id'")]
    [TestCase("design/languages.csv", "idd,code,language\n0,en,English", "design/languages.csv(1): idd: nothing reads this column")]
    [TestCase("design/forgotten.csv", "id\n0", "design/forgotten.csv(1): nothing reads this table")]
    public void So_is_a_column_that_is_missing_and_whatever_nothing_reads(string path, string text, string told) =>
        Assert.That(SweepWith(path, [text]), Has.Some.StartsWith(told));
}
