namespace Bake.Art;

/// <summary>Each line of <c>art/towers.txt</c> makes a tower and its icon; a family (<c>archer-…</c>) shares a page.</summary>
static class Towers
{
    const string File = "art/towers.txt";
    const float BattleScale = .41f;   // screen units to a unit of the kit
    const float IconSide = 44;        // screen units

    public static IEnumerable<Job> Plan(ContentFiles files) =>
        files.Lines(File).EachNamedOnce().GroupBy(line => line[0].Split('-')[0]).Select(family => PlanFamily(files, family.Key, [.. family]));

    static Job PlanFamily(ContentFiles files, string family, SourceLine[] lines)
    {
        var towers = lines.Select(line => (Name: $"towers/{line[0]}", Stack: Stack.Read(line, files))).ToList();
        return new Job($"towers/{family}", string.Join('\n', towers.Select(tower => $"{tower.Name} {tower.Stack.Recipe}")), output =>
        {
            var page = new PageWriter(lines[0]);
            foreach (var (name, stack) in towers)
            {
                page.Add(name, stack.PaintWithShadow(BattleScale * PageWriter.UsualDensity));
                page.Add($"{name}-icon", PaintIcon(stack));
            }
            page.Write(output, $"towers/{family}");
        });
    }

    /// <summary>Without the plinth, which all have and which would leave less room for what tells them apart.</summary>
    static Cutout PaintIcon(Stack tower)
    {
        var icon = tower.Pieces is [_, _, ..] ? tower with { Pieces = tower.Pieces[1..] } : tower;
        return icon.Paint(IconSide / Math.Max(icon.Bounds.Width, icon.Bounds.Height) * PageWriter.UsualDensity).Centred();
    }
}
