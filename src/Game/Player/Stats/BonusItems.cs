namespace Lampway;

/// <summary>Extra damage that depends on the target's armour or resistance, or a part of these that the hero ignores.</summary>
public class BonusDamageItem(float percent = 0, float ratio = 0, StatType statType = StatType.HEALTH)
{
    public float Percent = percent;   // a fraction
    public float Ratio = ratio;       // the chance that a hit has it; always if 1 or more
    public StatType StatType = statType;

    /// <summary>Adds another bonus to this one. Does nothing if that depends on a different stat.</summary>
    public void AddStat(BonusDamageItem bonus, bool isSelectHighRatio)
    {
        if (bonus.StatType != StatType)
            return;

        Percent += bonus.Percent;
        Ratio = isSelectHighRatio ? Math.Max(Ratio, bonus.Ratio) : Ratio + bonus.Ratio;
    }
}

/// <summary>A bonus that lasts for some time.</summary>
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
