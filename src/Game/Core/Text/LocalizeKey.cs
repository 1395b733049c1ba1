namespace Lampway;

/// <summary>Keys of texts, for use in code. Some are complete, others need an id at their end or in their middle.</summary>
public static partial class LocalizeKey
{
    /// <summary>Fills values, usually ids, into a key or a text. If they don't fit, logs an error and returns an empty text.</summary>
    public static string GetFormat(string value, params object?[] args)
    {
        try
        {
            return string.Format(value, args);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return "";
        }
    }

    [Kept] public static string GetDetailsItemKey(int itemtype, int id) => GetFormat(DETAILS_ITEM_, itemtype, id);

    public static string GetItemNameKey(int type, int id) => $"{ITEM_NAME_}{type}_{id}";
}
