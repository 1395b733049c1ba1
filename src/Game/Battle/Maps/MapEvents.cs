namespace Lampway;

/// <summary>Something special on one map of the campaign. `Init` is called when the battle is loaded and can begin.</summary>
public class MapEvent : Component
{
    public virtual void Init() { }
}

/// <summary>The towers that a map announces as new.</summary>
public class NewTowerData
{
    /// <summary>The key of the text that announces the new towers.</summary>
    public string key = "";

    /// <summary>The templates of the new towers.</summary>
    public List<BaseTower> towers = [];
}

/// <summary>Announces new towers when the player begins a campaign battle on their map, until the map has been won.</summary>
public abstract class NewTowerEvent(int map) : MapEvent
{
    public NewTowerData newTowerData = new();

    public override void Init()
    {
        if (StartGameData.IsFromMenus && BaseUser.Instance.InfoData.GetMap(map) is not { Star: > 0 }
            && StartGameData.selectedMode is not (GameMode.TOURNAMENT or GameMode.HERO_TRIAL or GameMode.CHALLENGE))
        {
            SceneManager.Instance.PopUp(SceneNameConstants.NEW_TOWER_SCENE, newTowerData,
                onActive: _ => SetCamera(CameraController.CAMERA_STATE.LOCK), onDeactive: _ => SetCamera(CameraController.CAMERA_STATE.FREE));
        }
    }

    /// <summary>Locks the battle's view or frees it. Does nothing if the player has left the battle meanwhile.</summary>
    static void SetCamera(CameraController.CAMERA_STATE state)
    {
        if (!CameraController.IsNull)
            CameraController.Instance.cameraState = state;
    }
}

public class MapEvent1() : NewTowerEvent(map: 1);
public class MapEvent2() : NewTowerEvent(map: 2);
public class MapEvent3() : NewTowerEvent(map: 3);
public class MapEvent4() : NewTowerEvent(map: 4);
public class MapEvent5() : NewTowerEvent(map: 5);

/// <summary>Makes the great mill turn fast for a while when the side gate opens, as if it drove the gate.</summary>
public class MapEvent7 : MapEvent
{
    /// <summary>The figure of the mill that seems to drive the gate. The map's other mills have other figures.</summary>
    const string GreatMill = "land/windmill";

    const int SideGate = 2;
    const float WorkSeconds = 8, RunUpSeconds = .8f, RunDownSeconds = 2.5f, TopSpeed = 7;

    public Puppet? myAnim;

    public override void Init()
    {
        List<Puppet> figures = [];
        Node.GetAll(figures);
        myAnim ??= figures.Find(figure => figure.skin == GreatMill);
        EventManager.NewWaveStarted += OnNewWaveStarted;
    }

    public override void Destroyed() => EventManager.NewWaveStarted -= OnNewWaveStarted;

    void OnNewWaveStarted(int wave)
    {
        if (!GameData.Instance.usedGate.Contains(SideGate))
            return;

        EventManager.NewWaveStarted -= OnNewWaveStarted;
        if (myAnim is { } mill)
            Run(Work(mill));
    }

    IEnumerable<Wait> Work(Puppet mill)
    {
        World.Tweens.Run(mill, RunUpSeconds, done => mill.speed = float.Lerp(1, TopSpeed, done));
        yield return Wait.Seconds(WorkSeconds - RunDownSeconds);
        World.Tweens.Run(mill, RunDownSeconds, done => mill.speed = float.Lerp(TopSpeed, 1, done));
    }
}
