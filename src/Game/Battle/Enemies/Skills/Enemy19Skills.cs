using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Deadeye: hits charge his bow. The charge is visible on him until he shoots the charged arrow.</summary>
public class Enemy19Skill0() : ClipSkillEnemy<Enemy19SkillData0>(SKILL_PASSIVE1_NAME, sound: 0)
{
    const float ArrowSeconds = 0.5f;

    EffectHandle _charge;
    int _currentStack;
    float _magicDamage;   // calculated at the first use, and then kept

    BaseRangedEnemy Archer => (BaseRangedEnemy)enemy;

    public override void Created() => enemy.OnAttack += HandleOnAttack;

    /// <summary>Counts one hit in advance, so his first charged arrow comes one shot earlier.</summary>
    public override void SetData(SkillData data)
    {
        base.SetData(data);
        _currentStack = 1;
    }

    /// <summary>True if the bow is charged and he has a target at a distance. He can't use it on a unit that blocks him, and keeps the charge.</summary>
    public override bool CheckCondition() => base.CheckCondition() && Archer.rangeTarget != null;

    /// <summary>Makes the skill wait for hits. Time alone never makes it ready.</summary>
    public override void StartCooldown() => SetReady(false);

    public override void PlaySkill()
    {
        base.PlaySkill();
        if (_charge.IsRunning)
            _charge.Effect!.ApplyLiveTime(enemy.myAnimSkeleton!.SecondsTo(StrikeEvent, Clip));
    }

    protected override void Strike()
    {
        if (Archer.rangeTarget is not { isDead: false } victim)
            return;

        if (_magicDamage <= 0)
            _magicDamage = data.damagePercent[Level] * enemy.maxRangedDamage;
        BulletSpawner.Take<BulletEnemy19>(BulletIdConstants.BULLET_SKILL_ENEMY_19, Archer.FirePoint)
            .InitCharged(enemy.GetRandomRangedDamage(), _magicDamage, ArrowSeconds, enemy, victim);
    }

    void HandleOnAttack(CombatEvent hit)
    {
        // His last arrow may hit after his death.
        if (enemy.isDead || hit.AttackType != AttackType.RANGED || ++_currentStack < data.stackTrigger[Level])
            return;

        _currentStack = 0;
        SetReady(true);
        var charge = EffectSpawner.Take<DynamicEffect>(EffectIdConstants.CHARGED_BOW);
        charge.InitOn(enemy);
        _charge = charge.Handle;
    }
}

public class Enemy19SkillData0 : SkillAllLevelData
{
    public readonly CountColumn stackTrigger = new("value");      // hits that charge the bow
    public readonly PercentColumn damagePercent = new("ratio");   // share of his own damage
}
