namespace Lampway.Tests;

/// <summary>Puts real enemies on a lane that runs right from (-1, 0) to (3, 0) and then up to (3, 3), and guards who do nothing by themselves.</summary>
public abstract class EnemyTest : FightTest
{
    protected const int Slinger = 0, Hob = 1, GoatRider = 2, Dragon = 29;

    protected static readonly WayPoint Lane = new(new(-1, 0, 0), new(0, 0, 0), new(0.4f, 0, 0), new(0.8f, 0, 0), new(3, 0, 0), new(3, 3, 0));

    [SetUp]
    public void ReadTables() => StartServices();

    /// <summary>Sends an enemy with 100 health, who walks one unit per second, if at all.</summary>
    protected static BaseEnemy Spawn(int id, WayPoint? lane = null)
    {
        var enemy = EnemySpawner.Instance.GetEnemy(id)!;
        enemy.maxMoveSpeed = Math.Sign(enemy.maxMoveSpeed);
        enemy.maxHealth = 100;
        enemy.Init(lane ?? Lane);
        EventManager.OnNewEnemySpawned(enemy);
        return enemy;
    }

    protected static Guard GuardAt(Vector3 place)
    {
        var guard = Unit<Guard>(it => it.maxHealth = 100_000);
        guard.Node.Position = place;
        return guard;
    }

    /// <summary>Makes a skill ready, with numbers from a table with one row, and all other skills of the enemy not ready.</summary>
    protected static TSkill Teach<TSkill>(BaseEnemy enemy, string columns, string row) where TSkill : BaseSkillEnemy
    {
        enemy.skills.ForEach(skill => skill.SetReady(false));
        var skill = enemy.Node.GetBelow<TSkill>(inactive: true)!;
        var table = EnemyDataLoader.GetSkillEnemy(enemy.id, enemy.skills.IndexOf(skill))!;
        table.Read(CSVReader.Read(new TextFile("design/test.csv", $"{columns}\n{row}")));
        skill.SetData(table.GetSkillData(0));
        skill.SetReady(true);
        return skill;
    }

    protected static float Lost(BaseUnit unit) => unit.maxHealth - unit.health;

    /// <summary>Places a guard who blocks an enemy, with all calls that this takes in battle.</summary>
    protected static Guard Block(BaseEnemy enemy)
    {
        var guard = GuardAt(enemy.GetCombatPoint(enemy));
        guard.target = enemy;
        enemy.GetChallenged(guard);
        enemy.OnTargetComeClose(guard);
        return guard;
    }

    protected sealed class Guard : BaseUnit
    {
        public List<AttackType> Hits { get; } = [];

        public override void TakeDamage(CombatEvent hit)
        {
            Hits.Add(hit.AttackType);
            base.TakeDamage(hit);
        }

        public override void OnCancelCombat() => target = null;
    }
}
