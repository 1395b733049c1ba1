namespace Lampway.Tests;

public class LevelReaderTests : GameTest
{
    const string Ordinary = "wave,time,enemy_id,gate,lane,gold,health,time_auto_next_wave,rate_3_star,rate_2_star,limit_total_wave,tower_lock\n";
    const string Endless = "wave,time,enemy_id,gate,loop,health_increment,damage_increment,gold,health,time_auto_next_wave\n";

    [SetUp]
    public void LoadTables() => StartServices();

    [Test]
    public void A_level_gives_its_numbers_its_locks_and_its_waves_in_the_order_of_the_rows()
    {
        var level = Read(Ordinary + """
            0,0.5,4,1,,300,20,15,18,10,2,1_2_0@@3_0_0@
            0,1,0,0,2
            1,1,13,1
            1,1,8,1
            1,1,23,0
            2,1,0,0
            0,2,4,1
            """);
        level.Init();
        level.CreateWaveStatistic(0);

        Assert.That(level.Gold, Is.EqualTo(300));
        Assert.That(level.CurrentHealth, Is.EqualTo(20));
        Assert.That(level.TotalWave, Is.EqualTo(3));
        Assert.That(level.TotalWaveDisplay, Is.EqualTo(2));
        Assert.That(level.enemyWaves[0].listEnemies, Is.EqualTo(new EnemySpawnInfo[] { new(.5f, 4, 1), new(1, 0, 0, Lane: 2), new(2, 4, 1) }));
        Assert.That(new[] { level.usedGate, level.enemyID, level.enemyNum }, Is.EqualTo(new int[][] { [1, 0], [4, 0], [2, 1] }));
        Assert.That(level.CheckTowerUnlock(1, 2, 0), Is.False);
        Assert.That(level.CheckTowerUnlock(3, 0, 0), Is.False);
        Assert.That(level.CheckTowerUnlock(1, 1, 0));
        Assert.That(level.CheckTowerUnlock(0, 3, ConfigStatics.TOWER_BRANCH_INDEX_2), Is.False, "A purple tower that the player doesn't own should be locked");

        level.CurrentWave = 1;
        Assert.That(Enumerable.Range(0, 3).Select(level.GetIconTypeEnemy), Is.EqualTo([EnemyIconType.Fly, EnemyIconType.Boss, EnemyIconType.Normal]));
    }

    [Test]
    public void A_maps_own_locks_hold_whatever_the_player_has_won_since()
    {
        BaseUser.Instance.InfoData.Maps.ForEach(map => map.Star = 6);
        var level = new GameData();

        Assert.That(new Battleground(GameMode.CAMPAIGN, 1).TryReadLevel(level));

        Assert.That(level.CheckTowerUnlock((int)TowerType.Archer, 0, 0));
        Assert.That(level.CheckTowerUnlock((int)TowerType.Mage, 0, 0), Is.False);
    }

    [Test]
    public void A_loop_repeats_a_wave_as_it_stands_with_its_own_increases_in_place_of_that_waves()
    {
        var level = Read(Endless + """
            0,1,3,0,,,,750,20,18
            0,1,4,0
            1,,,,0,20
            2,,,,1,12.5,10
            2,,,,2
            0,1,5,0
            """);

        Assert.That(level.enemyWaves.Select(wave => string.Join(' ', wave.listEnemies.Select(it => $"{it.id}:{it.HealthIncrease}:{it.DamageIncrease}"))),
            Is.EqualTo(["3:0:0 4:0:0 5:0:0", "3:0.2:0 4:0.2:0", "3:0.125:0.1 4:0.125:0.1 3:0:0 4:0:0"]));
    }

    [Test]
    public void An_endless_level_takes_its_waves_in_any_order_and_ends_before_the_first_empty_one()
    {
        var level = Read(Endless + "1,1,4,0,,,,750,20,18\n0,1,3,0\n3,1,5,0");

        ExpectReport("wave 2");
        Assert.That(level.enemyWaves.Select(wave => wave.listEnemies.Single().id), Is.EqualTo([3, 4]));
    }

    [TestCase(Ordinary, "(1): it has no row")]
    [TestCase(Ordinary + "0,1,0,0,,,20,15,18,10", "(2): gold")]
    [TestCase(Ordinary + "0,1,0,0,,300,20,15,18,10,,1_2", "(2): tower_lock")]
    [TestCase(Ordinary + "0,1,0,0,,300,20,15,18,10\n2,1,0,0", "(3): wave")]
    [TestCase(Ordinary + "0,1,999,0,,300,20,15,18,10", "(2): enemy_id")]
    [TestCase(Endless + "0,1,0,0,,,,750,20,18\n1,,,,2", "(3): loop")]
    public void A_mistake_is_named_by_line_and_column(string text, string named) =>
        Assert.That(() => Read(text), Throws.TypeOf<ContentException>().With.Message.Contains(named));

    static GameData Read(string text)
    {
        var table = CSVReader.Read(new TextFile("levels/test.csv", text));
        var level = new GameData();
        if (table.Has("loop"))
            ReadMapData.ReadMapTournament(table, level);
        else
            ReadMapData.StartReadMap(table, level);
        return level;
    }
}
