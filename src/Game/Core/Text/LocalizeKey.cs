namespace Lampway;

/// <summary>The keys of the texts that code shows: whole keys, beginnings that an id completes, and formats that ids fill in.</summary>
public static partial class LocalizeKey
{
    /// <summary>A format that doesn't fit its arguments is logged and gives an empty text.</summary>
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
