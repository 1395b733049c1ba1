namespace Lampway;

/// <summary>
/// Gives the map the light, weather and music of the boss who is on it; of several, the last one counts. See <see cref="BossStay"/>.
/// When he dies, the map becomes normal again, and the player's units cheer.
/// </summary>
public class BossStage : Component
{
    /// <summary>How long the map's light takes to change when a boss comes, and when he dies.</summary>
    const float DuskSeconds = 2, DawnSeconds = .5f;

    /// <summary>How many real seconds the music pauses after a boss's death, so that the last chord can end.</summary>
    const float SecondsToMusic = 2.7f;

    // In game time, from the boss's death on. Units cheer a little later, because his opponents must first have ended their fight.
    const float SecondsToPurse = .3f, SecondsToCheer = .5f, CheerSeconds = 2.2f;

    const int Coins = 18;

    /// <summary>How far a boss's face reaches from the top of his head, to each side and down. His health bar is as far above it.</summary>
    static readonly Vector3 Chin = new(.5f, .7f, 0);

    /// <summary>The sound of a boss's death, which follows his tune.</summary>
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

    /// <summary>Listens to the end of the battle only from here on, when the listeners of a restarted battle are gone.</summary>
    public override void Started() => EventManager.FinishGame += HandleOnFinishGame;

    /// <summary>Removes the listeners that outlast a battle. The other events lose theirs by themselves.</summary>
    public override void Destroyed()
    {
        EventManager.UnitKillAnEnemy -= HandleOnUnitKillAnEnemy;
        EventManager.FinishGame -= HandleOnFinishGame;
    }

    /// <summary>True if a boss's face, or the health bar above it, is in that part of the screen.</summary>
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

    /// <summary>Loads the bosses' files in advance, so that the game doesn't stutter when one of them comes.</summary>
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

    /// <summary>Changes the map's light to that of the current boss, or back to normal.</summary>
    void ShowHour(float seconds)
    {
        var land = _land ??= MapController.Instance.Node.Add<Daylight>();
        var (from, to) = (land.color, Host?.light ?? Color.White);
        World.Tweens.Stop(land);
        World.Tweens.Run(land, seconds, share => land.color = Color.Mix(from, to, share));
    }

    /// <summary>Throws the boss's gold out as coins. This happens when he hits the ground, because earlier the coins would hide his fall.</summary>
    void OpenPurse() => UIManager.Instance.coins?.Throw(_purse.Gold, _purse.Place, Coins);

    /// <summary>Makes the player's units cheer, except those whose opponent still fights. Heroes also show a shout above their heads.</summary>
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
