namespace Lampway;

/// <summary>Hammer Ogre: a hammer blow on the road.</summary>
public class Enemy25SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly PercentColumn ratioStun = new("ratio");    // the chance to stun all that it hits
    public readonly NumberColumn durationStun = new("time");   // seconds
}
