/*
 * Checks how EnemyDataLoader turns four enemy tables and a list of skill tables into the records
 * that Data hands out. SetUp gives all four difficulties the same small table and enemy 27 three
 * skill tables. A test swaps the fields it is about, calls LoadData and only then reads the
 * records through Enemy. The loaded data outlives a failed load, which one test relies on.
 */
namespace Lampway.Tests;

public class EnemyDataLoaderTests : DesignTest
{
    /// <summary>
    /// The order matters, for the expected lists below name their results in it: normal, hard,
    /// challenge, tournament.
    /// </summary>
    static readonly LocalDataType[] Tables = [LocalDataType.EnemyNormal, LocalDataType.EnemyHard, LocalDataType.EnemyChallenge, LocalDataType.EnemyTournament];

    EnemyDataLoader _loader = null!;

    [SetUp]
    public void UseTwoKinds()
    {
        Startup.Start(World).FirstScreen = null;
        SpeakInKeys();
        _loader = DataStorage.Instance.GetDataLoader<EnemyDataLoader>()!;
        // Row 0 is enemy 27, who has skills, and row 1 is enemy 6, who has none.
        _loader.enemy = _loader.enemyHard = _loader.enemyChallenge = _loader.enemyTournament = File("id", "27", "6");
        // The slots come as 3, 11, 0 to show that the loader sorts them. The last numbers, 7 and
        // 8, stand in a fourth row that no difficulty may pick.
        _loader.enemySkills = [Skill("enemy27_skill3", 4, 5, 6, 7), Skill("enemy27_skill11", 9, 9, 9), Skill("enemy27_skill0", 1, 2, 3, 8)];
    }

    [Test]
    public void Skills_come_in_slot_order_from_the_row_of_the_difficulty_and_the_tournament_has_those_of_hell()
    {
        _loader.LoadData();

        // Slot 0 has cooldowns 1, 2, 3 and slot 3 has 4, 5, 6, so normal takes "1 4". The
        // tournament repeats the third row, and the 9 of slot 11 appears nowhere.
        Assert.That(Tables.Select(table => string.Join(' ', Enemy(table, 0).GetSkills().Select(skill => skill.Cooldown))), Is.EqualTo(["1 4", "2 5", "3 6", "3 6"]));
        Assert.That(Enemy(LocalDataType.EnemyNormal, 1).GetSkills(), Is.Empty);
    }

    [Test]
    public void A_row_has_the_name_of_its_own_id_and_the_skills_of_the_normal_row()
    {
        // Row 0 now has id 9 here but 27 in the normal table, so the name and the skills must come
        // from different ids.
        _loader.enemyHard = File("id,gold_drop,exp,life,gem_drop,chance_drop", "9,1,2,3,4,5", "6");
        _loader.LoadData();

        var it = Enemy(LocalDataType.EnemyHard, 0);
        Assert.That((it.MyName, it.GetSkills().Count), Is.EqualTo(("enemy/enemy_name9", 2)));
        Assert.That(it.GoldDrop, Is.EqualTo(1));
        Assert.That(it.ExpGain, Is.EqualTo(2));
        Assert.That(it.Life, Is.EqualTo(3));
        Assert.That(it.GemDrop, Is.EqualTo(4));
        Assert.That(it.ChanceDropGem, Is.EqualTo(5));
    }

    [Test]
    public void All_enemies_of_a_record_share_one_list_of_skills()
    {
        _loader.LoadData();
        var record = Enemy(LocalDataType.EnemyNormal, 0);
        var skills = record.GetSkills();

        // This empties a list that the record gave out. The record's own list must stay whole, as
        // the next lines check.
        record.GetSKillsFromIndex(0).Clear();

        Assert.That(record.GetSkills(), Is.SameAs(skills));
        Assert.That(record.GetSKillsFromIndex(1), Is.EqualTo([skills[1]]));
        Assert.That(record.GetSKillsFromIndex(3), Is.Empty);
    }

    /// <summary>
    /// Normal has two kinds. One row in the tournament gives one record, while three rows are cut
    /// to two.
    /// </summary>
    [TestCase("id\n5", 1)]
    [TestCase("id\n5\n6\n7", 2)]
    public void The_tournament_may_have_fewer_kinds_but_no_more(string table, int kinds)
    {
        _loader.enemyTournament = File(table);
        _loader.LoadData();

        Assert.That(Tables.Select(Data.GetNumberFromMap), Is.EqualTo([2, 2, 2, kinds]));
    }

    [Test]
    public void Tables_that_do_not_match_leave_the_last_load_as_it_was()
    {
        _loader.LoadData();
        // Three normal rows stand against two hard ones, which LoadData reports without throwing.
        _loader.enemy = File("id", "5", "6", "7");
        _loader.LoadData();

        Assert.That(Host.Reports.Select(it => it.What), Has.Some.Contains("[ReadEnemy]"));
        Host.Reports.Clear();

        // Now hard has three rows as well, so the challenge table with its two is the one that
        // doesn't fit, and this time LoadData throws.
        _loader.enemyHard = _loader.enemy;
        Assert.That(_loader.LoadData, Throws.TypeOf<ContentException>().With.Message.Contains("it has 2 rows, but there are 3 kinds"));
        Assert.That(Tables.Select(Data.GetNumberFromMap), Is.All.EqualTo(2));
    }

    [Test]
    public void A_table_for_which_the_enemy_has_no_skill_is_kept_with_his_others()
    {
        _loader.enemySkills.Add(Skill("enemy6_skill4", 7, 8));
        _loader.LoadData();

        // Row 1 is enemy 6. The raw table is looked up in the record's skills, where it comes
        // last.
        Assert.That(Enemy(LocalDataType.EnemyNormal, 1).skills[^1]["cooldown"], Is.EqualTo([7, 8]));
    }

    /// <summary>Makes a table with all columns that the skills of enemy 27 need.</summary>
    static TextFile Skill(string name, params int[] cooldowns) =>
        new($"design/{name}.csv", "cooldown,value,time,range,ratio,ratio1,max_value" + string.Concat(cooldowns.Select(seconds => $"\n{seconds},1,1,1,1,1,1")));

    static BaseEnemyData Enemy(LocalDataType table, int row) => Data.GetLocalData<BaseEnemyData>(table, row)!;
}
