namespace Lampway;

/// <summary>What one map of the campaign has to show or to tell once the player can begin.</summary>
public class MapEvent : Component
{
    public virtual void Init() { }
}

/// <summary>The towers that a map is the first to permit.</summary>
public class NewTowerData
{
    /// <summary>Of the text that goes with them.</summary>
    public string key = "";

    /// <summary>As the ring offers them.</summary>
    public List<BaseTower> towers = [];
}

/// <summary>
/// Announces new towers as each battle begins, until that map has been won. Bots and tests don't read.
/// </summary>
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

    /// <summary>The battle may have been left meanwhile.</summary>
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

/// <summary>The great mill works the side gate: it races while that opens.</summary>
public class MapEvent7 : MapEvent
{
    /// <summary>The others only grind flour.</summary>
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
