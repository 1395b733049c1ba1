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
    public static void Try(this List<ContentException> mistakes, MarkupLine line, string subject, Action run) =>
        mistakes.Try(line, subject, static run => run(), run);

    /// <inheritdoc cref="Try(List{ContentException}, MarkupLine, string, Action)"/>
    public static void Try<T>(this List<ContentException> mistakes, MarkupLine line, string subject, Action<T> run, T value)
    {
        try
        {
            run(value);
        }
        catch (Exception error)
        {
            mistakes.Add(error as ContentException ?? line.Mistake($"{subject}: {error.GetBaseException().Message}"));
        }
    }
}
