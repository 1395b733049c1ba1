namespace Lampway.Bench;

/// <summary>Measures the runtime and the battle, and prints a table of the results and their targets. Words select the rows that contain one of them.</summary>
static class Program
{
    static int Main(string[] words)
    {
        Row[] all = [.. StageRows.All, .. GraphicsRows.All, .. FightingRows.All];
        var rows = Array.FindAll(all, row => words.Length == 0 || words.Any(word => row.What.Contains(word, StringComparison.OrdinalIgnoreCase)));
        if (rows.Length == 0)
        {
            Console.Error.WriteLine($"No row contains '{string.Join("' or '", words)}'. The rows are:\n  {string.Join("\n  ", all.Select(row => row.What))}");
            return 2;
        }

        var whatWidth = rows.Max(row => row.What.Length);
        var limitWidth = rows.Max(row => row.Limit.Length);
        var held = 0;
        Print("What", "Limit", "", "Measured");
        foreach (var row in rows)
        {
            var result = row.Measure();
            held += result.IsHeld ? 1 : 0;
            Print(row.What, row.Limit, result.IsHeld ? "held" : "NOT held", result.Figure);
        }
        Console.WriteLine($"{held} of {rows.Length} limits are held; a yard, the time of a fixed calculation, is {Timing.YardSeconds() * 1e6:0.0} µs here");
        return held == rows.Length ? 0 : 1;

        void Print(string what, string limit, string verdict, string figure) =>
            Console.WriteLine($"{what.PadRight(whatWidth)}  {limit.PadRight(limitWidth)}  {verdict,-8}  {figure}");
    }
}
