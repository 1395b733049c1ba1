namespace Lampway;

// The events of a battle.
public static partial class EventManager
{
    static readonly PerWorld<BattleListeners> OfBattle = new(() => new());
    static readonly PerWorld<LastingListeners> OfRun = new(() => new());

    public delegate void NoParamEvent();
    public delegate void ControlEvent1(Vector3 position, bool isSuccess);
    public delegate void EnemyEvent(BaseEnemy enemy);
    public delegate void CombatEvent(BaseEnemy enemy, BaseUnit? ally);
    public delegate void TowerEvent(BaseTower tower);
    public delegate void TowerUpgradeEvent(BaseTower currentTower, BaseTower nextTower);
    public delegate void TowerSkillEvent(BaseTower tower, BaseSkill skill, int level);
    public delegate void SoldierEvent(Soldier soldier);
    public delegate void UnitEvent(BaseUnit? unit);
    public delegate void WaveEvent(int wave);
    public delegate void GameEvent(bool isVictory);

    // Events of a single battle, which lose their listeners when the player leaves or restarts it

    public static event NoParamEvent FinishReadingMapData { add => Battle.FinishReadingMapData += value; remove => Battle.FinishReadingMapData -= value; }
    public static event ControlEvent1 RallyDone { add => Battle.RallyDone += value; remove => Battle.RallyDone -= value; }
    public static event ControlEvent1 TargetDone { add => Battle.TargetDone += value; remove => Battle.TargetDone -= value; }
    public static event NoParamEvent UIStateChanged { add => Battle.UIStateChanged += value; remove => Battle.UIStateChanged -= value; }
    public static event EnemyEvent NewEnemySpawned { add => Battle.NewEnemySpawned += value; remove => Battle.NewEnemySpawned -= value; }
    public static event EnemyEvent EnemyPassGate { add => Battle.EnemyPassGate += value; remove => Battle.EnemyPassGate -= value; }
    public static event EnemyEvent GateThreatened { add => Battle.GateThreatened += value; remove => Battle.GateThreatened -= value; }
    public static event TowerEvent NewTowerBuilt { add => Battle.NewTowerBuilt += value; remove => Battle.NewTowerBuilt -= value; }
    public static event TowerEvent SellTower { add => Battle.SellTower += value; remove => Battle.SellTower -= value; }
    [Kept] public static event TowerUpgradeEvent UpgradeTower { add => Battle.UpgradeTower += value; remove => Battle.UpgradeTower -= value; }
    public static event TowerSkillEvent UpgradeSkill { add => Battle.UpgradeSkill += value; remove => Battle.UpgradeSkill -= value; }
    [Kept] public static event NoParamEvent FinishLoadHeroData { add => Battle.FinishLoadHeroData += value; remove => Battle.FinishLoadHeroData -= value; }
    public static event UnitEvent NewHeroSpawned { add => Battle.NewHeroSpawned += value; remove => Battle.NewHeroSpawned -= value; }
    public static event UnitEvent HeroReveive { add => Battle.HeroReveive += value; remove => Battle.HeroReveive -= value; }
    public static event UnitEvent KillAnHero { add => Battle.KillAnHero += value; remove => Battle.KillAnHero -= value; }
    public static event UnitEvent SelectUnit { add => Battle.SelectUnit += value; remove => Battle.SelectUnit -= value; }
    public static event UnitEvent DeselectUnit { add => Battle.DeselectUnit += value; remove => Battle.DeselectUnit -= value; }
    public static event UnitEvent HeroSkill { add => Battle.HeroSkill += value; remove => Battle.HeroSkill -= value; }
    public static event WaveEvent NewWaveStarted { add => Battle.NewWaveStarted += value; remove => Battle.NewWaveStarted -= value; }

    // Events that keep their listeners after a battle, because some listeners, such as the quests, subscribe only once for all battles

    [Kept] public static event ControlEvent1 Rally2Done { add => Lasting.Rally2Done += value; remove => Lasting.Rally2Done -= value; }
    public static event CombatEvent UnitKillAnEnemy { add => Lasting.UnitKillAnEnemy += value; remove => Lasting.UnitKillAnEnemy -= value; }
    [Kept] public static event TowerEvent TowerObjectCreated { add => Lasting.TowerObjectCreated += value; remove => Lasting.TowerObjectCreated -= value; }
    public static event SoldierEvent SoldierObjectCreated { add => Lasting.SoldierObjectCreated += value; remove => Lasting.SoldierObjectCreated -= value; }
    public static event Action<int> IsNextWaveCalledEarly { add => Lasting.IsNextWaveCalledEarly += value; remove => Lasting.IsNextWaveCalledEarly -= value; }
    public static event NoParamEvent StartGame { add => Lasting.StartGame += value; remove => Lasting.StartGame -= value; }
    public static event GameEvent FinishGame { add => Lasting.FinishGame += value; remove => Lasting.FinishGame -= value; }
    public static event GameEvent FinishGameTutorial { add => Lasting.FinishGameTutorial += value; remove => Lasting.FinishGameTutorial -= value; }
    public static event EventQuest1 UseItem { add => Lasting.UseItem += value; remove => Lasting.UseItem -= value; }
    public static event EventQuest1 CompleteMap { add => Lasting.CompleteMap += value; remove => Lasting.CompleteMap -= value; }

    static BattleListeners Battle => OfBattle.Value;
    static LastingListeners Lasting => OfRun.Value;

    public static void OnReadMapDataDone() => Battle.FinishReadingMapData?.Invoke();
    public static void OnRallyDone(Vector3 position, bool isSuccess) => Battle.RallyDone?.Invoke(position, isSuccess);
    public static void OnTargetDone(Vector3 position, bool isSuccess) => Battle.TargetDone?.Invoke(position, isSuccess);
    public static void OnUIStateChanged() => Battle.UIStateChanged?.Invoke();
    public static void OnEnemyPassGate(BaseEnemy enemy) => Battle.EnemyPassGate?.Invoke(enemy);
    public static void OnGateThreatened(BaseEnemy foremost) => Battle.GateThreatened?.Invoke(foremost);
    public static void OnNewTowerBuilt(BaseTower tower) => Battle.NewTowerBuilt?.Invoke(tower);
    public static void OnTowerSold(BaseTower tower) => Battle.SellTower?.Invoke(tower);
    public static void OnUpgradeTower(BaseTower currentTower, BaseTower nextTower) => Battle.UpgradeTower?.Invoke(currentTower, nextTower);
    public static void OnUpgradeSkill(BaseTower tower, BaseSkill skill, int level) => Battle.UpgradeSkill?.Invoke(tower, skill, level);
    public static void OnFinishLoadHeroData() => Battle.FinishLoadHeroData?.Invoke();
    public static void OnNewHeroSpawned(BaseUnit? unit) => Battle.NewHeroSpawned?.Invoke(unit);
    public static void HeroRevive(BaseUnit? unit) => Battle.HeroReveive?.Invoke(unit);
    public static void OnKillAnHero(BaseUnit? unit) => Battle.KillAnHero?.Invoke(unit);
    public static void OnSelectUnit(BaseUnit? unit) => Battle.SelectUnit?.Invoke(unit);
    public static void OnDeselectUnit(BaseUnit? unit) => Battle.DeselectUnit?.Invoke(unit);
    public static void OnHeroSkill(BaseUnit? unit) => Battle.HeroSkill?.Invoke(unit);
    public static void OnNewWaveStarted(int wave) => Battle.NewWaveStarted?.Invoke(wave);

    public static void OnRally2Done(Vector3 position, bool isSuccess) => Lasting.Rally2Done?.Invoke(position, isSuccess);
    public static void OnTowerObjectCreated(BaseTower tower) => Lasting.TowerObjectCreated?.Invoke(tower);
    public static void OnSoldierObjectCreated(Soldier soldier) => Lasting.SoldierObjectCreated?.Invoke(soldier);
    public static void OnIsNextWaveCalledEarly(int secondsLeft) => Lasting.IsNextWaveCalledEarly?.Invoke(secondsLeft);
    public static void OnStartGame() => Lasting.StartGame?.Invoke();
    public static void OnFinishGame(bool isVictory) => Lasting.FinishGame?.Invoke(isVictory);
    public static void OnFinishGameTutorial(bool isVictory) => Lasting.FinishGameTutorial?.Invoke(isVictory);
    public static void OnUseItem(int id, int quantity) => Lasting.UseItem?.Invoke(id, quantity);
    public static void OnCompleteMap(int idMap, int star) => Lasting.CompleteMap?.Invoke(idMap, star);

    /// <summary>Reports a new enemy. Its death can then be reported again, even if the enemy comes from a pool and has died before.</summary>
    public static void OnNewEnemySpawned(BaseEnemy enemy)
    {
        if (enemy.Exists())
            enemy.HadCallEventDead = false;
        Battle.NewEnemySpawned?.Invoke(enemy!);
    }

    /// <summary>Reports an enemy's death, but only once, however many hits kill it. `ally`: who gets the credit, or null.</summary>
    public static void OnUnitKillAnEnemy(BaseEnemy enemy, BaseUnit? ally)
    {
        if (enemy.Exists())
        {
            if (enemy.HadCallEventDead)
                return;
            enemy.HadCallEventDead = true;
        }
        Lasting.UnitKillAnEnemy?.Invoke(enemy!, ally);
    }

    /// <summary>True if the prologue listens for the victory. It then goes on with its story, and the battle has no result.</summary>
    public static bool CheckEventFinishGameTutorial() => Lasting.FinishGameTutorial != null;

    /// <summary>Removes the listeners of the events that belong to a single battle. Called when the player leaves or restarts it.</summary>
    public static void ResetDelegate() => OfBattle.Value = new();

    sealed class BattleListeners
    {
        public NoParamEvent? FinishReadingMapData, UIStateChanged, FinishLoadHeroData;
        public ControlEvent1? RallyDone, TargetDone;
        public EnemyEvent? NewEnemySpawned, EnemyPassGate, GateThreatened;
        public TowerEvent? NewTowerBuilt, SellTower;
        public TowerUpgradeEvent? UpgradeTower;
        public TowerSkillEvent? UpgradeSkill;
        public UnitEvent? NewHeroSpawned, HeroReveive, KillAnHero, SelectUnit, DeselectUnit, HeroSkill;
        public WaveEvent? NewWaveStarted;
    }

    sealed class LastingListeners
    {
        public ControlEvent1? Rally2Done;
        public CombatEvent? UnitKillAnEnemy;
        public TowerEvent? TowerObjectCreated;
        public SoldierEvent? SoldierObjectCreated;
        public Action<int>? IsNextWaveCalledEarly;
        public NoParamEvent? StartGame;
        public GameEvent? FinishGame, FinishGameTutorial;
        public EventQuest1? UseItem, CompleteMap;
    }
}
