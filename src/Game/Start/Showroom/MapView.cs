/*
 * Displays one map plan and, on request, a staged battle or the outlines of its ground. Whoever
 * loads the scene calls Show with a full template name, folder included; the button handlers
 * depend on the plan that it stores. The battle is filled on first use: random towers on the build
 * spots, then marchers that move themselves along the lanes.
 */
namespace Lampway;

/// <summary>Shows a map with its build spots or levels. On battle maps, buttons also show towers and enemies, and the walkable ground.</summary>
public class MapView : Component
{
    public const string Scene = "mapview", Folder = "Scenery/";

    /// <summary>World units between two marching enemies.</summary>
    const float MarchersApart = 1.25f;

    public Camera camera = null!;
    public Text heading = null!;
    public Node spots = null!, battle = null!, rims = null!;
    public Node fight = null!, ground = null!;
    public Node spot = null!;
    public Line rim = null!;
    public Marcher marcher = null!;

    /// <summary>
    /// Null until Show has run.
    /// </summary>
    MapPlan? _plan;

    public void Show(string scenery)
    {
        _plan = World.Content.Template(scenery)!.Copy(Node).Get<MapPlan>()!;
        heading.text = Exhibit.Translated(_plan.title);
        // Fits the whole map into a 16:9 view. A map of 32 by 10 needs a height of 32 * 9 / 16 =
        // 18 for its width, so half the height is 9.
        camera.halfHeight = Math.Max(_plan.size.Y, _plan.size.X * 9 / 16) / 2;
        foreach (var place in _plan.spots)
            Put(spot, spots, place);

        // The world map has neither battles nor walkable ground, so it doesn't need these buttons.
        var area = _plan.Node.Get<WalkArea>();
        fight.Active = ground.Active = area != null;
        if (area == null)
            return;

        foreach (var corners in area.blocked.Select(outline => outline.points).Append(area.walkable))
        {
            // Pairs each corner with the next and the last with the first, which closes the
            // outline: A, B, C gives AB, BC and CA.
            foreach (var (from, to) in corners.Zip([.. corners.Skip(1), corners[0]]))
            {
                var line = rim.Node.Copy(rims).Get<Line>()!;
                (line.from, line.to) = (from, to);
            }
        }
    }

    public override void Step()
    {
        if (World.Input.WentDown(Key.Escape))
            OnClickLeave();
    }

    public void OnClickGround() => rims.Active = !rims.Active;

    public void OnClickBattle()
    {
        (battle.Active, spots.Active) = (spots.Active, battle.Active);
        // Once filled, the battle is just shown and hidden, so its towers and enemies stay the
        // same.
        if (battle.Children.Count > 0)
            return;

        var towers = World.Content.TemplateNames.Where(name => name.StartsWith(TowerExhibit.Folder)).ToList();
        foreach (var place in _plan!.spots)
            Put(World.Content.Template(towers[World.Looks.Next(towers.Count)])!, battle, place);
        // Leaves out enemies without "run_90", which a Marcher plays on steep stretches.
        March(new(Figure.All(World.Content.Files).Where(figure => figure.Name.StartsWith("enemies/") && figure.Rig.Clip("run_90") != null)));
    }

    public void OnClickLeave() => World.Load("land", alone: true);

    static void Put(Node template, Node parent, Vector2 place) => template.Copy(parent).Position = MapController.OnMap(place);

    /// <summary>Fills the roads with enemies, at most one of each kind.</summary>
    void March(Queue<Figure> enemies)
    {
        foreach (var road in _plan!.roads.Select(middle => new Road(middle.points, _plan.Field)))
        {
            // The length is tested before an enemy is taken, so none is lost at the end of a road.
            // A first lane 5 units long gets marchers at 1.25, 2.5 and 3.75.
            for (var way = MarchersApart; way < road.wayPoint[0].length && enemies.TryDequeue(out var enemy); way += MarchersApart)
            {
                var walker = marcher.Node.Copy(battle).Get<Marcher>()!;
                walker.puppet.skin = enemy.Name;
                // The count falls by one with each enemy taken, so successive marchers go to
                // different lanes in turn.
                walker.Lane = road.wayPoint[enemies.Count % Road.Lanes];
                walker.Way = way;
            }
        }
    }
}
