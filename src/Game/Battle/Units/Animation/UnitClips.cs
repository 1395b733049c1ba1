using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Which clips a unit's figure plays for what. Of a hero only his attacks are chosen here.</summary>
public class UnitClips
{
    public string idle = IDLE_NAME, stun = "stun", die = DIE_NAME;
    public string run = RUN_NAME, runUp = RUN_UP_NAME, runDown = RUN_DOWN_NAME;

    /// <summary>Each blow is any one of these.</summary>
    public List<string> melee = [];

    /// <summary>Shots take turns with these; a hero's are any of them.</summary>
    public List<string> range = [ATTACK_RANGE1_NAME];
}
