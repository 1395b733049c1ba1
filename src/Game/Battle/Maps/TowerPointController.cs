namespace Lampway;

/// <summary>A place where one tower can stand.</summary>
public class TowerPointController : Component, ITappable
{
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
