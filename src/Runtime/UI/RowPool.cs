namespace Runtime;

/// <summary>Rows of a list that are no longer needed, to use again. Kept separately for each template.</summary>
sealed class RowPool
{
    readonly Dictionary<Component, Stack<Component>> _spareByTemplate = [], _homeOfRow = [];

    public Component Take(Component template, Node parent)
    {
        if (!_spareByTemplate.TryGetValue(template, out var spare))
            _spareByTemplate[template] = spare = [];

        Component? row = null;
        while (!row.Exists() && spare.TryPop(out var next))
            row = next;
        if (!row.Exists())
        {
            row = template.Node.Copy(parent).ComponentSpan[template.Node.ComponentSpan.IndexOf(template)];
            _homeOfRow[row] = spare;
        }
        row.Node.Active = true;
        return row;
    }

    /// <summary>Takes a row back, but leaves it active. If it is taken again at once, a press on it continues.</summary>
    public void Give(Component? row)
    {
        if (row != null && _homeOfRow.TryGetValue(row, out var spare))
            spare.Push(row);
    }
}
