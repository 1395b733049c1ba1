namespace Lampway;

/// <summary>The Steward: a stomp.</summary>
public class Enemy17SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
}

/// <summary>The Steward: a haste.</summary>
public class Enemy17SkillData1 : CooldownAllLevelData
{
    public readonly PercentColumn ratioBuffAtkSP = new("ratio");
    public readonly NumberColumn timeBuff = new("time");   // seconds
}

/// <summary>The Steward: a rage that no stun or silence holds back.</summary>
public class Enemy17SkillData2 : CooldownAllLevelData
{
    public readonly PercentColumn ratioBuffAtk = new("ratio");
    public readonly NumberColumn timeBuff = new("time");            // seconds
    public readonly PercentColumn ratioBurn = new("ratio2");        // the chance of each blow to burn
    public readonly PercentColumn ratioBurnPerHp = new("ratio1");   // of the victim's health a second
    public readonly NumberColumn timeBurn = new("time1");           // seconds
}
