using System.Collections.Concurrent;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Bake;

enum Pace
{
    /// <summary>Bakes everything that is missing or has changed.</summary>
    Steady,

    /// <summary>Leaves out what was never baked, if the game can start without it.</summary>
    Hurried,

    /// <summary>Bakes the same as <see cref="Steady"/>, but stops when another program wants to bake.</summary>
    Aside,
}

/// <summary>Does all jobs whose recipe or code has changed or whose files are missing, and deletes files that no job makes any more.</summary>
/// <param name="turn">Keeps other programs from baking into the folder. Null if there are none.</param>
/// <param name="tell">Called with the percentage that is done, each time it rises.</param>
sealed class Oven(ContentFiles files, Turn? turn = null, Pace pace = Pace.Steady, Action<int>? tell = null)
{
    public const string LedgerName = "ledger.txt";

    const int LargeAtOnce = 3;

    readonly string _folder = files.OnDisk(ContentFiles.Built)!;
    readonly ConcurrentDictionary<string, Receipt> _receipts = new();
    readonly ConcurrentQueue<ContentException> _mistakes = new();
    volatile bool _gaveWay;

    public sealed record Result(List<string> Made, int Kept, List<ContentException> Mistakes);

    /// <summary>The files that a job last made, and a hash of its recipe and code then. The hash is emptied before the job runs again.</summary>
    sealed record Receipt(string Fingerprint, string[] Paths);

    sealed record Order(string Name, string Fingerprint, Job Job);

    string Ledger => Path.Combine(_folder, LedgerName);

    /// <param name="only">If any are given, only jobs are done whose names (like "art/maps/world") begin with one of these.</param>
    /// <returns>
    /// Null if another program has baked meanwhile or (only at the pace <see cref="Pace.Aside"/>) wants to. The sources may have changed by
    /// then, so the caller must read them again.
    /// </returns>
    public Result? Bake(IEnumerable<Station> stations, params string[] only)
    {
        Directory.CreateDirectory(_folder);
        var ledgerAge = File.GetLastWriteTimeUtc(Ledger);
        var asked = stations.Where(station => only.Length == 0 || only.Any(name => name.StartsWith(station.Name) || station.Name.StartsWith(name))).ToList();
        var orders = asked.AsParallel().AsOrdered().SelectMany(Plan).ToList();
        var isPlanWhole = only.Length == 0 && _mistakes.IsEmpty;

        ReadLedger();
        var due = orders.Where(order => (only.Length == 0 || only.Any(order.Name.StartsWith)) && !IsDone(order) && !IsLeft(order)).ToList();
        var dropped = isPlanWhole ? _receipts.Keys.Except(orders.Select(order => order.Name)).ToList() : [];
        if (due.Count + dropped.Count > 0)   // otherwise nothing is written, and no lock needed: two games can start at once
        {
            turn?.Take();
            if (File.GetLastWriteTimeUtc(Ledger) != ledgerAge)
                return null;

            // Mark these jobs as not done first. Otherwise, if the build is killed and a source changed back, wrong files would count as good.
            dropped.ForEach(name => _receipts.TryRemove(name, out _));
            foreach (var order in due.Where(order => _receipts.ContainsKey(order.Name)))
                _receipts[order.Name] = _receipts[order.Name] with { Fingerprint = "" };
            WriteLedger();

            MakeAll(due);
            WriteLedger();
            ClearAwayStrays();
            if (_gaveWay)
                return null;
        }
        return new Result([.. due.Where(IsDone).Select(order => order.Name)], orders.Count - due.Count, [.. _mistakes.DistinctBy(it => it.Message)]);
    }

    List<Order> Plan(Station station)
    {
        try
        {
            var code = CodeOf(station);
            return [.. station.Plan(files).Select(job => new Order($"{station.Name}/{job.Name}", Hash(code + job.Recipe), job))];
        }
        catch (ContentException mistake)
        {
            _mistakes.Enqueue(mistake);
            return [];
        }
    }

    /// <summary>True if a job is left for later. One that was done before never is, because the game would use its outdated file.</summary>
    bool IsLeft(Order order) => pace == Pace.Hurried && order.Job.CanWait && !_receipts.ContainsKey(order.Name);

    bool IsDone(Order order) =>
        _receipts.TryGetValue(order.Name, out var receipt) && receipt.Fingerprint == order.Fingerprint
        && receipt.Paths.All(path => File.Exists(Path.Combine(_folder, path)));

    /// <summary>Does jobs on all cores, the longest first. Only a few cores do those that need much memory.</summary>
    void MakeAll(List<Order> due)
    {
        var longestFirst = due.OrderByDescending(order => order.Job.Effort).ToLookup(order => order.Job.IsLarge);
        var large = new ConcurrentQueue<Order>(longestFirst[true]);
        var others = new ConcurrentQueue<Order>(longestFirst[false]);
        var all = due.Sum(order => order.Job.Effort);
        var done = 0;
        var told = 0;
        Parallel.For(0, Environment.ProcessorCount, core =>
        {
            while ((core < LargeAtOnce && large.TryDequeue(out var order)) || others.TryDequeue(out order))
            {
                if (_gaveWay |= pace == Pace.Aside && turn is { IsWanted: true })
                    return;

                Make(order);
                lock (due)
                {
                    done += order.Job.Effort;
                    if (100 * done / all == told)
                        continue;

                    told = 100 * done / all;
                    WriteLedger();   // after an interruption, the next run continues from here
                    tell?.Invoke(told);
                }
            }
        });
    }

    void Make(Order order)
    {
        var output = new Output(_folder);
        try
        {
            order.Job.Make(output);
        }
        catch (ContentException mistake)
        {
            output.Mistakes.Add(mistake);
        }

        if (output.Mistakes.Count == 0)
            _receipts[order.Name] = new Receipt(order.Fingerprint, [.. output.Paths]);
        output.Mistakes.ForEach(_mistakes.Enqueue);
    }

    void ClearAwayStrays()
    {
        var wanted = _receipts.Values.SelectMany(receipt => receipt.Paths).Select(path => Path.Combine(_folder, path)).Append(Ledger);
        foreach (var file in Directory.GetFiles(_folder, "*", SearchOption.AllDirectories).Select(Path.GetFullPath).Except(wanted.Select(Path.GetFullPath)))
            File.Delete(file);
    }

    void ReadLedger()
    {
        foreach (var line in File.Exists(Ledger) ? File.ReadAllLines(Ledger) : [])
        {
            if (line.Split('\t') is [var name, var fingerprint, .. var paths])
                _receipts[name] = new Receipt(fingerprint, paths);
        }
    }

    void WriteLedger()
    {
        File.WriteAllLines(Ledger + ".new", _receipts.Select(it => string.Join('\t', [it.Key, it.Value.Fingerprint, .. it.Value.Paths])).Order());
        File.Move(Ledger + ".new", Ledger, overwrite: true);
    }

    /// <summary>Returns a hash of the source code that does a station's jobs. A change in the rest of the tool needn't repeat them.</summary>
    static string CodeOf(Station station)
    {
        var tool = Assembly.GetExecutingAssembly();
        var sources = tool.GetManifestResourceNames().Where(name => station.Code.Contains(name.Split('/', '\\')[0])).Order();
        return Hash(string.Concat(sources.Select(name => new StreamReader(tool.GetManifestResourceStream(name)!).ReadToEnd())));
    }

    static string Hash(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
