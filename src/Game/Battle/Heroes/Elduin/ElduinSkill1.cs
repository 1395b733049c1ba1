namespace Lampway;

/// <summary>Each attack makes Elduin attack a little faster, up to a limit, until he pauses.</summary>
public class ElduinSkill1 : BaseSkillHero<ElduinSkillData1>
{
    /// <summary>The bonus to Elduin's attack speed, as a share, from which on further attacks only make it last longer.</summary>
    const float Most = ElduinSkillData1.MostPercent / 100f;

    EffectHandle _haste;
    float _share;

    public override void Created()
    {
        base.Created();
        myHero.OnAttack += _ => WarmUp();
    }

    void WarmUp()
    {
        if (!CheckCondition())
            return;

        if (!_haste.IsRunning)
        {
            _share = 0;
            myHero.soundModule?.PlaySound(SoundType.SKILL1);
        }
        if (_share < Most)
            _share += data.aspPercent[Level];

        var haste = EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.ELDUIN_HASTE);
        haste.SetAffectData(_share, isPercent: true, myHero, myHero, EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_SPEED, isIncrease: true, data.timeExpire[Level]).Init();
        _haste = haste.Handle;
    }
}
