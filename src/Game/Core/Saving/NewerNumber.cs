namespace Lampway;

/// <summary>
/// A saved number with limits. A newer version of the game may have saved a higher one, and must find that again: it is saved as it was, until the game
/// changes the number.
/// </summary>
public struct NewerNumber(int value)
{
    int _used = value, _saved = value;

    /// <summary>The number as the game uses it.</summary>
    public int Used
    {
        readonly get => _used;
        set
        {
            if (value != _used)
                Saved = value;
        }
    }

    /// <summary>The number as it is saved. After loading it, call <see cref="Limit"/>.</summary>
    public int Saved
    {
        readonly get => _saved;
        set => _used = _saved = value;
    }

    public void Limit(int least, int most)
    {
        _saved = Math.Max(_saved, least);
        _used = Math.Min(_saved, most);
    }
}
