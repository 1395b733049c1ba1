using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Deadeye: every few hits of his arrows charge his bow. The charge is visible on him.</summary>
public class Enemy19Skill0() : ClipSkillEnemy<Enemy19SkillData0>(SKILL_PASSIVE1_NAME, sound: 0)
{
    const float ArrowSeconds = 0.5f;

    EffectHandle _charge;
    int _currentStack;
    float _magicDamage;   // extra damage of charged arrows, calculated at the first one and then kept

    BaseRangedEnemy Archer => (BaseRangedEnemy)enemy;

    public override void Created() => enemy.OnAttack += HandleOnAttack;

    /// <summary>Counts one hit in advance, so his first charged arrow comes one shot earlier.</summary>
    public override void SetData(SkillData data)
    {
        base.SetData(data);
        _currentStack = 1;
    }

    /// <summary>False while he has no target at a distance. So his bow stays charged while a unit blocks him.</summary>
    public override bool CheckCondition() => base.CheckCondition() && Archer.rangeTarget != null;

    /// <summary>Makes the skill wait until enough of the Deadeye's arrows have hit. Time alone never makes it ready.</summary>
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
    public readonly CountColumn stackTrigger = new("value");      // 3 means that about every third of his arrows is charged
    public readonly PercentColumn damagePercent = new("ratio");   // extra magic damage of a charged arrow, as a share of his highest ranged damage
}
