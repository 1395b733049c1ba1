using System.Diagnostics;

namespace Lampway.Desktop.Tests;

/// <summary>A program that a test started. It doesn't outlive the test.</summary>
sealed class Running : IDisposable
{
    readonly Process _process;
    readonly Task<string> _errors;

    /// <param name="variables">Set in its environment; null takes one out.</param>
    public Running(string program, IEnumerable<string> arguments, params (string Name, string? Value)[] variables)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        foreach (var (name, value) in variables)
            start.Environment[name] = value;
        _process = Process.Start(start)!;
        _errors = _process.StandardError.ReadToEndAsync();
    }

    public int Id => _process.Id;
    public StreamReader Output => _process.StandardOutput;

    /// <summary>What it wrote to its error stream, once it has ended; else null.</summary>
    public string? LastWords => _process.HasExited ? _errors.Result : null;

    public (int Code, string Errors) End()
    {
        Assert.That(_process.WaitForExit(Hung.After), $"{_process.StartInfo.FileName} doesn't end");
        return (_process.ExitCode, _errors.Result);
    }

    /// <summary>Once, although it arrives twice, as by a terminal and by the script that runs the game in it.</summary>
    public void AskToEnd() => Process.Start("sh", ["-c", $"kill -INT {Id}; kill {Id}"]).WaitForExit();

    /// <summary>Until it ends.</summary>
    public void Insist() => Assert.That(SpinWait.SpinUntil(() =>
    {
        AskToEnd();
        return _process.WaitForExit(TimeSpan.FromSeconds(.5));
    }, Hung.After), "It holds who insists");

    /// <summary>Without a chance to clear up.</summary>
    public void Kill() => _process.Kill();

    public void Dispose()
    {
        if (!_process.HasExited)
            AskToEnd();
        if (!_process.WaitForExit(TimeSpan.FromSeconds(5)))
        {
            _process.Kill();
            _process.WaitForExit();   // else it may still write in a folder that is being deleted
        }
        _process.Dispose();
    }
}
