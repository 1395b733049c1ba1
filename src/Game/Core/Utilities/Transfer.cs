using System.Runtime.CompilerServices;

namespace Lampway;

/// <summary>Downloads from a web or file address while the game goes on. Runs on other threads, so it uses nothing of the running game.</summary>
static class Transfer
{
    /// <summary>The largest download that is accepted. All of it is kept in memory, and nobody outside may decide how much that is.</summary>
    public const int MostBytes = 128 << 20;

    public static async Task<byte[]> Bytes(string address, CancellationToken stop)
    {
        await LeaveTheTick();
        var uri = new Uri(address);
        if (uri.IsFile)
        {
            return new FileInfo(uri.LocalPath).Length <= MostBytes
                ? await File.ReadAllBytesAsync(uri.LocalPath, stop)
                : throw new InvalidDataException($"It is larger than {MostBytes} bytes");
        }

        using var web = new HttpClient(new SocketsHttpHandler { UseProxy = !uri.IsLoopback }) { MaxResponseContentBufferSize = MostBytes };
        return await web.GetByteArrayAsync(uri, stop);
    }

    /// <param name="versionHash">The version that the pack must have, otherwise this throws. Null or empty accepts any.</param>
    public static async Task<ContentPack> Pack(string address, string? versionHash, CancellationToken stop)
    {
        await LeaveTheTick();
        var uri = new Uri(address);
        var pack = uri.IsFile && Directory.Exists(uri.LocalPath) ? ContentPack.OfFolder(uri.LocalPath) : ContentPack.OfZip(await Bytes(address, stop));
        return string.IsNullOrEmpty(versionHash) || versionHash.Equals(pack.VersionHash, StringComparison.OrdinalIgnoreCase)
            ? pack
            : throw new InvalidDataException($"Its version is {pack.VersionHash}, not {versionHash}");
    }

    /// <summary>Continues on another thread, because even opening a file or finding a server can take longer than a frame.</summary>
    static ConfiguredTaskAwaitable LeaveTheTick() => Task.CompletedTask.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
}
