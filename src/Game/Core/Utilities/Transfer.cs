using System.Runtime.CompilerServices;

namespace Lampway;

/// <summary>Fetches what lies at a web or file address while the game goes on. It runs beside the ticks, and so touches no world.</summary>
static class Transfer
{
    /// <summary>All that comes is held in memory, so nobody outside may decide how much that is.</summary>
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

    /// <param name="versionHash">Null or empty accepts any version.</param>
    public static async Task<ContentPack> Pack(string address, string? versionHash, CancellationToken stop)
    {
        await LeaveTheTick();
        var uri = new Uri(address);
        var pack = uri.IsFile && Directory.Exists(uri.LocalPath) ? ContentPack.OfFolder(uri.LocalPath) : ContentPack.OfZip(await Bytes(address, stop));
        return string.IsNullOrEmpty(versionHash) || versionHash.Equals(pack.VersionHash, StringComparison.OrdinalIgnoreCase)
            ? pack
            : throw new InvalidDataException($"Its version is {pack.VersionHash}, not {versionHash}");
    }

    /// <summary>Even opening a file or finding a host may take longer than a frame.</summary>
    static ConfiguredTaskAwaitable LeaveTheTick() => Task.CompletedTask.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
}
