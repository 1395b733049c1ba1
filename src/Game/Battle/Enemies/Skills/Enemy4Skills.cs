namespace Lampway;

/// <summary>Tally Spearman: a frenzy when he is badly hurt. He must be healed before he can fall into another.</summary>
public class EradelSpearmanSkill0 : ReactiveSkillEnemy<Enemy4SkillData0>
{
    EffectHandle _frenzy;
    bool _isActive;

    public override void Created() => enemy.OnTakeDamage += HandleOnTakeDamage;

    public override void SetData(SkillData data)
    {
        base.SetData(data);
        _isActive = false;
    }

    /// <summary>He is told of a hit just before it hurts him: what counts is how he was.</summary>
    void HandleOnTakeDamage(CombatEvent hit)
    {
        var isBadlyHurt = !enemy.isDead && enemy.HealthPercent < data.healthPercent[Level];
        if (isBadlyHurt == _isActive)
            return;

        _isActive = isBadlyHurt;
        if (!isBadlyHurt)
        {
            _frenzy.End();
            return;
        }
        enemy.PlaySkillSound(0);
        enemy.RemoveEffect(EffectIdConstants.OVERTIME);   // the two don't add up
        _frenzy = FrenzyEffect.Put(enemy, data.attackSpeedPercent[Level], data.time[Level]);
    }
}

public class Enemy4SkillData0 : SkillAllLevelData
{
    public readonly PercentColumn healthPercent = new("ratio");   // of its health, below which it begins
    public readonly PercentColumn attackSpeedPercent = new("ratio1");
    public readonly NumberColumn time = new("time");   // seconds
}
