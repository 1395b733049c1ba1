namespace Lampway;

/// <summary>
/// Limits a saved number to what this version of the game allows, and remembers it if it was higher: a newer version may have saved it, and must find it
/// again.
/// </summary>
public struct NewerNumber
{
    int _saved, _used;

    /// <summary>Returns the number within these limits. To be called again after each load.</summary>
    public int Limit(int value, int least, int most)
    {
        if (ToSave(value) == value)
            (_saved, _used) = (value, Math.Clamp(value, least, most));
        return _used;
    }

    /// <summary>Returns what to save for a number: the higher one that was loaded, unless the game has changed it since.</summary>
    public readonly int ToSave(int value) => value == _used && _saved > _used ? _saved : value;
}
