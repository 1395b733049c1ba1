/*
 * Fills the cells of an Exhibition with figures, towers, maps or pictures. The Exhibition asks its
 * cell template for Names, copies the template for the names that its tab holds, sets the copy's
 * size and then calls Show on the copy. Names therefore runs on a cell that shows nothing yet,
 * while Show can rely on the size of its Box. Show expects a name that Names has returned, because
 * the lookups in it don't handle a missing one. Figures and maps also answer clicks, by loading a
 * scene of their own for what the cell shows.
 */
using System.Text.RegularExpressions;

namespace Lampway;

/// <summary>A figure that stands, walks and fights in turn, as far as it has clips for that. A click opens all its clips.</summary>
public class FigureExhibit : Exhibit
{
    /// <summary>
    /// Enlargement is an upper limit; HeightInCell is the share of the cell's height that a figure
    /// may fill.
    /// </summary>
    const float Enlargement = 1.8f, HeightInCell = .66f, TurnSeconds = 2;

    public Puppet puppet = null!;

    public override IEnumerable<string> Names(Content content) => Figure.All(content.Files).SelectMany(figure => figure.Skins).Select(skin => skin.Name);

    public override void Show(string name)
    {
        // Names lists skins, not figures, so the figure is reached through its skin.
        var figure = FigureSkin.Find(World.Content.Files, name)!.Figure;
        var title = Translated(figure.Title);
        // The skin comes first, because the puppet's height and clips are read further down.
        puppet.skin = name;
        // The skin that shares its figure's name gets the full title. Other skins get the title up
        // to its first comma and their own file name: "Anna, the Archer" with the skin
        // "heroes/anna-red" gives "Anna · anna-red".
        caption.text = name == figure.Name ? title : $"{title.Split(',')[0]} · {Path.GetFileName(name)}";
        // In a cell 200 high, a figure 100 screen units tall is scaled by 200 * .66 / 100 = 1.32.
        // One 50 tall would get 2.64 and is held at 1.8.
        puppet.Node.Scale = new Vector2(Math.Min(Enlargement, Node.Get<Box>()!.size.Y * HeightInCell / (puppet.Height * Screen.UnitsPerWorldUnit)));
        Run(Perform(["idle", "run", figure.Rig.HasBone("muzzle") ? "attack_range" : "attack_melee"]));
    }

    public void OnClickFigure()
    {
        // Looked up before loading, so that the callback needs nothing from this cell.
        var skin = FigureSkin.Find(World.Content.Files, puppet.skin)!;
        World.Load(Gallery.Scene, alone: true, gallery => gallery!.Get<Gallery>()!.ShowFigure(skin));
    }

    IEnumerable<Wait> Perform(string[] clips)
    {
        // Has no end of its own; it goes on for as long as the routine runs.
        while (true)
        {
            // Clips that the puppet lacks are skipped, and if it has none of them, its first clip
            // plays instead. The wait is a whole number of repetitions lasting at least
            // TurnSeconds, so that no clip is cut off: one of .75 seconds plays 3 times, for 2.25
            // seconds.
            foreach (var clip in clips.Where(puppet.Clips.Contains).DefaultIfEmpty(puppet.Clips[0]))
                yield return Wait.Seconds(puppet.Play(clip, loop: true).Length * MathF.Ceiling(TurnSeconds / puppet.LengthOf(clip)));
        }
    }
}

/// <summary>A tower that is built and then works, again and again.</summary>
public class TowerExhibit : Exhibit
{
    public const string Folder = "TowerLooks/";

    /// <summary>
    /// The position in this list becomes part of a text key, so a new order would change the
    /// captions.
    /// </summary>
    static readonly ImmutableArray<string> Families = ["archer", "barracks", "mage", "golem"];

    public TowerModel stand = null!;

    public override IEnumerable<string> Names(Content content) => TemplatesIn(Folder, content);

    public override void Show(string name)
    {
        // The name must have a hyphen: "mage-3" gives family 2 and row 3, hence the key
        // "tower/tower_name_2_3".
        var family = Families.IndexOf(name.Split('-')[0]);
        var row = name.Split('-')[1];
        caption.text = LocalizeUtils.GetText($"tower/tower_name_{family}_{row}");
        stand.Show(World.Content.Template(Folder + name)!);
    }
}

/// <summary>A small picture of a map. A click shows the map in a <see cref="MapView"/>, not a battle.</summary>
public class MapExhibit : Exhibit
{
    public Image picture = null!;

    string _scenery = "";

    public override IEnumerable<string> Names(Content content) => TemplatesIn(MapView.Folder, content);

    public override void Show(string name)
    {
        // Keeps the full template name, folder included, since MapView.Show needs it after a
        // click.
        var plan = World.Content.Load<MapPlan>(_scenery = MapView.Folder + name)!;
        picture.picture = plan.icon;
        caption.text = Translated(plan.title);
    }

    public void OnClickMap()
    {
        // The callback captures this local and not the cell.
        var scenery = _scenery;
        World.Load(MapView.Scene, alone: true, view => view!.Get<MapView>()!.Show(scenery));
    }
}

public partial class PictureExhibit : Exhibit
{
    public Image picture = null!;

    /// <summary>The names of all pictures, sorted, with numbers by their value: 2 before 10.</summary>
    public override IEnumerable<string> Names(Content content) =>
        Picture.All(content.Files).Keys.OrderBy(name => Numbers().Replace(name, number => number.Value.PadLeft(3, '0')), StringComparer.Ordinal);

    public override void Show(string name)
    {
        picture.picture = World.Content.Load<Picture>(name);
        caption.text = Path.GetFileName(name);
    }

    /// <summary>
    /// Finds the runs of digits that Names pads to three places for sorting: "rock2" is compared as
    /// "rock002" and so comes before "rock10". The returned names stay unpadded.
    /// </summary>
    [GeneratedRegex(@"\d+")]
    private static partial Regex Numbers();
}
