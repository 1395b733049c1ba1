/*
 * Follows traps from the moment they are laid on a road until they have let their victim go.
 * Trappers has to come first in a test, since it begins the battle and buys the skill; Stepping
 * then sends enemies that the test itself moves onto a trap. Traps reads what currently lies there
 * from the bullet spawner, including traps that are shut around a victim and those of a sold
 * tower.
 */
namespace Lampway.Tests;

/// <summary>Tests the traps that Moss Trappers lay on the roads of a real map.</summary>
public class MossTrapTests : BattleTest
{
    const int Goblin = 0;

    /// <summary>
    /// Traps refills and returns this one list, so a test that wants to keep an earlier state has
    /// to copy it.
    /// </summary>
    readonly List<Trap> _traps = [];

    [Test]
    public void The_first_is_laid_at_once_and_one_each_cooldown_until_enough_lie_ready()
    {
        var tower = Trappers("1,5,2,50,2", "1,5,2,50,3");
        Assert.That(Traps(), Has.Count.EqualTo(1));
        Player.Step(4.9f);
        Assert.That(Traps(), Has.Count.EqualTo(1));
        // Almost 20 seconds have passed, time for more than two traps at one each 5 seconds, but
        // the first level allows two.
        Player.Step(15);
        Assert.That(Traps(), Has.Count.EqualTo(2));

        // The second level allows three, and the additional trap is laid without waiting.
        tower.OnUpgradeSkill(1);
        Assert.That(Traps(), Has.Count.EqualTo(3));
        Assert.That(Traps().Select(it => Vector3.Distance(it.Node.WorldPosition, tower.myPoint!.defaultPos)), Is.All.LessThanOrEqualTo(tower.attackRange));
    }

    [Test]
    public void One_holds_the_first_on_foot_who_steps_in_and_the_next_is_laid()
    {
        Trappers("1,5,2,50,1");
        var first = Stepping();
        var second = Stepping();
        var flyer = Stepping();
        flyer.myType = [UnitType.FLY];
        // The cooldown has run out, yet the limit of one holds the next trap back. That is why it
        // can follow as soon as this one shuts.
        Player.Step(5);
        Assert.That(Traps(), Has.Count.EqualTo(1));

        var trap = Traps()[0];
        // The flyer goes first, while the trap is still open, so that only its type can save it.
        flyer.Node.WorldPosition = trap.Node.WorldPosition;
        Player.Step(.1f);
        Assert.That(flyer.isStun, Is.False);

        first.Node.WorldPosition = trap.Node.WorldPosition;
        Player.Step(.1f);
        second.Node.WorldPosition = trap.Node.WorldPosition;
        Player.Step(.1f);
        Assert.That(first.isStun);
        Assert.That(second.isStun, Is.False);
        Assert.That(Traps(), Has.Count.EqualTo(2), "One trap should be shut, and a new one laid");

        var health = first.health;
        first.EventGetAttacked(10, DamageType.DIRECT, AttackType.AOE, null, first);
        // The trap's 50% is added to the damage: 10 becomes 15.
        Assert.That(health - first.health, Is.EqualTo(15).Within(.01));

        Player.Step(2.1f);
        // After the 2 seconds of the hold the shut trap disappears, and the new one remains.
        Assert.That((first.isStun, Traps().Count), Is.EqualTo((false, 1)));
    }

    [Test]
    public void Those_of_a_sold_tower_lie_on_and_count_when_it_is_built_anew()
    {
        var tower = Trappers("1,5,2,50,2");
        Player.Step(5.1f);
        // A copy, because the next call of Traps changes the list itself.
        var old = Traps().ToArray();
        var spot = tower.myPoint!;
        tower.OnSell();

        var victim = Stepping();
        victim.Node.WorldPosition = old[0].Node.WorldPosition;
        // Long enough for the trap to shut, hold its victim for 2 seconds and vanish.
        Player.Step(2.5f);
        Assert.That(Traps(), Is.EqualTo([old[1]]), "No new trap should be laid for a sold tower");

        Assert.That(TowerSpawner.Instance.GetTower(0, 3, 2), Is.SameAs(tower));
        tower.InitTower(spot);
        tower.canAttack = false;
        tower.OnUpgradeSkill(1);
        Player.Step(12);
        // The trap left from before the sale counts towards the limit of two, so the rebuilt tower
        // adds one and then stops.
        Assert.That(Traps(), Has.Count.EqualTo(2));
    }

    /// <summary>Builds a tower of Moss Trappers who don't shoot, on the middle spot of a map, and buys the first level of their traps.</summary>
    BaseTower Trappers(params string[] rows)
    {
        Begin(map: 4);
        var tower = TowerSpawner.Instance.GetTower(0, 3, 2)!;
        tower.InitTower(Map.Spots[Map.Spots.Count / 2]);
        tower.canAttack = false;
        // Each row is one level of the skill, and the last column is the number of traps that may
        // lie ready.
        SkillRecord.Read(tower.mySkills[1].skill, CSVReader.Read(new("design/test.csv", "price,cooldown,effect_duration,broken_resistance,max_of_trap\n" + string.Join('\n', rows))));
        tower.OnUpgradeSkill(1);
        return tower;
    }

    List<Trap> Traps()
    {
        BulletSpawner.Instance.Node.GetAll(_traps);
        return _traps;
    }

    /// <summary>Sends an enemy who stands still at the start of the road, until the test moves it.</summary>
    static BaseEnemy Stepping()
    {
        var enemy = Spawn(Goblin);
        // Enough health to outlive a test's hits, so that a release is due to the trap's time and
        // not to a death.
        enemy.maxHealth = 1000;
        enemy.health = 1000;
        enemy.moveSpeed = 0;
        enemy.SetUnitDeteckAttackImmediately();
        return enemy;
    }
}
