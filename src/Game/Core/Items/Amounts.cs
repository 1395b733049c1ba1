namespace Lampway;

/// <summary>Adds up what the player owns. Results stop at the largest number instead of overflowing to a negative one.</summary>
public static class Amounts
{
    public const int Most = int.MaxValue;

    public static int Of(long amount) => (int)Math.Clamp(amount, -Most, Most);

    public static int Add(int amount, long more) => Of(amount + more);

    public static int Negate(int amount) => Of(-(long)amount);

    /// <summary>Keeps a balance that was read from a text within the allowed range. No number at all becomes 0.</summary>
    public static double Limit(double balance) => double.IsNaN(balance) ? 0 : Math.Clamp(balance, -Most, Most);
}
