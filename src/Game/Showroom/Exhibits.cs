/*
 * Fills the gallery's cells with figures, towers, maps and pictures. Each class lists the names it
 * can show from the content, and Show puts one of them into the cell. Figures and towers then run
 * an endless routine that plays their clips in turn. A tap on a figure or a map loads a scene and
 * hands it what Show left in the puppet or in _scenery, so Show has to come first.
 */
using System.Text.RegularExpressions;

namespace Lampway;

/// <summary>A figure that stands, walks and fights in turn. A tap opens all its clips.</summary>
public class FigureExhibit : Exhibit
{
    const float Enlargement = 1.8f, HeightInCell = .66f, TurnSeconds = 2;

    public Puppet puppet = null!;

    public override IEnumerable<string> Names(Content content) => Figure.All(content.Files).SelectMany(figure => figure.Skins).Select(skin => skin.Name);

    public override void Show(string name)
    {
        var figure = FigureSkin.Find(World.Content.Files, name)!.Figure;
        var title = Translated(figure.Title);
        (puppet.skin, caption.text) = (name, name == figure.Name ? title : $"{title.Split(',')[0]} · {Path.GetFileName(name)}");
        // Fits the puppet into .66 of the cell's height, but never enlarges it beyond 1.8. In a
        // cell 200 high, one that is 100 screen units tall gets 200 × .66 / 100 = 1.32; one of 50
        // would get 2.64 and is held at 1.8.
        puppet.Node.Scale = new Vector2(Math.Min(Enlargement, Node.Get<Box>()!.size.Y * HeightInCell / (puppet.Height * Screen.UnitsPerWorldUnit)));
        Run(Perform(["idle", "run", figure.Rig.HasBone("muzzle") ? "attack_range" : "attack_melee"]));
    }

    public void OnClickFigure()
    {
        var skin = FigureSkin.Find(World.Content.Files, puppet.skin)!;
        World.Load(Gallery.Scene, alone: true, gallery => gallery!.Get<Gallery>()!.ShowFigure(skin));
    }

    IEnumerable<Wait> Perform(string[] clips)
    {
        while (true)
        {
            // Clips that the puppet lacks are passed over, and if it has none of them its first
            // one plays, so the endless loop always reaches a wait. Each is repeated whole until
            // two seconds are filled: one of .8 seconds runs three times, for 2.4.
            foreach (var clip in clips.Where(puppet.Clips.Contains).DefaultIfEmpty(puppet.Clips[0]))
                yield return Wait.Seconds(puppet.Play(clip, loop: true).Length * MathF.Ceiling(TurnSeconds / puppet.LengthOf(clip)));
        }
    }
}

/// <summary>A tower that is built, and whose crew then shoots and casts, again and again.</summary>
public class TowerExhibit : Exhibit
{
    public const string Folder = "TowerLooks/";

    const float TurnSeconds = 1.6f;

    /// <summary>
    /// The order counts: a family's place is the number in the text key, so "mage-1" is captioned
    /// from tower/tower_name_2_1.
    /// </summary>
    static readonly string[] Families = ["archer", "barracks", "mage", "golem"];
    static readonly string[] Turns = ["attack_range", "attack_range", "skill_1", "skill_2", "open", "close"];

    public Node stand = null!;

    public override IEnumerable<string> Names(Content content) => TemplatesIn(Folder, content);

    public override void Show(string name)
    {
        var (family, row) = (Array.IndexOf(Families, name.Split('-')[0]), name.Split('-')[1]);
        caption.text = LocalizeUtils.GetText($"tower/tower_name_{family}_{row}");

        // A look counts in world units, and a canvas in screen units.
        var look = World.Content.Template(Folder + name)!.Copy(stand);
        List<Visual> visuals = [];
        look.GetAll(visuals);
        foreach (var visual in visuals)
            (visual.sortingLayer, visual.Node.Position) = ("", visual.Node.Position * Screen.UnitsPerWorldUnit);
        Run(Perform(look.Get<StateAnimator>()!, [.. visuals.OfType<Puppet>()]));
    }

    static IEnumerable<Wait> Perform(StateAnimator tower, List<Puppet> figures)
    {
        while (true)
        {
            // A turn that no figure has a clip for is left out, and costs no wait.
            foreach (var clip in Turns.Where(clip => figures.Exists(figure => figure.Clips.Contains(clip))))
            {
                yield return Wait.Seconds(TurnSeconds);
                foreach (var figure in figures.Where(figure => figure.Clips.Contains(clip)))
                {
                    figure.Play(clip);
                    // After "open" no idle is queued, so that the figure isn't sent back to it
                    // before the next turn.
                    if (clip != "open")
                        figure.Queue("idle", loop: true);
                }
            }
            // This wait comes in every round, even if no clip fits, so the loop can't spin without
            // a pause. The wait before the next turn then leaves time for building.
            yield return Wait.Seconds(2 * TurnSeconds);
            tower.Fire("build");
        }
    }
}

/// <summary>A map in small. A tap opens it.</summary>
public class MapExhibit : Exhibit
{
    public Image picture = null!;

    string _scenery = "";

    public override IEnumerable<string> Names(Content content) => TemplatesIn(MapView.Folder, content);

    public override void Show(string name)
    {
        var plan = World.Content.Load<MapPlan>(_scenery = MapView.Folder + name)!;
        (picture.picture, caption.text) = (plan.icon, Translated(plan.title));
    }

    public void OnClickMap()
    {
        // A copy, so that the callback gets the map that was tapped, whatever the field holds by
        // then.
        var scenery = _scenery;
        World.Load(MapView.Scene, alone: true, view => view!.Get<MapView>()!.Show(scenery));
    }
}

public partial class PictureExhibit : Exhibit
{
    public Image picture = null!;

    /// <summary>In the order of their numbers: 2 before 10.</summary>
    public override IEnumerable<string> Names(Content content) =>
        Picture.All(content.Files).Keys.OrderBy(name => Numbers().Replace(name, number => number.Value.PadLeft(3, '0')), StringComparer.Ordinal);

    public override void Show(string name) => (picture.picture, caption.text) = (World.Content.Load<Picture>(name), Path.GetFileName(name));

    /// <summary>
    /// Finds the digits that Names pads to three places: "2" and "10" become "002" and "010", which
    /// an ordinal comparison puts in numeric order. Longer numbers stay as they are.
    /// </summary>
    [GeneratedRegex(@"\d+")]
    private static partial Regex Numbers();
}
