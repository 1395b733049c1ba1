namespace Lampway;

/// <summary>
/// Ossla. She rides a bear until half of her health is gone. Then she fights on from a distance, wearing its skin. She can cast while walking.
/// </summary>
public class Enemy16Controller : MagicEnemy
{
    public enum PhaseEnemy16 { Phase1 = 1, Phase2 }

    const float ReachInSkin = 0.5f;

    /// <summary>The numbers of these sounds among her skill sounds.</summary>
    const int BearskinSound = 2, BearFallsSound = 3;

    /// <summary>The skin and the clips of her second phase.</summary>
    public string bearskin = "";
    public UnitClips bearskinClips = new();

    string _rider = "";
    UnitClips _riderClips = null!;
    float _riderReach;

    Action Rise => field ??= HandleChangePhase;

    public PhaseEnemy16 currPhase { get; private set; } = PhaseEnemy16.Phase1;

    /// <summary>True while she changes from the first phase to the second. Nobody can aim at her or hurt her until then.</summary>
    public bool isChangePhase { get; private set; }

    public override void Created()
    {
        base.Created();
        _rider = myAnimSkeleton!.skin;
        _riderClips = clips;
        _riderReach = distanceAttack;
    }

    public override void Init()
    {
        isChangePhase = false;
        TakeShape(PhaseEnemy16.Phase1);
        base.Init();
    }

    public override void ShowHealthBar()
    {
        if (!isChangePhase)
            base.ShowHealthBar();
    }

    /// <summary>Starts her second phase. She loses her bear and her opponent, but keeps her effects.</summary>
    public void ChangePhase()
    {
        isChangePhase = true;
        isDead = true;
        isTaunt = false;
        AIState = AI_STATE.NONE;
        rangeTarget = null;
        InvokeProxy.Iinvoke.DropInvoke(this);
        ExpireDamageBonusStuningPercent();
        ReleaseBlocker();
        SetUnitDetectAttack(false);
        healthBarModule?.Hide();

        PlaySkillSound(BearFallsSound);
        SetAnimationCallback(clips.die, loop: false, Rise);
    }

    protected override void Walk(float seconds)
    {
        if (!TryBeginSkill())
            base.Walk(seconds);
    }

    void HandleChangePhase()
    {
        isChangePhase = false;
        isDead = false;
        TakeShape(PhaseEnemy16.Phase2);
        FitAnimationSpeedToEffects();
        PlayIdleAnim();
        PlaySkillSound(BearskinSound);
        EffectSpawner.Take<BaseEffect>(EffectIdConstants.ENEMY_16_CHANGE).Init(Position);   // hides the switch between her two figures
        SetUnitDetectAttack(true);
        SetReverseMove(false);
        ReadyToAttack();
        OnCancelCombat();
    }

    void TakeShape(PhaseEnemy16 phase)
    {
        currPhase = phase;
        disableAtkMelee = phase == PhaseEnemy16.Phase2;
        (myAnimSkeleton!.skin, clips, distanceAttack) = disableAtkMelee ? (bearskin, bearskinClips, ReachInSkin) : (_rider, _riderClips, _riderReach);
    }
}
