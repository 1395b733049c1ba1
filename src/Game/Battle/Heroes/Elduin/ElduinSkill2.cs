namespace Lampway;

/// <summary>By chance, Elduin dodges an attack and fires a pistol the way he is facing, but never during his active skill.</summary>
public class ElduinSkill2 : BaseSkillHero<ElduinSkillData2>
{
    public SoundClip? shotSound;

    double _safeUntil;

    /// <summary>True while Elduin dodges and shoots back, unless he is stunned.</summary>
    public bool IsPlaying => !myHero.skillModule.IsPlaySkillFinish && !myHero.isStun && myHero.IsAnimating(Clip);

    /// <summary>True while nothing can hurt Elduin: from a dodge on, for the whole length of its clip, even if that is interrupted.</summary>
    public bool IsSafe => World.Clock.Now < _safeUntil;

    string Clip => myHero.GetAnimationName(AnimationType.SKILL2);

    /// <summary>Tries to dodge a hit. Returns true if it has missed Elduin.</summary>
    public bool TryDodge(CombatEvent hit)
    {
        if (hit is not { Damage: > 0, Attacker: not null } || !CheckCondition())
            return false;

        PlaySkill();
        return true;
    }

    public override bool CheckCondition() => base.CheckCondition()
        && myHero is { isDead: false, target: not null, canAttack: true, skillModule: { skillActiveReady: false, IsSkillActivePlaying: false } }
        && RandomUtils.GetBool(data.ratio[Level]);

    public override void PlaySkill()
    {
        base.PlaySkill();
        Perform(AnimationType.SKILL2, SoundType.SKILL2);
        _safeUntil = World.Clock.Now + myHero.animationModule.SecondsFor(Clip);
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != AnimationConstants.SKILL_PASSIVE2_NAME)
            return;

        BulletSpawner.Take<BulletSkill2Elduin>(BulletIdConstants.HERO_7_SKILL_2)
            .Init(data.damage[Level], data.armorPercent[Level], myHero.Position + ElduinShot.Ahead(myHero), myHero);
        SoundManager.Play(shotSound);
    }
}
