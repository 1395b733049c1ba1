namespace Lampway;

/// <summary>Shows the game's makers its art of one kind, such as figures or maps, with names and sorted into tabs.</summary>
public class Exhibition : Component
{
    public ToggleGroup tabs = null!;
    public ScrollArea wall = null!;

    /// <summary>The template of the cells. Each cell shows one thing.</summary>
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

/// <summary>A tab of an <see cref="Exhibition"/>.</summary>
public class Shelf : Component
{
    /// <summary>What the names on this tab begin with.</summary>
    public List<string> holds = [];
    public int columns;
    public Vector2 cell;
}

/// <summary>One cell of an <see cref="Exhibition"/>.</summary>
public abstract class Exhibit : Component
{
    public Text caption = null!;

    /// <summary>The names of everything that cells of this kind can show.</summary>
    public abstract IEnumerable<string> Names(Content content);

    public abstract void Show(string name);

    /// <summary>Translates a figure's or a map's title. Their files contain it in English, so this searches the English texts for its key.</summary>
    public static string Translated(string title)
    {
        var english = TextTable.Of(World.Current.Content.Files, Languages.English)!;
        return english.Entries.FirstOrDefault(entry => entry.Value.Text == title).Key is { } key ? LocalizeUtils.GetText(key) : title;
    }

    /// <summary>The names of all templates in a folder, without the folder.</summary>
    protected static IEnumerable<string> TemplatesIn(string folder, Content content) =>
        content.TemplateNames.Where(name => name.StartsWith(folder)).Select(name => name[folder.Length..]);
}
