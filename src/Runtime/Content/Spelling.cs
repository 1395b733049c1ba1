namespace Runtime;

/// <summary>Guesses which name was meant by a misspelt one.</summary>
public static class Spelling
{
    /// <summary>A text like "; did you mean 'Puppet'?". Empty if no known name is similar.</summary>
    public static string Hint(string wrong, IEnumerable<string> known)
    {
        var nearest = known
            .Select(name => (name, slips: Slips(wrong.ToLowerInvariant(), name.ToLowerInvariant())))
            .Where(it => it.slips <= Math.Clamp(wrong.Length / 3, 1, 3))
            .OrderBy(it => it.slips).ThenBy(it => it.name, StringComparer.Ordinal)
            .FirstOrDefault().name;
        return nearest == null ? "" : $"; did you mean '{nearest}'?";
    }

    /// <summary>How many letters must be added, removed or replaced to get from one word to the other.</summary>
    static int Slips(string from, string to)
    {
        var row = Enumerable.Range(0, to.Length + 1).ToArray();
        foreach (var letter in from)
        {
            var diagonal = row[0]++;
            for (var i = 1; i <= to.Length; i++)
                (diagonal, row[i]) = (row[i], Math.Min(Math.Min(row[i], row[i - 1]) + 1, diagonal + (letter == to[i - 1] ? 0 : 1)));
        }
        return row[^1];
    }
}
