namespace Lampway;

// The enemy's looks and sounds.
public partial class BaseEnemy
{
    /// <summary>The sine of 58°. On ways steeper than that, the enemy is drawn running up or down.</summary>
    const float Steep = 0.85f;

    /// <summary>The sine of 46°. An enemy drawn running up or down (see <see cref="Steep"/>) stays so until its way is flatter than this.</summary>
    const float Flat = 0.72f;

    /// <summary>How far a way must lean to the left or right before the figure turns to that side: 0.2 is 12° from straight up or down.</summary>
    const float Upright = 0.2f;

    /// <summary>The sounds of melee hits: one for each melee clip, or one for all. With a single melee clip, a random one plays.</summary>
    [Authored] public EnemySounds AttackSound = new();
    [Authored] public EnemySounds TakeDamageSound = new(), DieSound = new(), SkillSound = new(), SpawnSound = new();

    string _runClip = "";
    int _blow;

    bool IsRunning => myAnimSkeleton?.Now()?.Clip == _runClip;

    /// <summary>Turns to the opponent.</summary>
    public virtual void UpdateDirection() => Face(Opponent);

    public virtual void PlayBeginAttackSound() { }
    public virtual void PlayAttackSound() => Play(AttackSound, clips.melee.Count > 1 ? _blow : -1);
    public virtual void PlaySkillSound(int index) => Play(SkillSound, index);
    public virtual void PlayDieSound() => Play(DieSound);
    public virtual void PlayTakeDamageSound() => Play(TakeDamageSound);
    public virtual void PlaySpawnSound() => Play(SpawnSound);

    protected static void Play(EnemySounds sounds, int index = -1)
    {
        if (sounds.GetClip(index) is { } clip)
            SoundManager.Play(clip);
    }

    protected override void HandleOnAttack(CombatEvent hit)
    {
        base.HandleOnAttack(hit);
        if (hit.AttackType == AttackType.MELEE)
            PlayAttackSound();
    }

    protected override void Flinch()
    {
        base.Flinch();
        if (!isDead)
            PlayTakeDamageSound();
    }

    protected void Face(BaseUnit? unit)
    {
        if (unit == null || unit.Position.AsVector2() - Place is var way && way == Vector2.Zero)
            return;

        _direction = Vector2.Normalize(way);
        Flip(unit.Position.X);
    }

    protected virtual void PlayRun()
    {
        if (Math.Abs(_direction.X) > Upright)
            SetFlip(_direction.X > 0);

        var isSteep = Math.Abs(_direction.Y) > (IsRunning && _runClip != clips.run ? Flat : Steep);
        _runClip = !isSteep ? clips.run : _direction.Y > 0 ? clips.runUp : clips.runDown;
        if (IsRunning)
            return;

        SetAnimation(_runClip, loop: true);

        // Starts at a random pose. Otherwise enemies that set out together would run in step.
        if (myAnimSkeleton?.Now() is { } run)
        {
            run.Speed = MoveAnimationSpeed * (1 + MoveSpeedIncrease);
            run.Time = World.Looks.NextSingle() * run.Length;
        }
    }
}
