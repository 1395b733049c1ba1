namespace Lampway;

// Downloads, by web or file address. Each is a routine for its caller to run: it answers in a later tick, and ending it ends the transfer.
[Kept]
public static partial class GameUtils
{
    /// <summary>By their version hashes.</summary>
    static readonly PerWorld<Dictionary<string, ContentPack>> Downloaded = new(() => new(StringComparer.OrdinalIgnoreCase));

    /// <param name="onError">Hears why the file didn't come, or how <paramref name="onSuccess"/> failed.</param>
    public static IEnumerable<Wait> IDownloadFile(string address, Action<byte[]> onSuccess, Action<string>? onError = null) =>
        Await(stop => Transfer.Bytes(address, stop), bytes => Hand(bytes, onSuccess, onError), reason => onError?.Invoke(reason));

    /// <summary>Fetches a pack ahead of its use: <see cref="LoadAssetBundle"/> then has that version at hand.</summary>
    /// <param name="index">Tells the caller which of his packs has come.</param>
    public static IEnumerable<Wait> IDownAssetBundle(
        int index, string address, string? versionHash, Action<int> onSuccess, Action<string>? onFailure = null) =>
        AwaitPack(address, versionHash, pack =>
        {
            Downloaded.Value[pack.VersionHash] = pack;
            Hand(index, onSuccess, onFailure);
        }, _ => onFailure?.Invoke($"Download Error: {address}"));

    /// <param name="loaded">Gets the pack, or nothing if it can't be had in that version.</param>
    public static IEnumerable<Wait> LoadAssetBundle(string address, string? versionHash, Action<ContentPack?> loaded) =>
        AwaitPack(address, versionHash, loaded, reason =>
        {
            Log.Error($"Load asset bundle {address} failed: {reason}");
            loaded(null);
        });

    /// <summary>Whichever version lies at the address.</summary>
    public static IEnumerable<Wait> LoadAssetBundle2(string address, Action<ContentPack?> loaded) => LoadAssetBundle(address, null, loaded);

    static IEnumerable<Wait> AwaitPack(string address, string? versionHash, Action<ContentPack> arrived, Action<string> failed) =>
        Await(stop => Downloaded.Value.TryGetValue(versionHash ?? "", out var kept) ? Task.FromResult(kept) : Transfer.Pack(address, versionHash, stop),
            arrived, failed);

    static IEnumerable<Wait> Await<T>(Func<CancellationToken, Task<T>> begin, Action<T> arrived, Action<string> failed)
    {
        using var stop = new CancellationTokenSource();
        var transfer = begin(stop.Token);
        try
        {
            // Not in the caller's own tick, however quick the transfer is.
            yield return Wait.NextTick;
            yield return Wait.For(transfer);
        }
        finally
        {
            stop.Cancel();
        }

        if (transfer.IsCompletedSuccessfully)
            arrived(transfer.Result);
        else
            failed(transfer.Exception?.InnerException?.Message ?? "No answer came in time");
    }

    static void Hand<T>(T result, Action<T> onSuccess, Action<string>? onError)
    {
        try
        {
            onSuccess(result);
        }
        catch (Exception error) when (onError != null)
        {
            onError(error.ToString());
        }
    }
}
