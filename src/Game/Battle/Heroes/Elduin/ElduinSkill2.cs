namespace Lampway;

/// <summary>By chance he sways out of a blow's way, and shoots back, straight ahead. He never does so while he casts.</summary>
public class ElduinSkill2 : BaseSkillHero<ElduinSkillData2>
{
    public SoundClip? shotSound;

    double _safeUntil;

    /// <summary>Whatever cuts the clip short, or holds him in it, ends it too.</summary>
    public bool IsPlaying => !myHero.skillModule.IsPlaySkillFinish && !myHero.isStun && myHero.IsAnimating(Clip);

    /// <summary>Nothing touches him for as long as his answer takes, even if he doesn't come to give it.</summary>
    public bool IsSafe => World.Clock.Now < _safeUntil;

    string Clip => myHero.GetAnimationName(AnimationType.SKILL2);

    /// <summary>Whether that hit has missed him.</summary>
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
