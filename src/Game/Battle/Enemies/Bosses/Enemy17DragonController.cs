namespace Lampway;

/// <summary>
/// Embral, a dragon who sits on her rock and only uses her two skills. When beaten, she lies dazed, then continues with full health.
/// When the last wave starts, she lies down and fights no more, and her Steward comes.
/// </summary>
public class Enemy17DragonController : BaseFlyEnemy
{
    /// <summary>Seconds from the last wave's start until the Steward comes. If the player skips the scene before that, he comes at once.</summary>
    public const float StewardSeconds = 12;

    const string CrazyName = "crazy", DieLoopName = "die_loop", StunStartName = "stun_start", StunLoopName = "stun_loop", StunToIdleName = "stun_to_idle";
    const string EventSoundRoar = "sfx_roar";

    /// <summary>How many times she flares up in anger while she lies dazed. This hurts nobody.</summary>
    const int Fits = 2;
    const float FitSeconds = 3.5f;

    /// <summary>How many seconds her health bar takes to fill while she lies dazed. Shortly after that, she gets up.</summary>
    const float HealSeconds = 6.5f;

    const int Steward = 17, StewardsGate = 3;

    /// <summary>Where the Steward appears: the boss who comes after the dragon has given up.</summary>
    public Node posSpawnBoss = null!;

    /// <summary>Stars round her head, shown while she lies dazed.</summary>
    public Node stars = null!;

    public SoundClip? soundGetHit, soundRoar;

    IEnumerable<Wait> _daze = null!;
    Routine _dazed;
    bool _hasSentSteward;

    Action SendSteward => field ??= HandleTriggerSpawnBoss;
    Action<Component, object?> OnSkip => field ??= (_, _) => HandleSkipChangePhase();

    /// <summary>The current position of her mouth, where her fire starts.</summary>
    public Vector3 FirePoint => myAnimSkeleton!.PlaceOf("muzzle");

    /// <summary>Always true, because she also casts if nobody is there.</summary>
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

    /// <summary>Gives her her stats and prepares her for the battle. She waits for the first wave, unless that has already started.</summary>
    public override void SetData(BaseUnitData? data)
    {
        base.SetData(data);
        InitBoss();
    }

    public override void UpdateManually()
    {
        // A hit that raised no event has beaten her.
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

    /// <summary>Lets her use her skills. Each starts with its cooldown, so none comes at once.</summary>
    public void SetReadyAttack()
    {
        AIState = AI_STATE.ATTACK;
        canAttack = true;
        foreach (var skill in skills)
            skill.StartCooldown();
        ReadyToAttack();
        SetUnitDetectAttack(true);
    }

    /// <summary>Sends the Steward, unless he has already been sent or the battle is over.</summary>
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

    /// <summary>Lets her lie dazed instead of dying. There is no reward for it.</summary>
    protected override void HandleOnGetKilled(CombatEvent hit) => LieDazed();

    /// <summary>Does nothing, because she has only skills.</summary>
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

    /// <summary>Refuses each new effect that would stun or taunt her.</summary>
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

    /// <summary>Ends Embral's fight for good. Nothing can reach her any more, and the battle can be won without her.</summary>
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

    /// <summary>Takes the dragon Embral out of the fight, and makes her invulnerable. Her fire doesn't advance any farther on the road.</summary>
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
