namespace Lampway;

/// <summary>Shows the shared widgets, and below them each feature's own: those in the file named after it, as BattleWidgets.</summary>
public class WidgetsPage : Component
{
    const string Ending = "Widgets";

    /// <summary>Holds the cards.</summary>
    public Node sheets = null!;
    public Node card = null!;

    public static bool IsSheet(string template) => template.EndsWith(Ending);

    /// <summary>The profile and the popups are the game's own.</summary>
    public override void Created()
    {
        if (RootScene.IsNull)
            Startup.StartServices(World);

        foreach (var name in World.Content.TemplateNames.Where(IsSheet))
        {
            // One that is being written may have mistakes; they are told, and the others are shown.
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
