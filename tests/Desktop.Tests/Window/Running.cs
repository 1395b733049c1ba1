using System.Diagnostics;

namespace Lampway.Desktop.Tests;

/// <summary>A program that a test has started. It is ended with the test.</summary>
sealed class Running : IDisposable
{
    readonly Process _process;
    readonly Task<string> _errors;

    /// <param name="variables">Environment variables for the program. Null removes one.</param>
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

    /// <summary>What the program wrote to its error stream. Null while it is still running.</summary>
    public string? LastWords => _process.HasExited ? _errors.Result : null;

    public (int Code, string Errors) End()
    {
        Assert.That(_process.WaitForExit(Hung.After), $"{_process.StartInfo.FileName} doesn't end");
        return (_process.ExitCode, _errors.Result);
    }

    /// <summary>Asks the program to end once, with two signals: Ctrl+C sends one from the terminal, and the start script adds another.</summary>
    public void AskToEnd() => Process.Start("sh", ["-c", $"kill -INT {Id}; kill {Id}"]).WaitForExit();

    /// <summary>Kills the program without a chance to clean up.</summary>
    public void Kill() => _process.Kill();

    public void Dispose()
    {
        if (!_process.HasExited)
            AskToEnd();
        if (!_process.WaitForExit(TimeSpan.FromSeconds(5)))
        {
            _process.Kill();
            _process.WaitForExit();   // otherwise it may still write into a folder that is being deleted
        }
        _process.Dispose();
    }
}
