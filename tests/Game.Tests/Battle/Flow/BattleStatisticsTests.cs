namespace Lampway.Tests;

/// <summary>Tests the statistics that testers see about a battle.</summary>
public class BattleStatisticsTests : BattleTest
{
    static List<AnalyticsUnitData> Rows => AnalyticsGamePlay.Instance.GetListData();

    IEnumerable<string> Shown
    {
        get
        {
            var list = Player.Find<AnalyticsGameScene>().scroller;
            return Enumerable.Range(0, 9).Select(list.RowAt).OfType<AnalyticsGamePlayItemUI>().Select(row => row.damageLb.text);
        }
    }

    [Test]
    public void Testers_see_who_dealt_and_lost_what_the_strongest_first()
    {
        StartServices();
        LockScene.Instance.IsTest = LockScene.Instance.IsShowAnalyticsPopup = true;
        Begin(1, HeroType.Lucius);
        var enemy = Spawn(0);
        var tower = Build(0, TowerType.Archer);
        var health = enemy.health;
        enemy.EventTakeDamage(10, DamageType.DIRECT, AttackType.MELEE, Hero, enemy);
        enemy.EventTakeDamage(-5, DamageType.DIRECT, AttackType.MELEE, Hero, enemy);
        enemy.EventTakeDamage(1000, DamageType.DIRECT, AttackType.RANGED, tower.Node.GetBelow<TowerCrew>(), enemy);

        Assert.That(Rows.Select(row => new { row.ItemType, row.TotalDamage, row.DealHealth, row.TakeHealth }), Is.EquivalentTo(new[]
        {
            new { ItemType = ItemType.Enemy, TotalDamage = 0f, DealHealth = 0f, TakeHealth = health + 5 },
            new { ItemType = ItemType.Hero, TotalDamage = 10f, DealHealth = 10f, TakeHealth = 0f },
            new { ItemType = ItemType.Tower, TotalDamage = 1000f, DealHealth = health - 5, TakeHealth = 0f },
        }));

        Scenes.PopUp(SceneNameConstants.AnalyticsGameScene);
        Settle();
        Assert.That(Shown, Is.EqualTo(["1000", "10", "0"]));
        Player.Screen.Tap("heroes");
        Player.Step(.1f);
        Assert.That(Shown, Is.EqualTo(["10"]));
    }

    [Test]
    public void Players_pay_nothing_for_it()
    {
        Begin(1, HeroType.Lucius);
        var enemy = Spawn(0);
        enemy.EventTakeDamage(10, DamageType.DIRECT, AttackType.MELEE, Hero, enemy);
        Assert.That(Rows, Is.Empty);
    }
}
