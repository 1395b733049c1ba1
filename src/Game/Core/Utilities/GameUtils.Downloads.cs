namespace Lampway;

// Downloads from web or file addresses. Each is a routine for its caller to run: it answers in a later tick, and stopping it stops the download.
[Kept]
public static partial class GameUtils
{
    /// <summary>The packs that <see cref="IDownAssetBundle"/> has downloaded, by version hash.</summary>
    static readonly PerWorld<Dictionary<string, ContentPack>> Downloaded = new(() => new(StringComparer.OrdinalIgnoreCase));

    /// <param name="onError">Called with the reason if the file couldn't be loaded, or if <paramref name="onSuccess"/> has failed.</param>
    public static IEnumerable<Wait> IDownloadFile(string address, Action<byte[]> onSuccess, Action<string>? onError = null) =>
        Await(stop => Transfer.Bytes(address, stop), bytes => Hand(bytes, onSuccess, onError), reason => onError?.Invoke(reason));

    /// <summary>Downloads a pack before it is needed, so that <see cref="LoadAssetBundle"/> needn't download this version.</summary>
    /// <param name="index">Passed to the callback, so that the caller knows which pack has arrived.</param>
    public static IEnumerable<Wait> IDownAssetBundle(
        int index, string address, string? versionHash, Action<int> onSuccess, Action<string>? onFailure = null) =>
        AwaitPack(address, versionHash, pack =>
        {
            Downloaded.Value[pack.VersionHash] = pack;
            Hand(index, onSuccess, onFailure);
        }, _ => onFailure?.Invoke($"Download Error: {address}"));

    /// <summary>Loads a pack. Downloads it, unless <see cref="IDownAssetBundle"/> has already downloaded this version.</summary>
    /// <param name="versionHash">The only version that is accepted; null for whichever is at the address.</param>
    /// <param name="loaded">Gets the pack, or null if this version can't be loaded.</param>
    public static IEnumerable<Wait> LoadAssetBundle(string address, string? versionHash, Action<ContentPack?> loaded) =>
        AwaitPack(address, versionHash, loaded, reason =>
        {
            Log.Error($"Load asset bundle {address} failed: {reason}");
            loaded(null);
        });

    /// <summary>Downloads whichever version is at the address.</summary>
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
            // Never answers in the caller's own tick, however fast the download is.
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
