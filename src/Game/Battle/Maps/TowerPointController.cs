namespace Lampway;

/// <summary>A build spot, where one tower can stand.</summary>
public class TowerPointController : Component, ITappable
{
    /// <summary>How far in front of the spot a hero sent to it may stand, in world units, best first. Nearer, he hides more of the tower.</summary>
    static readonly ImmutableArray<float> Steps = [1, .8f, .6f, .4f];

    public Sprite? myRenderer;

    /// <summary>The tower on the spot, or null. The spot itself is visible only while it is empty.</summary>
    public BaseTower? myTower
    {
        get;
        set
        {
            field = value;
            SetVisible(value == null);
        }
    }

    /// <summary>Where the soldiers of a barracks on this spot first stand.</summary>
    public Vector3 defaultPos { get; set; }

    public Vector3 Position => Node.WorldPosition;

    /// <summary>Where a hero stands who is sent to the spot: right in front of it or, if there is no room, at <see cref="defaultPos"/>.</summary>
    public Vector3 Front
    {
        get
        {
            foreach (var step in Steps)
            {
                var place = MapController.OnMap(Position.AsVector2() - new Vector2(0, step));
                if (MapController.Instance.HasFooting(place))
                    return place;
            }
            return defaultPos;
        }
    }

    /// <summary>True if something is left to buy on the spot, whatever it costs: a tower, an upgrade or a skill.</summary>
    public bool CanGrow => myTower is not { } tower
        || Array.Exists(tower.nextLevelTower, static next => GameData.Instance.CheckTowerUnlock(next.id, next.level, next.branch))
        || (tower.nextLevelTower is [] && tower.mySkills.Exists(static tracker => tracker.level + 1 < tracker.skill.MaxLevel));

    public void Place(Vector3 position, Vector3 rally)
    {
        Node.WorldPosition = position;
        defaultPos = rally;
    }

    public void SetVisible(bool visible) => myRenderer?.enabled = visible;

    public void OnPressed() => TowerOption.Instance.OpenFor(this);
}
