/*
 * Checks how EnemyTables works out the harder tables from the normal one. Changed puts three small
 * tables in place of the real ones and returns just the files that need writing, each with a list
 * of what changed.
 */
using Lampway.Balance;

namespace Lampway.Tests;

public class EnemyTableTests : GameTest
{
    const string Normal = "id,health,armor\n0,110,1\n1,200,20";
    /// <summary>
    /// It differs from normal in all that must survive: the order of columns, a remark, a column of
    /// its own and the line ends. Its health of 190 is out of date, and enemy 1 is missing.
    /// </summary>
    const string Nightmare = "armor,id,mood,health\r\n,A remark, with commas\r\n1,0,shy,190\r\n";
    /// <summary>
    /// These numbers already follow from normal, so this file must not be among the changed ones.
    /// </summary>
    const string Hell = "id,health,armor\n0,265,1\n1,480,30";

    static List<(TextFile File, List<string> Rows)> Changed(string normal) => EnemyTables.Changed(Startup.Files.With(
        ("design/enemies/enemy_normal.csv", normal), ("design/enemies/enemy_hard.csv", Nightmare), ("design/enemies/enemy_challenge.csv", Hell)));

    [Test]
    public void Only_what_no_longer_follows_from_normal_is_written_and_a_new_kind_gets_its_row()
    {
        var (file, rows) = Changed(Normal).Single();

        // Health of 110 becomes 210 and 200 becomes 380, while armor of 20 becomes 25. The new row
        // leaves mood empty, as normal has no such column.
        Assert.That(file.Text, Is.EqualTo("armor,id,mood,health\r\n,A remark, with commas\r\n1,0,shy,210\r\n25,1,,380\r\n"));
        Assert.That(rows, Is.EqualTo(["design/enemies/enemy_hard.csv(3): health 210", "design/enemies/enemy_hard.csv: a row for enemy 1"]));
    }

    [TestCase("id,health,armor\n0,many,1", "enemy_normal.csv(2): health: 'many' is no number")]
    [TestCase("id,health,armor\n0,,1", "enemy_normal.csv(2): health: the cell is empty")]
    [TestCase("id,health,armor\n,110,1\n1,200,20", "enemy_normal.csv(3): id: 0 is due here")]
    [TestCase("id,healt,armor\n0,110,1", "enemy_hard.csv(1): no column 'healt'")]
    public void Nothing_follows_from_what_cannot_be_read(string normal, string told) =>
        Assert.That(() => Changed(normal), Throws.TypeOf<ContentException>().With.Message.Contains(told));
}
