namespace Lampway;

/// <summary>
/// Ossla, a boss. She rides a bear until she is badly hurt. Then she wears its skin, and throws magic even at the unit that blocks her.
/// She also uses skills on her way, for which she stops.
/// </summary>
public class Enemy16Controller : MagicEnemy
{
    public enum PhaseEnemy16 { Phase1 = 1, Phase2 }

    const float ReachInSkin = 0.5f;

    /// <summary>The number of the skill sound that plays when she puts on the bearskin, from 0.</summary>
    const int BearskinSound = 2;

    /// <summary>The number of the skill sound that plays when the bear that she rides dies, from 0.</summary>
    const int BearFallsSound = 3;

    /// <summary>The skin of her figure in the second phase.</summary>
    public string bearskin = "";

    /// <summary>The clips of her second phase.</summary>
    public UnitClips bearskinClips = new();

    string _rider = "";
    UnitClips _riderClips = null!;
    float _riderReach;

    Action Rise => field ??= HandleChangePhase;

    public PhaseEnemy16 currPhase { get; private set; } = PhaseEnemy16.Phase1;

    /// <summary>True while she changes from the first phase to the second. Meanwhile, nobody can aim at her or hurt her.</summary>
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

    /// <summary>Begins the change to her second phase: the bear that she rides dies, and the fight with her opponent ends.</summary>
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
