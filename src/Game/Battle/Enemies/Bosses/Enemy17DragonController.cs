namespace Lampway;

/// <summary>
/// Embral, who sits on her rock and fights with her two skills alone. Nobody slays her: beaten she lies dazed, and rises in full health.
/// With the last wave she lies down for good, and sends her Steward.
/// </summary>
public class Enemy17DragonController : BaseFlyEnemy
{
    /// <summary>So long after the last wave has begun the Steward comes, unless he is called for.</summary>
    public const float StewardSeconds = 12;

    const string CrazyName = "crazy", DieLoopName = "die_loop", StunStartName = "stun_start", StunLoopName = "stun_loop", StunToIdleName = "stun_to_idle";
    const string EventSoundRoar = "sfx_roar";

    /// <summary>She lies dazed for so many fits of temper, and her bar fills up a little sooner.</summary>
    const int Fits = 2;
    const float FitSeconds = 3.5f, HealSeconds = 6.5f;

    const int Steward = 17, StewardsGate = 3;

    /// <summary>Where the Steward sets out.</summary>
    public Node posSpawnBoss = null!;

    /// <summary>Seen while she lies dazed.</summary>
    public Node stars = null!;

    public SoundClip? soundGetHit, soundRoar;

    IEnumerable<Wait> _daze = null!;
    Routine _dazed;
    bool _hasSentSteward;

    Action SendSteward => field ??= HandleTriggerSpawnBoss;
    Action<Component, object?> OnSkip => field ??= (_, _) => HandleSkipChangePhase();

    /// <summary>Where her fire leaves her mouth at this moment.</summary>
    public Vector3 FirePoint => myAnimSkeleton!.PlaceOf("muzzle");

    /// <summary>She casts at whoever is there, and at nobody too.</summary>
    protected override bool HasOpponent => true;

    public override void Created()
    {
        base.Created();
        _daze = Daze();
        SubscribeAnimationEvent(() => SoundManager.Play(soundRoar), EventSoundRoar);
        OnNewEffectAdded += HandleDragonOnNewEffectAdded;
        EventManager.NewWaveStarted += HandleTriggerChangePhase;
    }

    public override void Activated()
    {
        base.Activated();
        EventDispatcher.Instance.RegisterListener(EventID.SkipChangePhase20, OnSkip);
    }

    /// <summary>She takes her seat, and waits for the first wave unless that has begun.</summary>
    public override void SetData(BaseUnitData? data)
    {
        base.SetData(data);
        InitBoss();
    }

    public override void UpdateManually()
    {
        // A blow that told nobody has beaten her.
        if (IsDead && AIState == AI_STATE.ATTACK)
            LieDazed();
        base.UpdateManually();
    }

    public override void Deactivated()
    {
        base.Deactivated();
        EventDispatcher.StopListening(EventID.SkipChangePhase20, OnSkip);
    }

    public override void Destroyed()
    {
        base.Destroyed();
        EventManager.NewWaveStarted -= HandleTriggerChangePhase;
    }

    /// <summary>Every skill begins with its cooldown, so none strikes at once.</summary>
    public void SetReadyAttack()
    {
        AIState = AI_STATE.ATTACK;
        canAttack = true;
        foreach (var skill in skills)
            skill.StartCooldown();
        ReadyToAttack();
        SetUnitDetectAttack(true);
    }

    /// <summary>Once.</summary>
    public void HandleTriggerSpawnBoss()
    {
        if (_hasSentSteward || GameController.isEndGame || EnemySpawner.Instance.GetEnemy(Steward) is not { } steward)
            return;

        var lane = MapController.Instance.GetWayPoint(StewardsGate, (int)WayPoint.LANE.RIGHT);
        var place = posSpawnBoss.WorldPosition;
        steward.Init(new WayPoint([MapController.OnMap(place.AsVector2()), .. lane.CalculateRemainPathWayPoints(place)]) { myLane = lane.myLane });
        steward.gate = StewardsGate;
        EventManager.OnNewEnemySpawned(steward);
        _hasSentSteward = true;
    }

    /// <summary>This is no death: it pays nothing, and nobody hears of it.</summary>
    protected override void HandleOnGetKilled(CombatEvent hit) => LieDazed();

    /// <summary>She has nothing but her skills.</summary>
    protected override void BeginAttack() { }

    void InitBoss()
    {
        Init();
        SetUnitDetectAttack(false);
        SetFlip(false);
        PlayIdleAnim();
        if (GameData.Instance.CurrentWave > 0)
            SetReadyAttack();
    }

    void HandleTriggerChangePhase(int wave)
    {
        if (wave == 0)
        {
            Log.Info("Start attack");
            SetReadyAttack();
        }
        else if (wave + 1 == GameData.Instance.enemyWaves.Count)
        {
            Log.Info("Change Phase");
            ChangePhase();
        }
    }

    void HandleSkipChangePhase()
    {
        InvokeProxy.Iinvoke.CancelInvoke(this, SendSteward);
        HandleTriggerSpawnBoss();
    }

    /// <summary>Neither a stun nor a taunt moves her.</summary>
    void HandleDragonOnNewEffectAdded(DynamicEffect effect) => effect.isAcceptable &= !effect.IsEffectHardControl() && effect.myType != EFFECT_TYPE.TAUNT;

    void LieDazed()
    {
        LeaveOff();
        PlayDieSound();
        _dazed = Run(_daze);
    }

    IEnumerable<Wait> Daze()
    {
        SetAnimation(StunStartName, loop: false, StunLoopName, loopAnimEnd: true);
        yield return Wait.Seconds(GetAnimationLength(StunStartName));

        stars.Active = true;
        healthBarModule?.ShowHpRegen(HealSeconds, maxHealth);
        for (var fit = 0; fit < Fits; fit++)
        {
            SoundManager.Play(soundGetHit);
            SetAnimation(CrazyName, loop: false, StunLoopName, loopAnimEnd: true);
            yield return Wait.Seconds(FitSeconds);
        }
        Revive();
    }

    void Revive()
    {
        stars.Active = false;
        Init();
        PlaySpawnSound();
        SetAnimation(StunToIdleName, loop: false, clips.idle, loopAnimEnd: true);
        SetReadyAttack();
    }

    /// <summary>From now on nothing reaches her, and no victory waits for her.</summary>
    void ChangePhase()
    {
        var lies = AIState == AI_STATE.DIE;
        _dazed.Stop();
        LeaveOff();
        RemoveAllEffect();
        SetAnimation(lies ? DieLoopName : StunStartName, loop: lies, lies ? null : DieLoopName, loopAnimEnd: true);
        GameController.Instance.waveController.CountOut(id);
        this.PostEvent(EventID.SpawnCutSceneChangePhase20);
        InvokeProxy.Iinvoke.Invoke(this, SendSteward, StewardSeconds);
    }

    /// <summary>She does nothing more, nobody can hurt her, and what she was about to do doesn't come.</summary>
    void LeaveOff()
    {
        isDead = true;
        AIState = AI_STATE.DIE;
        SetUnitDetectAttack(false);
        SetAnimationSpeed(1);
        stars.Active = false;
        healthBarModule?.Hide();
        (skills[0] as Enemy17DragonSkill0)?.ResetAttack();
    }
}
