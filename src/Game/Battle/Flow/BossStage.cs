namespace Lampway;

/// <summary>
/// Leaves the map to the boss who is on it, of several to the last who came: see <see cref="BossStay"/>. With his fall the land takes itself back,
/// and the battle holds a short feast.
/// </summary>
public class BossStage : Component
{
    /// <summary>The land grows his as he walks in, and is itself again at once when he falls.</summary>
    const float DuskSeconds = 2, DawnSeconds = .5f;

    /// <summary>Real seconds: music waits until the last chord is over.</summary>
    const float SecondsToMusic = 2.7f;

    // Of game time. The cheer waits until his opponents have let go of him.
    const float SecondsToPurse = .3f, SecondsToCheer = .5f, CheerSeconds = 2.2f;

    const int Coins = 18;

    /// <summary>So far to the side and below the top of his head a face ends, and his bar as far above it.</summary>
    static readonly Vector3 Chin = new(.5f, .7f, 0);

    /// <summary>Answers his tune.</summary>
    public SoundClip? triumph;

    readonly List<BossStay> _stays = [];
    readonly List<BaseUnit> _units = [];
    (int Gold, Vector3 Place) _purse;
    Daylight? _land;
    BattleMusic _music = null!;

    BossStay? Host => _stays.Count > 0 ? _stays[^1] : null;

    Action Pay => field ??= OpenPurse;
    Action Cheer => field ??= LetKeepersCheer;
    Action Calm => field ??= CalmKeepers;

    public override void Created()
    {
        _music = Node.Get<BattleMusic>()!;
        EventManager.FinishReadingMapData += HandleOnFinishReadingMapData;
        EventManager.NewEnemySpawned += HandleOnNewEnemySpawned;
        EventManager.EnemyPassGate += HandleOnEnemyPassGate;
        EventManager.UnitKillAnEnemy += HandleOnUnitKillAnEnemy;
    }

    /// <summary>Only now have the listeners of a battle that is played again left.</summary>
    public override void Started() => EventManager.FinishGame += HandleOnFinishGame;

    /// <summary>The other events forget their listeners with the battle.</summary>
    public override void Destroyed()
    {
        EventManager.UnitKillAnEnemy -= HandleOnUnitKillAnEnemy;
        EventManager.FinishGame -= HandleOnFinishGame;
    }

    /// <summary>Whether a boss has his face, or the bar above it, in that part of the screen.</summary>
    public bool HasFaceIn(Rect area)
    {
        var camera = CameraController.Instance.myCamera;
        foreach (var stay in _stays)
        {
            if (stay.Boss is { } boss && !area.Within(new(camera.ToScreen(boss.EffectHeadPoint - Chin), camera.ToScreen(boss.EffectHeadPoint + Chin))).IsEmpty)
                return true;
        }
        return false;
    }

    /// <summary>So that no frame of his entrance waits for a file.</summary>
    void HandleOnFinishReadingMapData() => Run(Prepare());

    IEnumerable<Wait> Prepare()
    {
        foreach (var boss in GameData.Instance.GetListEnemyMap().Intersect(ConfigStatics.listBossEnemyId))
        {
            yield return Wait.NextTick;
            World.Content.Load<BossStay>(PrefabPathUtils.BossStay(boss));
        }
    }

    void HandleOnNewEnemySpawned(BaseEnemy enemy)
    {
        if (GameController.isEndGame || !ConfigStatics.listBossEnemyId.Contains(enemy.id) || StayOf(enemy) != null
            || World.Content.Load<BossStay>(PrefabPathUtils.BossStay(enemy.id)) is not { } template)
            return;

        var stay = template.CreateInstance(Node);
        _stays.Add(stay);
        stay.Begin(enemy);
        ShowHour(DuskSeconds);
        _music.TurnTo(Host?.tune);
    }

    void HandleOnEnemyPassGate(BaseEnemy enemy)
    {
        if (!TryEnd(StayOf(enemy)))
            return;

        ShowHour(DuskSeconds);
        _music.TurnTo(Host?.tune);
    }

    void HandleOnUnitKillAnEnemy(BaseEnemy enemy, BaseUnit? killer)
    {
        var stay = StayOf(enemy);
        if (!TryEnd(stay))
            return;

        ShowHour(DawnSeconds);
        stay!.Show(EffectIdConstants.BOSS_FALL, enemy.Position);
        _purse = (enemy.goldDrop, enemy.EffectPoint);

        _music.BreakOff(SecondsToMusic);
        _music.TurnTo(Host?.tune);
        SoundManager.Instance.PlaySound(triumph);
        InvokeProxy.Iinvoke.Invoke(this, Pay, SecondsToPurse);
        InvokeProxy.Iinvoke.Invoke(this, Cheer, SecondsToCheer);
        InvokeProxy.Iinvoke.Invoke(this, Calm, SecondsToCheer + CheerSeconds);
    }

    /// <summary>A victory has the keepers cheer on, a defeat silences them.</summary>
    void HandleOnFinishGame(bool isVictory)
    {
        while (TryEnd(Host)) { }
        ShowHour(DuskSeconds);
        InvokeProxy.Iinvoke.CancelInvoke(this, Cheer);
        InvokeProxy.Iinvoke.CancelInvoke(this, Calm);
        if (!isVictory)
            CalmKeepers();
    }

    BossStay? StayOf(BaseEnemy enemy)
    {
        foreach (var stay in _stays)
        {
            if (stay.Boss == enemy)
                return stay;
        }
        return null;
    }

    bool TryEnd(BossStay? stay)
    {
        stay?.End();
        return stay != null && _stays.Remove(stay);
    }

    /// <summary>Sets no colour once it has come.</summary>
    void ShowHour(float seconds)
    {
        var land = _land ??= MapController.Instance.Node.Add<Daylight>();
        var (from, to) = (land.color, Host?.light ?? Color.White);
        World.Tweens.Stop(land);
        World.Tweens.Run(land, seconds, share => land.color = Color.Mix(from, to, share));
    }

    /// <summary>It bursts as he hits the ground: until then nothing hides his fall.</summary>
    void OpenPurse() => UIManager.Instance.coins?.Throw(_purse.Gold, _purse.Place, Coins);

    /// <summary>All but those who face somebody who fights on. The heroes can be heard, and so read.</summary>
    void LetKeepersCheer()
    {
        GameController.Instance.Node.GetAll(_units);
        foreach (var unit in _units)
        {
            if (unit is BaseEnemy || unit.isDead || unit.target is { isDead: false, isStun: false })
                continue;

            GameController.Cheer(unit);
            if (unit is BaseHero)
                EffectSpawner.Show(EffectIdConstants.HURRAH, unit.EffectHeadPoint);
        }
    }

    void CalmKeepers()
    {
        GameController.Instance.Node.GetAll(_units);
        foreach (var unit in _units)
        {
            if (unit is not BaseEnemy)
                GameController.Calm(unit);
        }
    }
}
