namespace Lampway;

/// <summary>The tutorial's steps, and the groups of steps that make up a lesson. The table and saved games contain these numbers.</summary>
public static class AnyTutorialConstants
{
    public const int GROUP_0 = 0;   // the lesson of the prologue
    public const int GROUP_1 = 1;   // the lesson in the hero room
    public const int GROUP_2 = 2;   // the lesson that leads to map 1
    public const int GROUP_3 = 3;   // the lesson that leads to the tournament
    public const int GROUP_4 = 4;   // the lesson that leads to the first battle of the tournament

    public const int SHOW_ANIM_0 = 0, DIALOG_BOSS_0 = 1, DIALOG_DAENA_0 = 2, DIALOG_DAENA_1 = 3, FOCUS_BUILD_FIRST_TOWER = 4, FOCUS_BARRACK_TOWER = 5,
        FOCUS_BUILD_SECOND_TOWER = 6, FOCUS_ARCHER_TOWER = 7, DIALOG_DAENA_2 = 8, FOCUS_BARRACK_BUILED_TOWER = 9, FOCUS_UPGRADE_BARRACK_TOWER = 10,
        DIALOG_DAENA_3 = 11, FOCUS_SPAWN_WAVE = 12, DIALOG_LYDIA_0 = 13, FOCUS_SKILL_LYDIA = 14, FOCUS_TARGET_USE_SKILL = 15, DIALOG_DAENA_4 = 16,
        FOCUS_POWER = 17, FOCUS_ITEM_POWER = 18, FOCUS_TARGET_USE_POWER = 19, DIALOG_BOSS_1 = 20, DIALOG_GALE_0 = 21, DIALOG_DAENA_5 = 22, SHOW_ANIM_1 = 23;

    public const int DIALOG_DAENA_6 = 24, DIALOG_DAENA_7 = 25, DIALOG_LUCIUS_0 = 26, DIALOG_DAENA_8 = 27, FOCUS_BUTTON_HERO = 28, FOCUS_HERO_TAB = 29,
        FOCUS_BUTTON_UNLOCK = 30, FOCUS_BUTTON_RUNE = 31, FOCUS_ITEM_RUNE = 32, FOCUS_BUTTON_EQUIP = 33, FOCUS_SLOT_RUNE = 34, FOCUS_BUTTON_COMPOSE = 35,
        FOCUS_BUTTON_HAND_COMPOSE = 36, DIALOG_DAENA_9 = 37, DIALOG_LUCIUS_1 = 38, FOCUS_BUTTON_CLOSE = 39;

    public const int FOCUS_STAGE_0 = 40, FOCUS_HERO_DAENA = 41, FOCUS_BUTTON_START = 42;

    public const int FOCUS_BUTTON_TOURNAMENT = 43, FOCUS_BUTTON_START_TOURNAMENT = 44, DIALOG_DAENA_10 = 45;
}
