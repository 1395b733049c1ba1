namespace Lampway;

/// <summary>A share of the target's armour or resistance, which a hero deals as extra damage or ignores.</summary>
public class BonusDamageItem(float percent = 0, float ratio = 0, StatType statType = StatType.HEALTH)
{
    public float Percent = percent;   // a fraction
    public float Ratio = ratio;       // the chance of each hit: from 1 on it always applies
    public StatType StatType = statType;

    /// <summary>Shares add up. A bonus that goes by another stat changes nothing.</summary>
    public void AddStat(BonusDamageItem bonus, bool isSelectHighRatio)
    {
        if (bonus.StatType != StatType)
            return;

        Percent += bonus.Percent;
        Ratio = isSelectHighRatio ? Math.Max(Ratio, bonus.Ratio) : Ratio + bonus.Ratio;
    }
}

/// <summary>A benefit that lasts a while.</summary>
public class BonusAffectItem(float percent = 0, float time = 0)
{
    public float Percent = percent;   // a fraction
    public float Time = time;         // seconds

    public void AddStat(BonusAffectItem bonus, bool isSelectHighPercent, bool isSelectHighTime)
    {
        Percent = isSelectHighPercent ? Math.Max(Percent, bonus.Percent) : Percent + bonus.Percent;
        Time = isSelectHighTime ? Math.Max(Time, bonus.Time) : Time + bonus.Time;
    }
}
