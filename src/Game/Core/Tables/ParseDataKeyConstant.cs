namespace Lampway;

/// <summary>The names of some columns and of one saved record, and the characters that separate values in a cell.</summary>
public static class ParseDataKeyConstant
{
    public const char SPLIT_LIST_CHAR = '@';   // between the entries of a list, or the parts of a single item
    public const char SPLIT_ITEM = '_';        // between the parts of an entry in a list, such as id, quantity and type of an item

    public const string ENERGY_USER_DATA = "energy_user_data";
    public const string id = "id";
    public const string ITEM_ID = "item_id";
    public const string LIMIT_TOTAL_WAVE = "limit_total_wave";
    public const string loop = "loop";
    public const string MAX_BONUS_GEM = "max_bonus_gem";
    public const string MIN_BONUS_GEM = "min_bonus_gem";
}
