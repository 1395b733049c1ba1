namespace Runtime;

/// <summary>Lets reading go on after a mistake, so that all of a file's are told at once.</summary>
static class MistakeLists
{
    /// <summary>What <paramref name="read"/> gives; if it finds a mistake, that is noted and the answer is empty.</summary>
    public static T? Try<T>(this List<ContentException> mistakes, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (ContentException mistake)
        {
            mistakes.Add(mistake);
            return default;
        }
    }

    /// <summary>Runs code of the game's classes. Whatever that throws is noted as a mistake of the given line.</summary>
    public static void Try(this List<ContentException> mistakes, MarkupLine line, string subject, Action run)
    {
        try
        {
            run();
        }
        catch (Exception error)
        {
            mistakes.Add(error as ContentException ?? line.Mistake($"{subject}: {error.GetBaseException().Message}"));
        }
    }
}
