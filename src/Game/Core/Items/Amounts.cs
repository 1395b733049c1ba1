namespace Lampway;

/// <summary>Sums of what the player owns. They stop at the largest number instead of wrapping round to a debt.</summary>
public static class Amounts
{
    public const int Most = int.MaxValue;

    public static int Of(long amount) => (int)Math.Clamp(amount, -Most, Most);

    public static int Add(int amount, long more) => Of(amount + more);

    public static int Negate(int amount) => Of(-(long)amount);

    /// <summary>A balance as it may be kept, whatever a text said.</summary>
    public static double Limit(double balance) => double.IsNaN(balance) ? 0 : Math.Clamp(balance, -Most, Most);
}
