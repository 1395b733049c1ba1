namespace Lampway;

/// <summary>Three-Way Fork: every few shots she looses three arrows in a row, each at another enemy if there are so many.</summary>
public class DaenaSkill1 : BaseSkillHero<DaenaSkillData1>
{
    const int Arrows = 3;
    const float SecondsApart = 0.1f;

    int _shots, _loosed;

    Action OnNext => field ??= LooseNext;

    public override bool CheckCondition() =>
        base.CheckCondition() && _shots >= data.stack[Level] - 1 && myHero.attackModule.AttackTypeUnit == AttackType.RANGED;

    public override void PlaySkill()
    {
        base.PlaySkill();
        Perform(AnimationConstants.SKILL_PASSIVE_NAME, SoundType.SKILL1);
        _shots = 0;
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName == AnimationConstants.ATTACK_RANGE_NAME && !myHero.isSilent)
            _shots++;
        else if (eventName == AnimationConstants.SKILL_PASSIVE1_NAME)
        {
            _loosed = 0;
            LooseNext();
        }
    }

    /// <summary>Whoever falls before his arrow has left makes room for the next in sight.</summary>
    void LooseNext()
    {
        if (myHero.isDead)
            return;

        var sight = myHero.attackModule.GetEnemyInSights();
        var enemy = _loosed < sight.Count ? sight[_loosed] : myHero.target;
        if (enemy is { isDead: false })
        {
            ((Daena)myHero).SetAttackRange(enemy, _loosed == 0 ? 0 : myHero.maxRangedDamage * data.attackPercent[Level]);
            myHero.soundModule?.PlaySound(SoundType.ATTACK_RANGE);
        }
        if (++_loosed < Arrows)
            InvokeProxy.Iinvoke.Invoke(this, OnNext, SecondsApart);
    }
}
