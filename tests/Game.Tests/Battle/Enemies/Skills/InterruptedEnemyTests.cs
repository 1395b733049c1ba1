using Lampway.Balance;

namespace Lampway.Tests;

/// <summary>Interrupts every enemy at many moments of every skill. Afterwards it must fight and walk on, and leave nothing behind.</summary>
public class InterruptedEnemyTests : HeroTest
{
    const int Embral = 29;

    /// <summary>How often each interruption hits each skill, at moments spread over <see cref="SpreadSeconds"/>. All enemies together cover every frame.</summary>
    const int Moments = 2;
    const float SpreadSeconds = 3.5f;

    const float HoldSeconds = .5f;

    static readonly (string What, Action<InterruptedEnemyTests> Do)[] Interruptions =
    [
        ("stunned", test => StunEffect.Put(test._enemy, HoldSeconds)),
        ("silenced", test => EffectSpawner.Take<SilentEffect>(EffectIdConstants.SILENT).Init(HoldSeconds, test._enemy)),
        ("taunted", test => test.Taunt()),
        ("sent back", test => test._enemy.TelePort()),
        ("turned round", test => test.TurnRound()),
        ("killed", test => Kill(test._enemy)),
        ("used again in the frame of its death", test => test.UseAnew()),
        ("rid of its victims by death", test => test.KillKeepers()),
        ("left by its victims", _ => SendHeroes(East)),
        ("left by the end of the battle", test => test.End()),
        ("left for a replay", test => test.Replay()),
    ];

    readonly Leavers _leavers = new();
    readonly Dictionary<BaseEnemy, int> _listeners = [];
    BaseEnemy _enemy = null!;
    int _kind, _blows;

    /// <summary>Returns all skills of all enemies. An enemy without skills is interrupted during its blows.</summary>
    static IEnumerable<TestCaseData> Skills()
    {
        using var world = Startup.NewWorld(new BlindHost(), SettingsStore.InMemory(), seed: 0);
        Startup.StartServices(world);
        foreach (var kind in EnemySpawner.Instance.EnemiesData.Select(it => it.Id))
        {
            for (var slot = 0; slot < Math.Max(EnemySpawner.Instance.GetEnemy(kind)!.skills.Count, 1); slot++)
                yield return new(kind, slot);
        }
    }

    [TestCaseSource(nameof(Skills))]
    public void Goes_on_whatever_interrupts_it_and_leaves_nothing_behind(int kind, int slot)
    {
        _kind = kind;
        Enter();

        var mistakes = new List<string>();
        for (var i = 0; i < Interruptions.Length * Moments; i++)
        {
            // Multiples of the golden ratio spread the moments evenly, however many there are.
            var seconds = (kind * 4 + slot + i * 131) * .618034f % 1 * SpreadSeconds;
            var (what, interrupt) = Interruptions[i / Moments];
            Provoke(slot);
            Player.Step(seconds);
            interrupt(this);
            if (Mistake() is not { } mistake)
                continue;

            mistakes.Add($"enemy {kind}, {what} {seconds:0.00} s into its skill {slot}, {mistake}");
            Restart();
            Enter();
        }
        Assert.That(mistakes, Is.Empty, string.Join('\n', mistakes));
    }

    /// <summary>Starts a battle with two heroes who can't be hurt, soldiers who can, and two towers.</summary>
    void Enter()
    {
        StartServices();
        Train();
        BeginAt(Bend, HeroType.Lucius, HeroType.Daena);
        Begun();
    }

    /// <summary>Raises the heroes to level 10, so that they hardly learn during the battle, which would change them.</summary>
    static void Train()
    {
        foreach (var hero in (HeroType[])[HeroType.Lucius, HeroType.Daena])
            BaseUser.Instance.InfoData.GetHeroItem((int)hero)!.SetLevel(10);
    }

    void Begun()
    {
        var spots = Enumerable.Range(0, Map.Spots.Count).OrderBy(it => Apart(Map.Spots[it].Position, Bend)).ToList();
        Build(spots[0], TowerType.Barrack);
        Build(spots[1], TowerType.Archer);
        Build(spots[2], TowerType.Mage);
        foreach (var hero in Controller.Heroes)
        {
            hero.SetImportal(true);
            hero.OnTakeDamage += hit => _blows += hit.Attacker == _enemy ? 1 : 0;
        }
        Assert.That(_leavers.Check(), Is.Empty);
    }

    /// <summary>Puts the enemy among friends and opponents of every kind, and makes one skill ready.</summary>
    void Provoke(int slot)
    {
        SendHeroes(Bend);
        Post(Beside(Bend, .4f));
        Post(Beside(Bend, -.4f), health: 10);
        _enemy = Put(Bend);
        var listeners = ListenersOf(_enemy);
        Assert.That(listeners, Is.EqualTo(_listeners.GetValueOrDefault(_enemy, listeners)), "Something still listens to the enemy after an earlier interruption");
        _listeners[_enemy] = listeners;
        foreach (var skill in _enemy.skills)
            skill.SetReady(false);
        if (slot >= _enemy.skills.Count)
            return;

        _enemy.skills[slot].SetReady(true);
        Happens(() => !_enemy.skills[slot].isReady, atMost: 4);
    }

    BaseEnemy Put(Vector3 place)
    {
        var enemy = Spawn(_kind);
        if (_kind == Embral)
            enemy.Init(lane: null);
        enemy.FindPoint(0, place);
        enemy.SetUnitDeteckAttackImmediately();
        enemy.maxHealth = 1e6f;
        enemy.health = 1e6f;
        (enemy as Enemy17DragonController)?.SetReadyAttack();
        return enemy;
    }

    string? Mistake()
    {
        var mistake = _enemy is { isDead: false, IsPooled: false } && _enemy.Exists() ? Idles() : null;
        if (_enemy is { isDead: false, IsPooled: false } && _enemy.Exists())
            Kill(_enemy);
        Player.Step(HoldSeconds);
        Clear();
        if (_kind != Embral && !Happens(() => !_enemy.Exists() || _enemy.IsPooled, atMost: 5))
            mistake ??= "lies there for ever";
        Clear();
        if (!Happens(() => !Left().Any(), atMost: 15))
            mistake ??= $"leaves behind {string.Join(", ", Left())}";
        return mistake ?? Controller.Heroes.Select(Leavers.Debt).Concat(_leavers.Check()).FirstOrDefault(it => it != null);
    }

    /// <summary>Returns what the enemy no longer does: walk or fight. Null if all is well.</summary>
    string? Idles()
    {
        KillTroop();
        Clear(but: _enemy);
        SendHeroes(Apart(_enemy.Position, East) < 4 ? West : East);   // out of the enemy's way
        Player.Step(HoldSeconds);
        var place = _enemy.Position;
        var at = _enemy.currentPoint;
        if (_kind != Embral && !Happens(() => _enemy.isDead || _enemy.IsPassGate || Apart(_enemy.Position, place) > .3f, atMost: 8))
            return $"doesn't walk on from point {at}: {_enemy.AIState}, {_enemy.myAnimSkeleton!.Now()?.Clip}";

        SendHeroes(Beside(_enemy.Position, .6f));
        Player.Step(HoldSeconds);
        _enemy.moveSpeed = 0;
        _blows = 0;
        foreach (var skill in _enemy.skills)
            skill.SetReady(_kind == Embral);

        // Long enough for Embral, whose ball comes every 14 seconds and may hit a soldier.
        return Happens(() => _blows > 0, atMost: 40) ? null : $"fights nobody: {_enemy.AIState}, {_enemy.myAnimSkeleton!.Now()?.Clip}";
    }

    static void SendHeroes(Vector3 place)
    {
        foreach (var hero in Controller.Heroes)
        {
            hero.RemoveAllEffect();
            hero.Node.WorldPosition = Beside(place, .2f);
            hero.HandleOnSelectPosition(place);
        }
    }

    void Taunt()
    {
        var taunt = EffectSpawner.Take<TauntEffect>(EffectIdConstants.TauntEffect);
        taunt.SetDataTaunt(HoldSeconds, timeMove: .2f, _enemy.Position, _enemy, Controller.Heroes[1]);
        taunt.Init();
    }

    void TurnRound()
    {
        _enemy.SetReverseMove(true);
        Player.Step(HoldSeconds);
        _enemy.SetReverseMove(false);
    }

    void UseAnew()
    {
        var last = _enemy;
        Kill(last);
        if (_kind == Embral)
            return;

        last.PushEnemy();
        _enemy = Put(West);
        foreach (var skill in _enemy.skills)
            skill.SetReady(false);
        Player.Step(HoldSeconds);
        Assert.That(Leavers.Debt(_enemy), Is.Null);
    }

    void KillKeepers()
    {
        KillTroop();
        foreach (var hero in Controller.Heroes)
        {
            hero.SetImportal(false);
            Kill(hero);
        }
        Player.Step(HoldSeconds);
        foreach (var hero in Controller.Heroes)
        {
            hero.Revive();
            hero.SetImportal(true);
        }
        Player.Step(HoldSeconds);
    }

    static void KillTroop()
    {
        List<Soldier> troop = [];
        SoldierSpawner.Instance.Node.GetAll(troop);
        troop.ForEach(Kill);
    }

    void End()
    {
        Controller.UpdateUI(isVictory: true);
        Player.Step(3);
        Replay();
    }

    void Replay()
    {
        var last = Controller;
        Train();
        BaseUser.Instance.EnergyUserData.AddEnergy(EnergyType.CAMPAIGN, Price);
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        StepUntil(() => GameController.IsReady && Controller != last, atMost: 5);
        Settle();
        Begun();
    }

    static void Clear(BaseEnemy? but = null)
    {
        var enemies = Enemies<BaseEnemy>();
        enemies.Remove(but!);
        enemies.ForEach(Kill);
    }

    static IEnumerable<string> Left()
    {
        List<PooledObject> items = [];
        foreach (var root in World.Current.Roots)
        {
            root.GetAll(items, inactive: true);
            foreach (var item in items)
            {
                if (item is BaseEffect or BaseBullet && item is { IsPooled: false, Uses: > 0, id: not EffectIdConstants.SELECT_HERO })
                    yield return item.Node.Name;
            }
        }
    }
}
