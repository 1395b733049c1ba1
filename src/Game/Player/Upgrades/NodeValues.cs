namespace Lampway;

/// <summary>A value that a node of an upgrade tree gives, at each level of the node. That of a higher level replaces the lower ones.</summary>
public sealed class NodeValues
{
    readonly List<float> _written;
    readonly float _divisor;

    NodeValues(Row? row, string column, int node, float divisor)
    {
        _written = row?.Floats(column) ?? [];
        Column = column;
        Node = node;
        _divisor = divisor;
    }

    /// <summary>Values from a column like <c>2@4@6</c>, beginning with level 1. Without the column or the row, all are 0.</summary>
    public static NodeValues Numbers(Row? row, string column, int node) => new(row, column, node, divisor: 1);

    /// <summary>Percentages from a column. The table and the texts have 25 where the game gets 0.25.</summary>
    public static NodeValues Percents(Row? row, string column, int node) => new(row, column, node, divisor: 100);

    public string Column { get; }

    /// <summary>The index of the node in its tree.</summary>
    public int Node { get; }

    /// <summary>The value at a level of the node; 0 if the node isn't open yet. The tree's level is the number of its open nodes.</summary>
    public float At(int treeLevel, int nodeLevel) => treeLevel > Node ? At(nodeLevel) : 0;

    public float At(int nodeLevel) => WrittenAt(nodeLevel) / _divisor;

    /// <summary>The value as the table and the texts have it, such as 25 for 25 %. 0 below level 1; above the last level, the last value.</summary>
    public float WrittenAt(int nodeLevel) => Math.Min(nodeLevel, _written.Count) is > 0 and var level ? _written[level - 1] : 0;
}
