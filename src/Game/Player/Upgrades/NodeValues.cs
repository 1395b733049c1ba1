namespace Lampway;

/// <summary>One number that a node of an upgrade tree gives, at each of the node's levels. A level replaces the one before it.</summary>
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

    /// <summary>Written from level 1 on, as <c>2@4@6</c>. Without the column, or without a row, the node gives nothing.</summary>
    public static NodeValues Numbers(Row? row, string column, int node) => new(row, column, node, divisor: 1);

    /// <summary>Written and shown as 25, given as 0.25.</summary>
    public static NodeValues Percents(Row? row, string column, int node) => new(row, column, node, divisor: 100);

    public string Column { get; }

    /// <summary>Its place in the tree, from 0.</summary>
    public int Node { get; }

    /// <summary>0 until the tree has grown as far as this node.</summary>
    public float At(int treeLevel, int nodeLevel) => treeLevel > Node ? At(nodeLevel) : 0;

    public float At(int nodeLevel) => WrittenAt(nodeLevel) / _divisor;

    /// <summary>As the table has it and the player reads it. An old or edited profile may hold any level: below the first it is 0, beyond the last it stays the last.</summary>
    public float WrittenAt(int nodeLevel) => Math.Min(nodeLevel, _written.Count) is > 0 and var level ? _written[level - 1] : 0;
}
