namespace Lampway;

/// <summary>Calculates with amounts, such as balances. Results stop at plus or minus <see cref="Most"/> instead of overflowing.</summary>
public static class Amounts
{
    public const int Most = int.MaxValue;

    public static int Of(long amount) => (int)Math.Clamp(amount, -Most, Most);

    public static int Add(int amount, long more) => Of(amount + more);

    public static int Negate(int amount) => Of(-(long)amount);

    /// <summary>Keeps a balance between -<see cref="Most"/> and <see cref="Most"/>. A damaged one that is no number becomes 0.</summary>
    public static double Limit(double balance) => double.IsNaN(balance) ? 0 : Math.Clamp(balance, -Most, Most);
}
