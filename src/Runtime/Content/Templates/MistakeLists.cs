namespace Runtime;

/// <summary>Lets reading go on after a mistake, so that several mistakes in a file can be reported at once.</summary>
static class MistakeLists
{
    /// <summary>The result of <paramref name="read"/>. If that throws because of a mistake, adds it to the list and returns the default.</summary>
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

    /// <summary>Runs code that may throw anything. What it throws is added to the list, as a mistake in this line unless it names its own.</summary>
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
