namespace Lampway;

/// <summary>
/// Gives the map the light, weather and music of a boss until he is gone or the battle ends: see <see cref="BossStay"/>. Of several bosses, the
/// last to come decides the light and the music. When a boss dies, the player's units may cheer.
/// </summary>
public class BossStage : Component
{
    /// <summary>How many seconds the map's light takes to change: `DawnSeconds` when a boss dies, otherwise `DuskSeconds`.</summary>
    const float DuskSeconds = 2, DawnSeconds = .5f;

    /// <summary>How many real seconds the music pauses after a boss's death, so that the tune of triumph can end.</summary>
    const float SecondsToMusic = 2.7f;

    /// <summary>Seconds from a boss's death until a heap of coins flies out.</summary>
    const float SecondsToPurse = .3f;

    /// <summary>Seconds from a boss's death until the player's units begin to cheer.</summary>
    const float SecondsToCheer = .5f;

    /// <summary>How many seconds the player's units cheer after a boss's death, if the battle goes on.</summary>
    const float CheerSeconds = 2.2f;

    const int Coins = 18;

    /// <summary>Half the size of the area round the top of a boss's head that holds his face and health bar, in world units.</summary>
    static readonly Vector3 Chin = new(.5f, .7f, 0);

    /// <summary>A short tune of triumph for a boss's death. It is played when his own music has broken off.</summary>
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

    public override void Started() => EventManager.FinishGame += HandleOnFinishGame;

    /// <summary>Unsubscribes from the events that keep their listeners after a battle. The others lose them anyway.</summary>
    public override void Destroyed()
    {
        EventManager.UnitKillAnEnemy -= HandleOnUnitKillAnEnemy;
        EventManager.FinishGame -= HandleOnFinishGame;
    }

    /// <summary>True if any part of a boss's face, or of the health bar above it, is in that area of the screen (in screen units).</summary>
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

    /// <summary>Builds in advance what appears with the bosses in the level's waves, such as their light. Otherwise the game would stutter when one comes.</summary>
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

    /// <summary>Ends the stay of all bosses. After a victory, the player's units continue to cheer; after a defeat, they stop.</summary>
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

    /// <summary>Changes the map's light to that of the current boss, or back to normal, within that many seconds.</summary>
    void ShowHour(float seconds)
    {
        var land = _land ??= MapController.Instance.Node.Add<Daylight>();
        var (from, to) = (land.color, Host?.light ?? Color.White);
        World.Tweens.Stop(land);
        World.Tweens.Run(land, seconds, share => land.color = Color.Mix(from, to, share));
    }

    /// <summary>Lets a heap of coins fly out where the boss has died. It only shows his gold, and adds none.</summary>
    void OpenPurse() => UIManager.Instance.coins?.Throw(_purse.Gold, _purse.Place, Coins);

    /// <summary>Makes the player's units cheer, unless their target is alive and not stunned. Heroes also show a shout above their heads.</summary>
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
