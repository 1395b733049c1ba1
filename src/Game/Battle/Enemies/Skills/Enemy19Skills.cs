using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Deadeye: hits charge his bow. It is seen on him until the charged arrow leaves.</summary>
public class Enemy19Skill0() : ClipSkillEnemy<Enemy19SkillData0>(SKILL_PASSIVE1_NAME, sound: 0)
{
    const float ArrowSeconds = 0.5f;

    EffectHandle _charge;
    int _currentStack;
    float _magicDamage;   // stays what it was with his first

    BaseRangedEnemy Archer => (BaseRangedEnemy)enemy;

    public override void Created() => enemy.OnAttack += HandleOnAttack;

    /// <summary>His first charged arrow comes one shot sooner.</summary>
    public override void SetData(SkillData data)
    {
        base.SetData(data);
        _currentStack = 1;
    }

    /// <summary>He can't bend his bow at who holds him, and keeps the charge.</summary>
    public override bool CheckCondition() => base.CheckCondition() && Archer.rangeTarget != null;

    /// <summary>No time makes it ready, only hits.</summary>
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
        // His last arrow may land when he has fallen.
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
    public readonly CountColumn stackTrigger = new("value");      // shots
    public readonly PercentColumn damagePercent = new("ratio");   // of his own
}
