namespace Lampway;

/// <summary>Each ordinary attack makes Daena attack faster, up to a limit, until she dies.</summary>
public class DaenaSkill3 : BaseSkillHero<DaenaSkillData3>
{
    public StackBar gauge = null!;

    /// <summary>The effect that gives Daena the highest speed bonus. The player sees it, unlike the effects that give lower bonuses.</summary>
    public AffectStatEffect fullHaste = null!;

    EffectHandle _haste;
    int _attacks;

    public override void Created()
    {
        base.Created();
        myHero.OnHeroInit += BeginAnew;
        myHero.OnHeroBeginAttack += Quicken;
    }

    public override void SetData(int level)
    {
        base.SetData(level);
        gauge.SetMaxStack(IsReady ? data.stack[Level] : 0);
        BeginAnew();
    }

    /// <summary>Counts Daena's attacks from 0 whenever she enters the battle or revives. The speed bonus has ended by itself then.</summary>
    void BeginAnew() => gauge.SetStack(_attacks = 0);

    void Quicken()
    {
        if (!IsReady || myHero.isSilent)
            return;

        var most = data.stack[Level];
        if (_attacks >= most)
            return;

        gauge.SetStack(++_attacks);
        Hasten(_attacks < most ? AffectStatEffect.Unseen() : EffectSpawner.Take<AffectStatEffect>(fullHaste.id));
        if (_attacks == most)
            myHero.soundModule?.PlaySound(SoundType.SKILL3);
    }

    /// <summary>Gives Daena the speed bonus for all attacks so far, in place of the one that she has.</summary>
    void Hasten(AffectStatEffect haste)
    {
        _haste.End();
        haste.SetAffectData(_attacks * data.increaseAttackSpeedPercent[Level], isPercent: true, shooter: null, myHero, EFFECT_TYPE.DAENA_SKILL,
            StatType.ATTACK_SPEED, isIncrease: true, BaseEffect.UNCONTROL_LIFETIME).Init();
        _haste = haste.Handle;
    }
}
