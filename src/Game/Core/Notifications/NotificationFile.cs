using Newtonsoft.Json;

namespace Lampway;

/// <summary>The file that keeps waiting notifications. Losing them does no harm, so errors are only warnings.</summary>
/// <param name="folder">The data folder; null in a run that saves nothing.</param>
sealed class NotificationFile(string? folder)
{
    readonly string? _path = folder == null ? null : Path.Combine(folder, "notifications.json");

    public List<PendingNotification> Read()
    {
        try
        {
            var saved = File.Exists(_path) ? RecordJson.Read(Disk.ReadText(_path), typeof(List<PendingNotification>)) : null;
            return (saved as List<PendingNotification>)?.FindAll(it => it is { Notification: { Title: not null, Body: not null } }) ?? [];
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[Notification] {_path} can't be read; the notifications that it held are lost: {error.Message}");
            return [];
        }
    }

    /// <summary>Writes the notifications. If there are none, deletes the file.</summary>
    public void Write(List<PendingNotification> pending)
    {
        if (_path == null)
            return;

        var text = pending.Count > 0 ? RecordJson.Write(pending) : null;
        World.Current.Disk.Do(() =>
        {
            Directory.CreateDirectory(folder!);
            if (text != null)
                File.WriteAllText(_path, text);
            else
                File.Delete(_path);
        }, $"[Notification] {_path} can't be written; what waits is lost when the game ends");
    }
}
