namespace Lampway;

/// <summary>The names of clips, events in clips, animator states and triggers, which code and art share.</summary>
public static partial class AnimationConstants
{
    // Names of clips, of events in clips, or of both
    public const string ATTACK_MELEE1_NAME = "attack_melee_1";
    public const string ATTACK_MELEE2_NAME = "attack_melee_2";
    public const string ATTACK_MELEE3_NAME = "attack_melee_3";
    public const string ATTACK_RANGE1_NAME = "attack_range_1";
    public const string ATTACK_RANGE2_NAME = "attack_range_2";
    public const string ATTACK_RANGE3_NAME = "attack_range_3";
    public const string ATTACK_RANGE1_90_NAME = "attack_range_1_90";
    public const string ATTACK_RANGE2_90_NAME = "attack_range_2_90";
    public const string ATTACK_RANGE3_90_NAME = "attack_range_3_90";
    public const string DIE_NAME = "die";
    public const string IDLE0_NAME = "idle_1";
    public const string RUN_NAME = "run";
    public const string STEP_NAME = "step";
    public const string THROW_NAME = "throw";
    public const string SKILL_ACTIVE_NAME = "skill_active";
    public const string SKILL_ACTIVE2_NAME = "skill_active_2";
    public const string SKILL_PASSIVE_NAME = "skill_passive";
    public const string SKILL_PASSIVE1_NAME = "skill_passive_1";
    public const string SKILL_PASSIVE2_NAME = "skill_passive_2";
    public const string SKILL_PASSIVE3_NAME = "skill_passive_3";
    public const string ATTACK_MELEE_NAME = "attack_melee";
    public const string ATTACK_RANGE_NAME = "attack_range";
    public const string SKILL1_NAME = "skill_1";
    public const string SKILL2_NAME = "skill_2";
    public const string SKILL3_NAME = "skill_3";
    public const string SKILL4_NAME = "skill_4";
    public const string FLY_NAME = "fly";
    public const string RUN_UP_NAME = "run_90";
    public const string RUN_DOWN_NAME = "run_270";
    public const string IDLE_NAME = "idle";
    public const string FLY_TO_IDLE_NAME = "fly_to_idle";
    public const string SKILL_NAME = "skill";
    public const string APPEAR_NAME = "appear";
    public const string CHEER_NAME = "cheer";
    public const string ACTIVE_NAME = "active";
    public const string mark_1 = "mark_1";
    public const string mark_2 = "mark_2";
    public const string mark_3 = "mark_3";

    public const string IDLE = "idle";                   // a clip, an animator's state, or its trigger
    public const string ATTACK_SPEED = "attack_speed";   // an animator's value: how fast attack clips should play
    public const string EFFECT_FADE = "fade";            // an animator's trigger, which lets an effect fade
}
