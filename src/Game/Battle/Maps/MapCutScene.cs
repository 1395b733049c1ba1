namespace Lampway;

/// <summary>A short scene in the middle of a battle, which goes on behind it. It has a view of its own, and until it ends no control answers but its button to skip it.</summary>
public abstract class MapCutScene : Component
{
    /// <summary>The share of the usual view that it shows.</summary>
    const float Closeness = .58f;

    public Camera camOverview = null!;
    public Cutscene cues = null!;

    protected static CameraController BattleView => CameraController.Instance;

    public override void Created()
    {
        camOverview.halfHeight = BattleView.OrthographicSize * Closeness;
        UIManager.Instance.CloseCurrentUI(isFree: true);   // or the first tap after the scene would be a point for nobody
        BattleView.SetToDefaultPosition();
        SetControls(false);

        // A banner appears in the middle of the battle's view, wherever that is.
        BattleView.SetPosition(camOverview.Node.WorldPosition);
    }

    /// <summary>Its cues find all that the map has set up.</summary>
    public override void Started() => cues.Play();

    /// <summary>However it ends, the player has his battle back.</summary>
    public override void Destroyed()
    {
        if (!CameraController.IsNull)
            GiveBattleBack();
    }

    public abstract void SkipCutScene();

    public void DisableCameraInGame() => BattleView.Node.Active = false;
    public void EnableCameraInGame() => BattleView.Node.Active = true;

    protected void GiveBattleBack()
    {
        EnableCameraInGame();
        BattleView.SetToDefaultPosition();
        SetControls(true);
    }

    static void SetControls(bool areOn) => UIManager.Instance.mainGraphicRaycaster?.enabled = areOn;
}

/// <summary>Embral takes a look at the lamps, and then her seat.</summary>
public class CutSceneStartMap20Controller : MapCutScene
{
    /// <summary>As she lands, until she herself sits there.</summary>
    public Node landing = null!;

    List<BaseHero> _listHeroes = [];

    SpawnBossInMap? Spawner => field ??= World.First<SpawnBossInMap>();

    public override void Step() => landing.Active &= Spawner?.IsBossSpawned() != true;

    public override void SkipCutScene()
    {
        Spawner?.SpawnEnemy();
        EnableCameraInGame();
        ShowAllHero();
    }

    public void HideAllHero()
    {
        _listHeroes = HeroSpawner.Instance.GetListHeroActive();
        foreach (var hero in _listHeroes)
            hero.Node.Active = false;
    }

    /// <summary>They take the field again, and the scene is over.</summary>
    public void ShowAllHero()
    {
        foreach (var hero in _listHeroes)
        {
            hero.Node.Active = true;
            hero.InitHero(isFirst: false);
        }
        _listHeroes.Clear();
        Node.Destroy();
    }
}

/// <summary>Embral lies down, and her Steward turns his glass over.</summary>
public class CutSceneEndWaveMap20Controller : MapCutScene
{
    /// <summary>The Steward, who waits where the scene has left him.</summary>
    public StandIn boss = null!;

    public override void Created()
    {
        base.Created();
        DisableCameraInGame();
    }

    /// <summary>He comes at once, and is announced where the player looks from now on.</summary>
    public override void SkipCutScene()
    {
        GiveBattleBack();
        this.PostEvent(EventID.SkipChangePhase20);
        EndCutScene();
    }

    public void EndCutScene()
    {
        boss.Node.MoveTo(MapController.Instance.Node, keepPlace: true);
        Node.Destroy();
    }
}

/// <summary>It stands on the map for an enemy, until he himself has come.</summary>
public class StandIn : Component
{
    public int enemy;

    public override void Step()
    {
        if (!GameController.IsNull && GameController.Instance.waveController.mapCheckEnemy.GetValueOrDefault(enemy) > 0)
            Node.Destroy();
    }
}
