/*
 * Checks that units return to their spawners' pools properly, and that a soldier placed by another
 * object never gets into one.
 */
namespace Lampway.Tests;

public class UnitPoolTests : BattleTest
{
    /// <summary>
    /// Gives the four spawners one shape, so that the same test runs for each kind.
    /// </summary>
    static readonly Dictionary<string, (Func<int, BaseUnit?> Get, Action<BaseUnit> Push)> Pools = new()
    {
        ["enemy"] = (id => EnemySpawner.Instance.GetEnemy(id), unit => EnemySpawner.Instance.PushEnemy((BaseEnemy)unit)),
        ["tower"] = (id => TowerSpawner.Instance.GetTower(id, 0, 0), unit => TowerSpawner.Instance.PushTower((BaseTower)unit)),
        ["soldier"] = (id => SoldierSpawner.Instance.GetSoldier(id), unit => SoldierSpawner.Instance.PushSoldier((Soldier)unit)),
        ["hero"] = (id => HeroSpawner.Instance.GetHero(id), unit => HeroSpawner.Instance.PushHero((BaseHero)unit)),
    };

    [Test]
    public void A_unit_comes_back_once_and_without_its_plans_and_a_missing_one_is_told_once([Values("enemy", "tower", "soldier", "hero")] string kind)
    {
        Begin();
        var (get, push) = Pools[kind];
        var unit = get(0)!;
        var calls = 0;
        // Planned for 1 second, while the test lets 2 pass after the return. A call that survived
        // would run on a unit that waits in the pool or already serves somebody else.
        World.Calls.After(unit, () => calls++, 1);

        push(unit);
        push(unit);
        Player.Step(2);

        Assert.That(get(0), Is.SameAs(unit));
        Assert.That(get(0), Is.Not.SameAs(unit), "A unit that was returned twice should come back only once");
        Assert.That(calls, Is.Zero);
        // No unit has the id 77. Both requests give null, but only one report is expected.
        Assert.That(new[] { get(77), get(77) }, Is.All.Null);
        ExpectReport($"{kind}_77");
    }

    [Test]
    public void A_soldier_that_another_object_brought_stays_with_it_however_often_he_falls()
    {
        Begin();
        var holder = new Node("grave");
        var soldier = World.Content.Template("Soldiers/soldier_0")!.Copy(holder).Get<Soldier>()!;
        soldier.maxHealth = 100;

        // Repeats the fall, because each life has to end with the soldier inactive below his
        // holder, ready to be activated again.
        for (var life = 0; life < 3; life++)
        {
            soldier.Node.Active = true;
            soldier.Init(office: null, firstRallyPoint: default, variation: -1);
            Player.Step(1);
            Kill(soldier);
            Player.Step(3.1f);
            Assert.That((soldier.IsActive, soldier.Node.Parent), Is.EqualTo((false, holder)));
        }
        // Had he been pushed into the pool, the spawner could hand him out while the grave still
        // uses him.
        Assert.That(SoldierSpawner.Instance.GetSoldier(0), Is.Not.SameAs(soldier));
    }
}
