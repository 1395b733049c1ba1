namespace Lampway;

/// <summary>Tally Spearman: hit while his health is below a limit, he attacks faster for a while. Healed above it, he can do so again.</summary>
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

    /// <summary>Makes him attack faster, or stops that, depending on his health before this hit or heal, which hasn't changed it yet.</summary>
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
        enemy.RemoveEffect(EffectIdConstants.OVERTIME);   // so that the drummer's bonus isn't added
        _frenzy = FrenzyEffect.Put(enemy, data.attackSpeedPercent[Level], data.time[Level]);
    }
}

public class Enemy4SkillData0 : SkillAllLevelData
{
    public readonly PercentColumn healthPercent = new("ratio");   // share of his health below which a hit makes him attack faster
    public readonly PercentColumn attackSpeedPercent = new("ratio1");
    public readonly NumberColumn time = new("time");   // seconds that he attacks faster
}
