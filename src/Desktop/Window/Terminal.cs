namespace Lampway.Desktop;

/// <summary>Writes to the terminal from which the game was started, unless the player has closed it.</summary>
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
            // The terminal is closed.
        }
    }
}
