namespace Lampway.Bench;

/// <summary>
/// A real battle that is kept fuller than any wave makes it: enemies who fall or get through are replaced, and extra arrows fill the air. All twelve
/// specialisations are built with both skills at their highest level, and a power-up is used every ten seconds. Every kind of enemy except Embral
/// comes with its skill ready. There is always one boss, with its weather.
/// </summary>
public sealed class FullField : Component
{
    public const int Map = 4, Enemies = 150, Shots = 100;

    /// <summary>How many towers there are. With the soldiers of their four barracks, they are forty units.</summary>
    const int Towers = 28;
    const int Branches = 3;

    /// <summary>The id of an enemy who is left out, because she sits on a rock that only her own map has.</summary>
    const int Embral = 29;
    const float SecondsBetweenPowers = 10, SecondsInRush = 2;
    const int MostGold = 5000;

    static readonly TowerType[] Families = [TowerType.Archer, TowerType.Mage, TowerType.Golem, TowerType.Archer, TowerType.Barrack, TowerType.Mage, TowerType.Archer];

    readonly List<EnemySpawnInfo> _entries = [];
    readonly BaseEnemy[] _latest = new BaseEnemy[Enemies];
    readonly List<Item.BaseItem> _powers = [];
    double _nextPower;
    float _secondsBetweenPowers = SecondsBetweenPowers;
    BaseEnemy? _boss;
    int _sent, _loosed, _used, _bosses;

    public int Fallen => _sent - Waves.EnemiesLeft;

    static WaveController Waves => GameController.Instance.waveController;
    static MapController Field => MapController.Instance;

    public static FullField Gather(World world)
    {
        Startup.StartBattle(world, Map);
        QuestManager.Instance.CalculateQuests();   // daily and weekly quests count what happens in battles, too
        new Player(world).StepUntil(() => GameController.IsReady, atMost: 5);
        World.Current.First<OpeningHint>()?.Node.Active = false;   // hidden, because it says that the first wave hasn't come
        return new Node("full field").Add<FullField>();
    }

    public override void Created()
    {
        var kinds = EnemySpawner.Instance.EnemiesData.Select(it => it.Id).Where(id => id != Embral && !ConfigStatics.listBossEnemyId.Contains(id)).ToList();
        for (var gate = 0; gate < Field.GetPaths().Count; gate++)
            _entries.AddRange(kinds.Select(id => new EnemySpawnInfo(time: 0, id, gate, Lane: -1)));
        for (var i = 0; i < Towers; i++)
        {
            var road = Field.GetPositionByPercent(i % Field.GetPaths().Count, 0, (i + 2f) / (Towers + 4));
            var spot = Field.spot.Node.Copy(Field.Node).Get<TowerPointController>()!;
            spot.Place(MapController.OnMap(road.AsVector2() + new Vector2(0, i % 4 < 2 ? 1.2f : -1.6f)), rally: road);
            Build(spot, Families[i % Families.Length]);
        }
        foreach (var button in InventoryButton.Instance.myItemButton)
        {
            if (button.myItem is { } power)
                _powers.Add(power);
        }
    }

    public override void Step()
    {
        GameData.Instance.CurrentHealth = GameData.Instance.TotalHealth;
        if (GameData.Instance.Gold > MostGold)
            GameData.Instance.Gold = GameData.Instance.StartGold;
        UsePower();
        if (_boss is not { isDead: false })
            _boss = Send(new(time: 0, ConfigStatics.listBossEnemyId[_bosses++ % ConfigStatics.listBossEnemyId.Count], gate: 0, Lane: 0));
        for (var missing = Enemies - Waves.EnemiesLeft; missing > 0; missing--)
            Send(_entries[_sent % _entries.Count]);
        for (var missing = Shots - BulletSpawner.Instance.Count; missing > 0; missing--)
        {
            var from = Field.Spots[_loosed % Field.Spots.Count].Position;
            BulletSpawner.Take<Arrow>(BulletIdConstants.DaenaBullet, from).Init(damage: 1, timeFly: 1, shooter: null, _latest[_loosed++ % Enemies], onFlyFinish: null, timeDelayPush: 0);
        }
    }

    /// <summary>Builds a tower: a family's three specialisations in turn, then one that stays at the third level.</summary>
    static void Build(TowerPointController spot, TowerType family)
    {
        var branch = TowerSpawner.Instance.GetTowerActive((int)family) % (Branches + 1);
        var isSpecial = branch < Branches;
        var tower = TowerSpawner.Instance.GetTower((int)family, isSpecial ? Constants.TOWER_LEVEL_3 : Constants.TOWER_LEVEL_3 - 1, isSpecial ? branch : 0)!;
        tower.InitTower(spot);
        for (var skill = 0; isSpecial && skill < tower.mySkills.Count; skill++)
        {
            for (var level = tower.GetSkillLevel(skill); level < tower.mySkills[skill].skill.MaxLevel; level++)
                tower.OnUpgradeSkill(skill);
        }
    }

    BaseEnemy Send(EnemySpawnInfo entry)
    {
        var enemy = _latest[_sent++ % Enemies] = Waves.Send(entry)!;
        enemy.cost = 1;   // otherwise a boss who gets through would end the battle
        var point = World.Random.Next(enemy.path!.points.Count * 3 / 4);
        enemy.UpdateRandomPoint(point, enemy.path.points[point]);
        foreach (var skill in enemy.skills)
        {
            if (skill.GetData() is { Cooldown: > 0 })
                skill.SetReady(true);
        }
        return enemy;
    }

    /// <summary>Uses the next power-up at the place of the latest enemy.</summary>
    void UsePower()
    {
        if (World.Clock.Now < _nextPower || _sent == 0)
            return;

        _nextPower = World.Clock.Now + _secondsBetweenPowers;
        _powers[_used++ % _powers.Count].Init(_latest[(_sent - 1) % Enemies].Position);
    }

    /// <summary>
    /// Returns the bytes allocated in the median second of the eleventh minute, after ten of wilder fighting in which each boss has come. Single seconds don't
    /// count, because a pool may still grow; garbage that every tick, shot or death makes shows in all.
    /// </summary>
    /// <inheritdoc cref="Garbage.Of" path="/param" />
    public long SteadyGarbage(DrawList? seen = null)
    {
        _secondsBetweenPowers = SecondsInRush;
        Garbage.Of(World, seconds: 540, seen: null);
        Garbage.Of(World, seconds: 60, seen);
        _secondsBetweenPowers = SecondsBetweenPowers;
        return Enumerable.Range(0, 60).Select(_ => Garbage.Of(World, seconds: 1, seen)).Order().ElementAt(30);
    }
}
