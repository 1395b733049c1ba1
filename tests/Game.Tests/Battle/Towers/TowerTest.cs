namespace Lampway.Tests;

/// <summary>Base of tests that build towers on an empty field, with the game's tables and a new profile.</summary>
public abstract class TowerTest : FightTest
{
    protected const float Endless = 1_000_000;

    [SetUp]
    public void ReadTables() => StartServices();

    protected static BaseTower Preview(TowerType family, int row = 0) => TowerSpawner.Instance.GetTower((int)family, Math.Min(row, 3), Math.Max(row - 3, 0))!;

    /// <summary>Builds a tower that never hits critically.</summary>
    protected static RangedTower Build(TowerType family, int row = 0, float x = 0, Action<BaseTower>? change = null)
    {
        var spot = new Node("spot").Add<TowerPointController>();
        var tower = Preview(family, row);
        spot.Node.Position = new(x, 0, 0);
        tower.maxCritChance = 0;
        change?.Invoke(tower);
        tower.InitTower(spot);
        return (RangedTower)tower;
    }

    /// <summary>Creates an enemy who stands still.</summary>
    protected static BaseUnit Foe(float x, float y = 0, float health = Endless, params UnitType[] types) => Unit<BaseUnit>(it =>
    {
        it.Node.Position = new(x, y, y / 10);
        it.Node.Layer = LayerConstants.ENEMY;
        it.Node.Tag = TagConstants.ENEMY;
        it.maxHealth = health;
        it.effectPoint = new(0, .1f, 0);
    }, types);

    protected static List<CombatEvent> HitsOn(BaseUnit unit)
    {
        List<CombatEvent> hits = [];
        unit.OnTakeDamage += hits.Add;
        return hits;
    }
}
