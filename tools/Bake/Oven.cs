using System.Collections.Concurrent;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Bake;

enum Pace
{
    /// <summary>All that there is to do.</summary>
    Steady,

    /// <summary>Leaves what can wait, if it was never made.</summary>
    Hurried,

    /// <summary>All, but makes way for whoever else wants to bake.</summary>
    Aside,
}

/// <summary>Does the jobs whose recipe or code changed or whose files are gone, and clears away what no job makes any more.</summary>
/// <param name="turn">Not needed where nobody else bakes.</param>
/// <param name="tell">Is told how far all is, at each percent.</param>
sealed class Oven(ContentFiles files, Turn? turn = null, Pace pace = Pace.Steady, Action<int>? tell = null)
{
    public const string LedgerName = "ledger.txt";

    const int LargeAtOnce = 3;

    readonly string _folder = files.OnDisk(ContentFiles.Built)!;
    readonly ConcurrentDictionary<string, Receipt> _receipts = new();
    readonly ConcurrentQueue<ContentException> _mistakes = new();
    volatile bool _gaveWay;

    public sealed record Result(List<string> Made, int Kept, List<ContentException> Mistakes);

    /// <summary>What a job made when it was last done, and from what.</summary>
    sealed record Receipt(string Fingerprint, string[] Paths);

    sealed record Order(string Name, string Fingerprint, Job Job);

    string Ledger => Path.Combine(_folder, LedgerName);

    /// <param name="only">If any are given, only the jobs whose names ("art/maps/world") begin so.</param>
    /// <returns>Null if somebody else has baked meanwhile, or wants to. He may know newer sources, so all must be read and planned anew.</returns>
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
        if (due.Count + dropped.Count > 0)   // else nothing is written, and nobody waited for: somebody may start two games at once
        {
            turn?.Take();
            if (File.GetLastWriteTimeUtc(Ledger) != ledgerAge)
                return null;

            // Their receipts are void first: a build that is killed half-way must not take an old or half-written file for a good one.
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

    /// <summary>What was made before and changed is no less urgent than the rest: its old file would be taken for the new one.</summary>
    bool IsLeft(Order order) => pace == Pace.Hurried && order.Job.CanWait && !_receipts.ContainsKey(order.Name);

    bool IsDone(Order order) =>
        _receipts.TryGetValue(order.Name, out var receipt) && receipt.Fingerprint == order.Fingerprint
        && receipt.Paths.All(path => File.Exists(Path.Combine(_folder, path)));

    /// <summary>On all cores, the longest first; but few of them do the large ones.</summary>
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
                    WriteLedger();   // who is interrupted goes on from here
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

    /// <summary>The tool carries its own sources for this: its version number would change with every edit of the runtime.</summary>
    static string CodeOf(Station station)
    {
        var tool = Assembly.GetExecutingAssembly();
        var sources = tool.GetManifestResourceNames().Where(name => station.Code.Contains(name.Split('/', '\\')[0])).Order();
        return Hash(string.Concat(sources.Select(name => new StreamReader(tool.GetManifestResourceStream(name)!).ReadToEnd())));
    }

    static string Hash(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
