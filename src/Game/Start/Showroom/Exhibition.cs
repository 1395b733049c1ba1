namespace Lampway;

/// <summary>All there is of one kind of art, with names, a shelf at a time.</summary>
public class Exhibition : Component
{
    public ToggleGroup tabs = null!;
    public ScrollArea wall = null!;

    /// <summary>What shows one thing.</summary>
    public Exhibit exhibit = null!;

    public override void Started() => OnTab();

    public void OnTab()
    {
        if (tabs.Chosen?.Node.Get<Shelf>() is not { } shelf)
            return;

        foreach (var cell in wall.Content.Children.ToList())
            cell.Destroy();
        wall.Content.Get<Stack>()!.columns = shelf.columns;
        wall.Place = Vector2.Zero;

        var names = exhibit.Names(World.Content).ToList();
        foreach (var name in shelf.holds.SelectMany(beginning => names.Where(name => name.StartsWith(beginning))))
        {
            var cell = exhibit.Node.Copy(wall.Content);
            cell.Name = name.Replace('/', '-');
            cell.Get<Box>()!.size = shelf.cell;
            cell.Get<Exhibit>()!.Show(name);
        }
    }
}

/// <summary>A tab of an exhibition.</summary>
public class Shelf : Component
{
    /// <summary>The beginnings of the names that it shows.</summary>
    public List<string> holds = [];
    public int columns;
    public Vector2 cell;
}

/// <summary>One cell of an exhibition.</summary>
public abstract class Exhibit : Component
{
    public Text caption = null!;

    /// <summary>All that cells of this kind can show.</summary>
    public abstract IEnumerable<string> Names(Content content);

    public abstract void Show(string name);

    /// <summary>Figures and maps bear the English names of what they show, and so lead to those in the player's language.</summary>
    public static string Translated(string title)
    {
        var english = TextTable.Of(World.Current.Content.Files, Languages.English)!;
        return english.Entries.FirstOrDefault(entry => entry.Value.Text == title).Key is { } key ? LocalizeUtils.GetText(key) : title;
    }

    /// <summary>What follows the folder in the names of the templates that lie in it.</summary>
    protected static IEnumerable<string> TemplatesIn(string folder, Content content) =>
        content.TemplateNames.Where(name => name.StartsWith(folder)).Select(name => name[folder.Length..]);
}
