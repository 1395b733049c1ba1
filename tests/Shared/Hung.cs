namespace Tests;

/// <summary>For whoever waits for another program or for the disk.</summary>
static class Hung
{
    /// <summary>Only what hangs takes so long, however busy the machine.</summary>
    public static readonly TimeSpan After = TimeSpan.FromMinutes(5);
}
