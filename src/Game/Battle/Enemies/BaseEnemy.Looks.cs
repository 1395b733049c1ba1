namespace Lampway;

// The enemy's looks and sounds.
public partial class BaseEnemy
{
    // The sines of 58° and 46°. On ways steeper than the first, the enemy runs up or down the map; on ways flatter than the second, sideways again.
    // The gap between them prevents flickering.
    const float Steep = 0.85f, Flat = 0.72f;

    /// <summary>On a way that leans less than this to the left or right, the enemy doesn't turn round.</summary>
    const float Upright = 0.2f;

    /// <summary>If there are several melee clips, AttackSound has a sound for each, in the same order.</summary>
    [Authored] public EnemySounds AttackSound = new(), TakeDamageSound = new(), DieSound = new(), SkillSound = new(), SpawnSound = new();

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
