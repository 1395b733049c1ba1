namespace Lampway;

/// <summary>Fires four shots, the last with both pistols at once, each through all enemies in line. Each kill shortens the cooldown.</summary>
public class ElduinSkill0 : ActiveSkillHero<ElduinSkillData0>
{
    const int SmallShots = 3;

    /// <summary>The share of the skill's damage that each of the first three pistol shots deals.</summary>
    const float SmallShare = 0.2f;

    /// <summary>The share of the skill's damage that the last shot, with both pistols, deals.</summary>
    const float LastShare = 0.4f;

    const float SecondsToLast = 0.53f;

    public BulletSkillActiveElduin smallShot = null!, lastShot = null!;
    public SkinImpactEffect muzzleFlash = null!;
    public SoundClip? smallSound, lastSound;

    float _damage;
    int _shots;

    public override float region => lastShot.Reach;
    public override float lineLength => BulletSkillActiveElduin.Overshoot * range + region;

    public override float SecondsToBlow => SecondsTo(AnimationConstants.SKILL_ACTIVE_NAME);

    Action OnLast => field ??= ShootLast;
    Action OnKill => field ??= () => ReduceCooldown(data.reduceTime[Level]);

    public override void SetData(int level)
    {
        base.SetData(level);
        if (IsReady)
            _damage = data.damage[Level] + myHero.maxDamage * data.maxAtkPercent[Level];
    }

    public override void PlaySkill(Vector3 position)
    {
        _shots = 0;
        base.PlaySkill(position);
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != AnimationConstants.SKILL_ACTIVE_NAME || _shots == SmallShots)
            return;

        Shoot(smallShot, SmallShare, smallSound);
        if (++_shots < SmallShots)
            return;

        // In a faster battle the last shot comes earlier. If the battle is paused now, the shot is lost.
        var pace = TimeManager.GetTimeScale();
        if (pace > 0)
            InvokeProxy.Iinvoke.Invoke(this, OnLast, SecondsToLast / pace);
    }

    void ShootLast()
    {
        var way = Shoot(lastShot, LastShare, lastSound);
        SkinImpactEffect.Put(muzzleFlash, myHero, myHero.FirePoint, way);
        CameraController.Shake();
    }

    /// <summary>Fires one shot. Returns the direction in which it flies, in degrees.</summary>
    float Shoot(BulletSkillActiveElduin kind, float share, SoundClip? sound)
    {
        var shot = BulletSpawner.Take<BulletSkillActiveElduin>(kind.id);
        shot.Init(_damage * share, SkillPosition, myHero, range, OnKill);
        SoundManager.Play(sound);
        return shot.Angle;
    }
}
