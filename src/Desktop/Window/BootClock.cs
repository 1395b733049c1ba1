using System.Runtime.InteropServices;

namespace Lampway.Desktop;

/// <summary>The seconds since the machine started. Unlike a stopwatch, this also counts while a Linux machine or a Mac sleeps.</summary>
static class BootClock
{
    const int LinuxBootTime = 7, MacMonotonic = 6;

    public static double Seconds =>
        !OperatingSystem.IsWindows() && clock_gettime(OperatingSystem.IsLinux() ? LinuxBootTime : MacMonotonic, out var time) == 0
            ? time.Seconds + time.Nanoseconds / 1e9
            : Environment.TickCount64 / 1e3;

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out Time time);

    readonly record struct Time(nint Seconds, nint Nanoseconds);
}
