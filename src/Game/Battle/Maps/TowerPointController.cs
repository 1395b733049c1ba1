namespace Lampway;

/// <summary>A place where one tower can stand.</summary>
public class TowerPointController : Component, ITappable
{
    /// <summary>World units before it: at the first a hero hides neither its tower nor its flag, at the last he hides little of them.</summary>
    static readonly ImmutableArray<float> Steps = [1, .8f, .6f, .4f];

    public Sprite? myRenderer;

    /// <summary>None while it is empty, and only then the spot itself is seen.</summary>
    public BaseTower? myTower
    {
        get;
        set
        {
            field = value;
            SetVisible(value == null);
        }
    }

    /// <summary>Where the soldiers of a barracks on it first stand.</summary>
    public Vector3 defaultPos { get; set; }

    public Vector3 Position => Node.WorldPosition;

    /// <summary>Where a hero stands who is sent to it: right before it, or on its road if he can't.</summary>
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

    /// <summary>Gold could still make more of it.</summary>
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
