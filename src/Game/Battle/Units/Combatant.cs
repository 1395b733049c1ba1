using System.Diagnostics.CodeAnalysis;
using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>An enemy or a soldier: a unit that appears, fights, falls and fades away.</summary>
public abstract class Combatant : BaseUnit, IUpdatable
{
    const float FadeInSeconds = 0.3f, FadeOutSeconds = 0.25f;

    /// <summary>Added to a dead unit's depth, so that units who stand close behind it are drawn over it.</summary>
    static readonly Vector3 Underfoot = new(0, 0, 0.05f);

    public HealthBarModule? healthBarModule;

    /// <summary>False while the unit recovers from an attack or a skill, and usually while a taunt pulls it.</summary>
    public bool readyToAttack;

    float _secondsToVanish, _opacity = 1;

    protected float SecondsToRecover { get; private set; }

    /// <summary>How fast the unit recovers from an attack: 1 is normal, 0.5 takes twice as long.</summary>
    protected virtual float RecoveryPace => 1;

    public override void Activated()
    {
        UpdateManager.Instance.Register(this);
        ElbowRoom.Instance.Join(this);
    }

    public override void Init()
    {
        base.Init();
        target = null;
        isRooting = false;
        isTaunt = false;
        _secondsToVanish = 0;
        ReadyToAttack();
        SetAnimationSpeed(1);
        SetUnitDetectAttack(true);
        ShowHealthBar();
        SetOpacity(1);
    }

    /// <summary>Lets time pass for the unit: it recovers and fades. Subclasses override this to act first.</summary>
    public virtual void UpdateManually()
    {
        if (!readyToAttack && SecondsToRecover > 0 && (SecondsToRecover -= World.Clock.Delta * RecoveryPace) <= 0)
            ReadyToAttack();

        if (_secondsToVanish > 0)
            FadeOut();
        else if (_opacity < 1)
            SetOpacity(_opacity + World.Clock.Delta / FadeInSeconds);
    }

    public override void Deactivated()
    {
        base.Deactivated();
        UpdateManager.Instance.Unregister(this);
        ElbowRoom.Instance.Leave(this);
    }

    public virtual void ReadyToAttack()
    {
        readyToAttack = true;
        SecondsToRecover = 0;
    }

    /// <summary>Returns the seconds from the start of an attack with this clip to the next attack, at a <see cref="RecoveryPace"/> of 1.</summary>
    public virtual float GetAttackSpeed(string animationName) => Math.Max(attackSpeed, GetAnimationLength(animationName));

    public override void TakeDamage(CombatEvent hit)
    {
        var before = health;
        base.TakeDamage(hit);
        if (health < before && hit.AttackType != AttackType.DAMAGE_OVER_TIME)
            Flinch();
        ShowHealthBar();
    }

    public virtual void ShowHealthBar()
    {
        var shown = isDead ? 0 : health;
        healthBarModule?.StandOut(IsBoss || (!UIManager.IsNull && UIManager.Instance.currentUnit == this));
        if (IsBoss)
            healthBarModule?.SetBossHp(shown, maxHealth);
        else
            healthBarModule?.SetMinionHp(shown, maxHealth);
    }

    public override void PlayIdleAnim() => KeepPlaying(isStun ? clips.stun : clips.idle);

    /// <summary>Turns the unit's figure to a position, but not its health bar. Does nothing if the position is straight above or below.</summary>
    public override void Flip(float positionX)
    {
        if (positionX != Position.X)
            SetFlip(positionX > Position.X);
    }

    protected static bool IsPresent([NotNullWhen(true)] BaseUnit? unit) => unit is { IsActive: true, IsDead: false };

    protected void PlayAttack(string clip) => PlayAttack(clip, GetAttackSpeed(clip));

    /// <summary>Begins an attack clip and the unit's recovery, which takes that many seconds at a <see cref="RecoveryPace"/> of 1.</summary>
    protected void PlayAttack(string clip, float secondsToNext)
    {
        RecoverIn(secondsToNext);
        PlayOnce(clip);
    }

    protected void RecoverIn(float seconds)
    {
        readyToAttack = false;
        SecondsToRecover = Math.Max(seconds, float.Epsilon);
    }

    protected void KeepPlaying(string clip)
    {
        if (!IsAnimating(clip))
            SetAnimation(clip, loop: true);
    }

    protected virtual void Flinch() => myAnimSkeleton?.Flash();

    /// <summary>Takes the unit out of the fight. It is still visible for that many seconds, and then leaves the field.</summary>
    protected virtual void Retire(float seconds)
    {
        isDead = true;
        _secondsToVanish = seconds;
        if (health <= 0)
            Node.Position += Underfoot;
        SetUnitDetectAttack(false);
        SetAnimationSpeed(1);
        healthBarModule?.Hide();
    }

    /// <summary>Called when the unit has faded away.</summary>
    protected abstract void Vanished();

    protected override IEnumerable<string> Mistakes() =>
    [
        .. base.Mistakes(),
        .. MistakesIn([clips.idle, clips.stun, clips.die, clips.run, clips.runUp, clips.runDown]),
        .. MistakesIn(clips.melee, ATTACK_MELEE_NAME),
    ];

    /// <summary>Sets the unit's opacity. If it is below 1, the unit fades in from there, unless it is already fading out.</summary>
    protected void SetOpacity(float opacity)
    {
        _opacity = Math.Clamp(opacity, 0, 1);
        myAnimSkeleton?.color = Light with { A = _opacity };
    }

    void FadeOut()
    {
        _secondsToVanish -= World.Clock.Delta;
        SetOpacity(_secondsToVanish / FadeOutSeconds);
        if (_secondsToVanish <= 0)
            Vanished();
    }
}
