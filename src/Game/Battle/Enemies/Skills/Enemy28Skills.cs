using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Twinblade: his hits make him attack faster and faster, until he hasn't hit for a while.</summary>
public class Enemy28Skill0 : ReactiveSkillEnemy<Enemy28SkillData0>
{
    float _valueIncrease;

    Action Calm => field ??= ResetValueIncrease;

    public override void Created() => enemy.OnAttack += EventIncreaseAttackSpeed;

    public override void SetData(SkillData data)
    {
        base.SetData(data);
        ResetValueIncrease();
    }

    public override float GetDurationSkill() => enemy.GetAnimationLength(ATTACK_MELEE1_NAME);

    void EventIncreaseAttackSpeed(CombatEvent hit)
    {
        if (_valueIncrease == 0)
            enemy.PlaySkillSound(0);

        var seconds = data.durationBuff[Level];
        _valueIncrease = Math.Min(_valueIncrease + data.increaseAttackSpeedOneTime[Level], data.maxIncreaseAttackSpeed[Level]);
        FrenzyEffect.Put(enemy, _valueIncrease, seconds);
        InvokeProxy.Iinvoke.Invoke(this, Calm, seconds);
    }

    void ResetValueIncrease() => _valueIncrease = 0;
}

public class Enemy28SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn increaseAttackSpeedOneTime = new("ratio");
    public readonly PercentColumn maxIncreaseAttackSpeed = new("ratio1");
    public readonly NumberColumn durationBuff = new("time");   // seconds that a Twinblade attacks faster after his last hit
}
