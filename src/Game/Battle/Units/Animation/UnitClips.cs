using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>The names of the clips that a unit's figure plays. For heroes, only the attack clips are taken from here.</summary>
public class UnitClips
{
    public string idle = IDLE_NAME, stun = "stun", die = DIE_NAME;
    public string run = RUN_NAME, runUp = RUN_UP_NAME, runDown = RUN_DOWN_NAME;

    /// <summary>Clips for melee attacks. Most units play a random one each time.</summary>
    public List<string> melee = [];

    /// <summary>Clips for shots. Most units play them in turn; heroes play a random one.</summary>
    public List<string> range = [ATTACK_RANGE1_NAME];
}
