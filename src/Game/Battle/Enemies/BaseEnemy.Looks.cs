namespace Lampway;

// What is seen and heard of it.
public partial class BaseEnemy
{
    // Sines of 58° and 46°. It turns up or down the map on a way steeper than the one and back on a way flatter than the other,
    // so that it doesn't flicker on a road that runs between them.
    const float Steep = 0.85f, Flat = 0.72f;

    /// <summary>A way that leans less than this to one side doesn't turn it round.</summary>
    const float Upright = 0.2f;

    /// <summary>With several melee clips, the attack sounds go with them in order.</summary>
    [Authored] public EnemySounds AttackSound = new(), TakeDamageSound = new(), DieSound = new(), SkillSound = new(), SpawnSound = new();

    string _runClip = "";
    int _blow;

    bool IsRunning => myAnimSkeleton?.Now()?.Clip == _runClip;

    /// <summary>Turns to whom it fights.</summary>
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

        // Not from its first pose: those who set out together would keep step.
        if (myAnimSkeleton?.Now() is { } run)
        {
            run.Speed = MoveAnimationSpeed * (1 + MoveSpeedIncrease);
            run.Time = World.Looks.NextSingle() * run.Length;
        }
    }
}
