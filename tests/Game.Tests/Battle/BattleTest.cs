using System.Reflection;

namespace Lampway.Tests;

/// <summary>A real battle on a map of the campaign, with all the game's services.</summary>
public abstract class BattleTest : GameTest
{
    protected static GameData Battle => GameData.Instance;
    protected static GameController Controller => GameController.Instance;
    protected static WaveController Waves => Controller.waveController;
    protected static MapController Map => MapController.Instance;
    protected static int Energy => BaseUser.Instance.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN);

    /// <summary>Of one battle, in energy.</summary>
    protected static int Price => DataUtils.GetEnergyPlay(GameMode.CAMPAIGN, DifficultyType.NORMAL);

    /// <summary>The first of those who were brought.</summary>
    protected static BaseHero Hero => Controller.Heroes[0];

    /// <summary>Until the first wave is called, nobody comes.</summary>
    /// <param name="heroes">Only those who are named take part.</param>
    protected void Begin(int map = 1, params HeroType[] heroes) => Begin(new Battleground(GameMode.CAMPAIGN, map), heroes);

    protected void Begin(Battleground ground, params HeroType[] heroes) => Begin(ground, ground.Difficulties[0], heroes);

    protected void Begin(Battleground ground, DifficultyType difficulty, params HeroType[] heroes)
    {
        Startup.StartBattle(World, ground, difficulty, heroes);
        StartGameData.ChooseHeroes([.. heroes.Select(hero => (int)hero)]);
        StepUntil(() => GameController.IsReady, atMost: 5);
        if (Map is Map20Controller)
            Player.Screen.Tap("skip");   // its opening scene
        Settle();
    }

    protected void StepUntil(Func<bool> done, float atMost = 60) => Player.StepUntil(done, atMost);

    /// <summary>The first tower of that family, paid for as far as the gold goes, whether or not the level allows it.</summary>
    protected static BaseTower Build(int spot, TowerType family)
    {
        var tower = TowerSpawner.Instance.GetTower((int)family, level: 0, branch: 0)!;
        Map.Spots[spot].SetVisible(false);
        tower.InitTower(Map.Spots[spot]);
        EventManager.OnNewTowerBuilt(tower);
        return tower;
    }

    /// <summary>One enemy outside all waves, at the start of its road.</summary>
    protected static BaseEnemy Spawn(int id, int gate = 0, int lane = 0) => Waves.Send(new(time: 0, id, gate, lane))!;

    /// <summary>All of that kind that are on the field, the fallen too.</summary>
    protected static List<T> Enemies<T>() where T : BaseEnemy
    {
        List<T> enemies = [];
        EnemySpawner.Instance.Node.GetAll(enemies);
        return enemies;
    }

    /// <summary>Its last step before the lamp is all that it walks.</summary>
    protected void WalkThroughTheGate(int kind)
    {
        var enemy = Spawn(kind);
        enemy.FindPoint(enemy.path!.points.Count - 2, enemy.path.points[^1]);
        StepUntil(() => enemy.IsPassGate, atMost: 5);
    }

    protected static void Kill(BaseUnit unit) => unit.EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.AOE, null, unit);

    /// <summary>How many listen to it in all. Whoever forgets to leave hears its next life too.</summary>
    protected static int ListenersOf(BaseUnit unit)
    {
        const BindingFlags Inner = BindingFlags.Instance | BindingFlags.NonPublic;
        var count = 0;
        for (var type = unit.GetType(); type != typeof(Component); type = type!.BaseType)
        {
            foreach (var signal in type!.GetFields(Inner | BindingFlags.Public | BindingFlags.DeclaredOnly).Select(field => field.GetValue(unit)))
            {
                if (signal?.GetType().GetField("_listeners", Inner)?.GetValue(signal) is { } listeners)
                    count += (int)listeners.GetType().GetField("_count", Inner)!.GetValue(listeners)!;
            }
        }
        return count;
    }

    /// <summary>As soon as there is one to call.</summary>
    protected void CallWave()
    {
        StepUntil(() => Waves.CanCallWave);
        Controller.CallWave(Vector3.Zero);
    }
}
