namespace Lampway;

/// <summary>The names of columns that are used in several places, and the characters that separate values in a cell.</summary>
public static class ParseDataKeyConstant
{
    public const char SPLIT_LIST_CHAR = '@';   // between the entries of a list
    public const char SPLIT_ITEM = '_';        // between id, quantity and type of an item in a list

    public const string ENERGY_USER_DATA = "energy_user_data";
    public const string id = "id";
    public const string ITEM_ID = "item_id";
    public const string LIMIT_TOTAL_WAVE = "limit_total_wave";
    public const string loop = "loop";
    public const string MAX_BONUS_GEM = "max_bonus_gem";
    public const string MIN_BONUS_GEM = "min_bonus_gem";
}
