namespace Lampway;

/// <summary>What the nodes of a permanent upgrade tree do, and how they tell the player.</summary>
public abstract class UpgradeEffectData
{
    /// <summary>The numbers that the texts name; those of one node in the order of its placeholders.</summary>
    protected abstract IEnumerable<NodeValues> Shown { get; }

    public List<NodeValues> ShownOf(int node) => [.. Shown.Where(values => values.Node == node)];

    /// <summary>Fills in the text of one node. A node that isn't bought yet shows its first level; a faulty text is logged and comes out empty.</summary>
    public string GetDescription(int index, int level, string plainText)
    {
        object[] numbers = [.. ShownOf(index).Select(values => DescriptionUtils.Number(values.WrittenAt(Math.Max(level, 1))))];
        if (numbers.Length == 0)
            return plainText;

        try
        {
            return Grammar.Fill(plainText, numbers);
        }
        catch (FormatException)
        {
            Log.Error($"[Upgrade] {GetType().Name}, node {index}: '{plainText}' can't be filled in with its {numbers.Length} number(s); nothing is shown");
            return "";
        }
    }
}
