using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Hex Weaver: a burst from the ground where her target stood as she began. On the harder difficulties its threads also slow.</summary>
public class Enemy21Skill0() : ClipSkillEnemy<Enemy21SkillData0>(SKILL_NAME, sound: 0)
{
    const float Radius = 0.6f, SecondsToBurst = 0.5f;

    Vector3 _place;
    float _damage;   // stays what it was at her first

    public override void PlaySkill()
    {
        base.PlaySkill();
        _place = (enemy.Opponent ?? enemy).Position;
        Warn(_place, Radius, BulletSkill0Enemy21.HarmlessShare * SecondsToBurst);
    }

    protected override void Strike()
    {
        if (_damage <= 0)
            _damage = data.damagePercent[Level] * enemy.maxRangedDamage;
        BulletSpawner.Take<BulletSkill0Enemy21>(BulletIdConstants.BULLET_SKILL_ENEMY_21, _place).Init(_damage, SecondsToBurst, enemy, Radius, data.slowSeconds[Level]);
    }
}

public class Enemy21SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn damagePercent = new("ratio");   // of her own
    public readonly NumberColumn slowSeconds = new("time");
}
