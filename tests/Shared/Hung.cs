namespace Tests;

/// <summary>The time limit for tests that wait for the disk, another thread or another program.</summary>
static class Hung
{
    /// <summary>So long that only something that hangs takes longer, however busy the machine is.</summary>
    public static readonly TimeSpan After = TimeSpan.FromMinutes(5);
}
