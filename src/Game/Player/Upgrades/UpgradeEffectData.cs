namespace Lampway;

/// <summary>The values of one node of an upgrade tree, or those of each of its nodes, and how they are described to the player.</summary>
public abstract class UpgradeEffectData
{
    /// <summary>The values that fill the texts' placeholders. Those of one node are in the placeholders' order.</summary>
    protected abstract IEnumerable<NodeValues> Shown { get; }

    public List<NodeValues> ShownOf(int node) => [.. Shown.Where(values => values.Node == node)];

    /// <summary>The text of a node with its values. A node that isn't open shows its first level. A faulty text is logged and left empty.</summary>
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
