using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Which clips the figure of an enemy or a soldier plays for what.</summary>
public class CombatantClips
{
    public string idle = IDLE_NAME, stun = "stun", die = DIE_NAME;
    public string run = RUN_NAME, runUp = RUN_UP_NAME, runDown = RUN_DOWN_NAME;
    public string range = ATTACK_RANGE1_NAME;

    /// <summary>Each blow is any one of these.</summary>
    public List<string> melee = [];
}
