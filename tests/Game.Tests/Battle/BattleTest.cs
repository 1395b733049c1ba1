using System.Reflection;

namespace Lampway.Tests;

/// <summary>Base of tests with a real battle and all of the game's services.</summary>
public abstract class BattleTest : GameTest
{
    protected static GameData Battle => GameData.Instance;
    protected static GameController Controller => GameController.Instance;
    protected static WaveController Waves => Controller.waveController;
    protected static MapController Map => MapController.Instance;
    protected static int Energy => BaseUser.Instance.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN);

    /// <summary>The energy that a campaign battle costs at normal difficulty.</summary>
    protected static int Price => DataUtils.GetEnergyPlay(GameMode.CAMPAIGN, DifficultyType.NORMAL);

    /// <summary>The first hero of the team.</summary>
    protected static BaseHero Hero => Controller.Heroes[0];

    /// <summary>Starts a battle. No enemies come until the first wave is called.</summary>
    /// <param name="heroes">The whole team. If none are named, there are no heroes.</param>
    protected void Begin(int map = 1, params HeroType[] heroes) => Begin(new Battleground(GameMode.CAMPAIGN, map), heroes);

    protected void Begin(Battleground ground, params HeroType[] heroes) => Begin(ground, ground.Difficulties[0], heroes);

    protected void Begin(Battleground ground, DifficultyType difficulty, params HeroType[] heroes)
    {
        Startup.StartBattle(World, ground, difficulty, heroes);
        StartGameData.ChooseHeroes([.. heroes.Select(hero => (int)hero)]);
        StepUntil(() => GameController.IsReady, atMost: 5);
        if (Map is Map20Controller)
            Player.Screen.Tap("skip");   // skips the opening scene
        Settle();
    }

    protected void StepUntil(Func<bool> done, float atMost = 60) => Player.StepUntil(done, atMost);

    /// <summary>Builds the first tower of a family on a spot, even if the level doesn't allow it. Takes the price, as far as there is gold.</summary>
    protected static BaseTower Build(int spot, TowerType family)
    {
        var tower = TowerSpawner.Instance.GetTower((int)family, level: 0, branch: 0)!;
        Map.Spots[spot].SetVisible(false);
        tower.InitTower(Map.Spots[spot]);
        EventManager.OnNewTowerBuilt(tower);
        return tower;
    }

    /// <summary>Sends an enemy who belongs to no wave, at the start of its road.</summary>
    protected static BaseEnemy Spawn(int id, int gate = 0, int lane = 0) => Waves.Send(new(time: 0, id, gate, lane))!;

    /// <summary>Returns all enemies of that type on the field, including fallen ones.</summary>
    protected static List<T> Enemies<T>() where T : BaseEnemy
    {
        List<T> enemies = [];
        EnemySpawner.Instance.Node.GetAll(enemies);
        return enemies;
    }

    /// <summary>Sends an enemy who starts one step before the lamp, and waits until it is through.</summary>
    protected void WalkThroughTheGate(int kind)
    {
        var enemy = Spawn(kind);
        enemy.FindPoint(enemy.path!.points.Count - 2, enemy.path.points[^1]);
        StepUntil(() => enemy.IsPassGate, atMost: 5);
    }

    protected static void Kill(BaseUnit unit) => unit.EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.AOE, null, unit);

    /// <summary>Returns how many listeners all events of a unit have together. One that stays after its owner is gone would also hear the unit's next life.</summary>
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

    /// <summary>Calls the next wave as soon as that is possible.</summary>
    protected void CallWave()
    {
        StepUntil(() => Waves.CanCallWave);
        Controller.CallWave(Vector3.Zero);
    }
}
