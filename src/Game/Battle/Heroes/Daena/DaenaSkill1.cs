namespace Lampway;

/// <summary>Three-Way Fork: every few shots, Daena shoots three arrows in a row, if possible at several enemies.</summary>
public class DaenaSkill1 : BaseSkillHero<DaenaSkillData1>
{
    const int Arrows = 3;
    const float SecondsApart = 0.1f;

    /// <summary>The target of each arrow.</summary>
    readonly List<UnitRef> _victims = [];

    int _shots, _loosed;

    Action OnNext => field ??= LooseNext;

    public override bool CheckCondition() =>
        base.CheckCondition() && _shots >= data.stack[Level] - 1 && myHero.attackModule.AttackTypeUnit == AttackType.RANGED;

    public override void PlaySkill()
    {
        base.PlaySkill();
        PerformInPassing(AnimationConstants.SKILL_PASSIVE_NAME, SoundType.SKILL1);
        _shots = 0;
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName == AnimationConstants.ATTACK_RANGE_NAME && !myHero.isSilent)
        {
            _shots++;
        }
        else if (eventName == AnimationConstants.SKILL_PASSIVE1_NAME)
        {
            ChooseVictims();
            LooseNext();
        }
    }

    /// <summary>Chooses an enemy within Daena's range for each arrow. If there are too few, the other arrows are for her opponent.</summary>
    void ChooseVictims()
    {
        _loosed = 0;
        _victims.Clear();
        var sight = myHero.attackModule.GetEnemyInSights();
        for (var arrow = 0; arrow < Arrows; arrow++)
        {
            if ((arrow < sight.Count ? sight[arrow] : myHero.target) is { isDead: false } enemy)
                _victims.Add(new(enemy));
        }
    }

    /// <summary>Shoots the next arrow, even at an enemy that has just died, unless its body has already disappeared.</summary>
    void LooseNext()
    {
        if (_loosed == _victims.Count)
            return;

        if (_victims[_loosed].Unit is { } enemy)
        {
            ((Daena)myHero).SetAttackRange(enemy, _loosed == 0 ? 0 : myHero.maxRangedDamage * data.attackPercent[Level]);
            myHero.soundModule?.PlaySound(SoundType.ATTACK_RANGE);
        }
        _loosed++;
        InvokeProxy.Iinvoke.Invoke(this, OnNext, SecondsApart);
    }
}
