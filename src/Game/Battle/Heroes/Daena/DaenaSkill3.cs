namespace Lampway;

/// <summary>Each attack quickens her, up to a limit, until she falls.</summary>
public class DaenaSkill3 : BaseSkillHero<DaenaSkillData3>
{
    public StackBar gauge = null!;

    /// <summary>Her haste once it can't grow any more, with its look.</summary>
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

    /// <summary>Her haste itself has ended with her fall.</summary>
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

    /// <summary>For all her attacks together, in place of what she had.</summary>
    void Hasten(AffectStatEffect haste)
    {
        _haste.End();
        haste.SetAffectData(_attacks * data.increaseAttackSpeedPercent[Level], isPercent: true, shooter: null, myHero, EFFECT_TYPE.DAENA_SKILL,
            StatType.ATTACK_SPEED, isIncrease: true, BaseEffect.UNCONTROL_LIFETIME).Init();
        _haste = haste.Handle;
    }
}
