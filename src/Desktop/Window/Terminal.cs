namespace Lampway.Desktop;

/// <summary>Where whoever started the game by a command reads what it says. He may close it while the game goes on.</summary>
static class Terminal
{
    public static void Say(this TextWriter terminal, string line)
    {
        try
        {
            terminal.WriteLine(line);
        }
        catch (IOException)
        {
            // Nobody reads it any more.
        }
    }
}
