using Lampway.Balance;

namespace Lampway.Tests;

/// <summary>Checks enemies and the soldiers who block them in every tick of battles in which towers are sold and upgraded and soldiers are sent around.</summary>
public class BlockingPromises
{
    /// <summary>How many ticks a unit may take to notice what another has done.</summary>
    const int GraceTicks = 3;

    /// <summary>How many ticks a soldier may take to reach an enemy.</summary>
    const int ApproachTicks = 5 * 30;

    /// <summary>How many ticks pass until soldiers are next called back from their fight.</summary>
    const int RecallTicks = 7 * 30;

    [Test]
    public void Nobody_waits_in_vain_and_the_tally_is_that_of_the_living() =>
        Assert.That(Enumerable.Range(1, 4).Sum(Watch), Is.Positive, "No soldier has blocked anybody");

    /// <summary>Plays a map and checks each tick. Returns for how many ticks soldiers have blocked enemies.</summary>
    static int Watch(int map)
    {
        List<BaseEnemy> enemies = [];
        List<Soldier> soldiers = [];
        Dictionary<(BaseUnit, string), int> wrongFor = [];
        var blocks = 0;
        var ticks = 0;

        using var trial = new Trial(map, "restless", seed: map) { Show = _ => Inspect() };
        trial.Play();
        return blocks;

        void Inspect()
        {
            if (GameController.isEndGame || World.Current.Clock.Delta == 0)
                return;

            EnemySpawner.Instance.Node.GetAll(enemies);
            SoldierSpawner.Instance.Node.GetAll(soldiers);
            if (++ticks % RecallTicks == 0 && soldiers.Find(it => it.target != null)?.myOffice is { } barracks)
                barracks.HandleOnRallyDone(barracks.rallyPoint, isSuccess: true);

            enemies.RemoveAll(it => it.isDead);
            Assert.That(GameController.Instance.waveController.EnemiesLeft, Is.EqualTo(enemies.Count));
            foreach (var enemy in enemies)
            {
                var holders = soldiers.Count(it => it.target == enemy && !it.secondaryTarget);
                var isHeld = enemy.target?.target == enemy || enemy is BaseRangedEnemy { rangeTarget: not null } || enemy.isTaunt;
                blocks += holders;
                Forbid(enemy, "is blocked by two", holders > (enemy.target is Soldier ? 1 : 0), GraceTicks);
                Forbid(enemy, "stands still although nobody blocks it", !isHeld && !enemy.isStun && !enemy.isRooting && !enemy.IsAnimating("run", "run_90", "run_270", "appear"), GraceTicks);
                Forbid(enemy, "waits too long for its blocker", !enemy.canAttack, ApproachTicks);
            }
            foreach (var soldier in soldiers)
                Forbid(soldier, "idles beside an enemy", soldier is { myState: Soldier.AI_STATE.NONE, isStun: false } && enemies.Exists(it => IsBeside(soldier, it)), GraceTicks);
        }

        void Forbid(BaseUnit unit, string what, bool isSo, int forTicks)
        {
            if ((wrongFor[(unit, what)] = isSo ? wrongFor.GetValueOrDefault((unit, what)) + 1 : 0) > forTicks)
                Assert.Fail($"On map {map}, after {GameController.Instance.Time} s {unit} at {unit.Position} {what}; its target is {unit.target}");
        }
    }

    static bool IsBeside(Soldier soldier, BaseEnemy enemy) => enemy.Node.Layer == LayerConstants.ENEMY && !enemy.IsType(UnitType.FLY)
        && Vector3.Distance(soldier.Position, enemy.Position) < soldier.myDetectRangeDetectEnemy!.GetRange();
}
