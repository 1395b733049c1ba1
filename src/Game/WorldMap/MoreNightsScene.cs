namespace Lampway;

/// <summary>Every lamp is lit. It shows the ways that lead on from here, and what opens those that are still shut.</summary>
public class MoreNightsScene : SceneController
{
    public WayOn nightmare = null!, hell = null!, endless = null!;

    public override object? Sample => new WaysOn(Nightmare: new(1, DifficultyType.NIGHTMARE), Hell: null);

    public override void OnSet(object? data)
    {
        var ways = data as WaysOn ?? WaysOn.Now;
        nightmare.Show(ways.Nightmare);
        hell.Show(ways.Hell);
        endless.SetOpen(true);
    }

    public override void OnShow()
    {
        BaseUser.Instance.InfoData.HasSeenWaysOn = true;
        BaseUser.Instance.InfoData.AddStackSaveData();
    }

    public void OnClickMap(WayOn way)
    {
        if (way.Battle is { } next)
            this.PostEvent(EventID.SelectMapWorldmap, new WorldmapSelectMapData(next.MapId, next.GameMode, next.DifficultyType));
    }

    public void OnClickEndless() => SceneManager.Instance.Close(this, () => FindingObjects.WorldMap?.OnClickBtnTournament());
}

/// <summary>Where the harder nights begin. What is open nowhere yet is null.</summary>
public record WaysOn(MapPlayData? Nightmare, MapPlayData? Hell)
{
    public static WaysOn Now => new(Next(DifficultyType.NIGHTMARE), Next(DifficultyType.HELL));

    /// <summary>The first map on which stars of that difficulty are still to be won.</summary>
    static MapPlayData? Next(DifficultyType difficulty)
    {
        var open = BaseUser.Instance.InfoData.Road.Where(map => map.CheckUnlockDifficulty(difficulty)).ToList();
        return (open.Find(map => !map.HasAllStars(difficulty)) ?? open.LastOrDefault()) is { } map ? new(map.Id, difficulty) : null;
    }
}

/// <summary>One of these ways: the place where it begins, what is to be had there, and a button that leads there.</summary>
public class WayOn : Component
{
    public Image place = null!;
    public Text placeName = null!;

    /// <summary>Shown while it is open, and while it is shut.</summary>
    public List<Node> open = [], shut = [];

    /// <summary>Where it begins, if that is a map of the road.</summary>
    public MapPlayData? Battle { get; private set; }

    public void Show(MapPlayData? battle)
    {
        Battle = battle;
        SetOpen(battle != null);
        if (battle == null)
            return;

        place.picture = World.Content.Load<Picture>(PathUtils.MapIcon(battle.MapId));
        placeName.key = LocalizeKey.MAP_NAME + battle.MapId;
    }

    public void SetOpen(bool isOpen)
    {
        open.ForEach(it => it.Active = isOpen);
        shut.ForEach(it => it.Active = !isOpen);
        place.look = isOpen ? Look.Normal : Look.Grey;
    }
}
