namespace Lampway;

/// <summary>Shows the shared widgets and, below them, those of each template whose name ends in Widgets, like BattleWidgets.</summary>
public class WidgetsPage : Component
{
    const string Ending = "Widgets";

    /// <summary>The parent of the cards, which show the widgets of one file each.</summary>
    public Node sheets = null!;
    public Node card = null!;

    public static bool IsSheet(string template) => template.EndsWith(Ending);

    /// <summary>Starts the services if they aren't running: some widgets show the profile or open popups.</summary>
    public override void Created()
    {
        if (RootScene.IsNull)
            Startup.StartServices(World);

        foreach (var name in World.Content.TemplateNames.Where(IsSheet))
        {
            // A file that is still being written may contain mistakes. They are logged, and the other files are shown.
            if (World.Content.Template(name) is not { } widgets)
                continue;

            var shown = card.Copy(sheets);
            shown.Name = name;
            shown.Child("cardtitle")!.Get<Text>()!.text = name[..^Ending.Length];
            shown.Get<Box>()!.size += widgets.Get<Box>()!.size with { X = 0 };
            widgets.Copy(shown.Child("body"));
        }
    }

    public void ShowOnly(string sheet)
    {
        Node.Active = true;
        foreach (var shown in sheets.Children)
            shown.Active = shown.Name == sheet;
    }
}
