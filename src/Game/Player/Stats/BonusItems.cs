namespace Lampway;

/// <summary>Extra damage that depends on the target's armour or resistance, or a part of these that the hero ignores.</summary>
public class BonusDamageItem(float percent = 0, float ratio = 0, StatType statType = StatType.HEALTH)
{
    public float Percent = percent;   // the share of the target's armour or resistance that is dealt as extra damage, or ignored
    public float Ratio = ratio;       // the chance that a hit deals the extra damage, from 0 to 1; not used for ignored armour or resistance
    public StatType StatType = statType;

    /// <summary>Adds another bonus to this one. Does nothing if the two depend on different stats.</summary>
    /// <param name="isSelectHighRatio">True to keep the higher of the two chances instead of adding them up.</param>
    public void AddStat(BonusDamageItem bonus, bool isSelectHighRatio)
    {
        if (bonus.StatType != StatType)
            return;

        Percent += bonus.Percent;
        Ratio = isSelectHighRatio ? Math.Max(Ratio, bonus.Ratio) : Ratio + bonus.Ratio;
    }
}

/// <summary>Meant to protect a hero from damage or harmful effects for a while after a revival. The game doesn't use it yet.</summary>
public class BonusAffectItem(float percent = 0, float time = 0)
{
    public float Percent = percent;   // how much of the damage or the effects it keeps off, as a fraction
    public float Time = time;         // how long a revived hero is protected, in seconds

    public void AddStat(BonusAffectItem bonus, bool isSelectHighPercent, bool isSelectHighTime)
    {
        Percent = isSelectHighPercent ? Math.Max(Percent, bonus.Percent) : Percent + bonus.Percent;
        Time = isSelectHighTime ? Math.Max(Time, bonus.Time) : Time + bonus.Time;
    }
}
