namespace Lampway;

/// <summary>A short scene with its own camera, which the player can skip. The battle goes on, but its controls are hidden.</summary>
public abstract class MapCutScene : Component
{
    /// <summary>The height of a scene's view until a Shot sets another, as a share of the battle's.</summary>
    const float Closeness = .58f;

    public Camera camOverview = null!;
    public Cutscene cues = null!;

    protected static CameraController BattleView => CameraController.Instance;

    public override void Created()
    {
        camOverview.halfHeight = BattleView.OrthographicSize * Closeness;
        UIManager.Instance.CloseCurrentUI(isFree: true);   // otherwise the first tap after the scene could count for an order that is still open
        BattleView.SetToDefaultPosition();
        SetControls(false);

        // The banner of the last wave appears in the middle of the battle's view, so move that to where the scene begins.
        BattleView.SetPosition(camOverview.Node.WorldPosition);
    }

    public override void Started() => cues.Play();

    /// <summary>Gives the battle back to the player, however the scene has ended.</summary>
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

/// <summary>The first scene on the Lender's Rock: the dragon Embral sits near the gate lamps, then flies to her rock.</summary>
public class CutSceneStartMap20Controller : MapCutScene
{
    /// <summary>The figure of the dragon Embral while she lands in the scene. Hidden when the boss herself appears.</summary>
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

    /// <summary>Brings the heroes back onto the map and ends the scene.</summary>
    public void ShowAllHero()
    {
        foreach (var hero in _listHeroes)
        {
            hero.Node.Active = true;

            // Also loads his skills again. Some begin only then, and had ended because he was hidden.
            hero.InitHero(isFirst: true);
        }
        _listHeroes.Clear();
        Node.Destroy();
    }
}

/// <summary>The second scene on the Lender's Rock: the dragon Embral gives up, and her Steward turns over his hourglass.</summary>
public class CutSceneEndWaveMap20Controller : MapCutScene
{
    /// <summary>A figure of the next boss, the Steward. It stays on the map after the scene until he comes himself.</summary>
    public StandIn boss = null!;

    public override void Created()
    {
        base.Created();
        DisableCameraInGame();
    }

    /// <summary>Ends the scene and lets the Steward come at once. Gives the battle's view back first, because his name appears in it.</summary>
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

/// <summary>A figure that stands on the map in place of an enemy, until that enemy has come.</summary>
public class StandIn : Component
{
    public int enemy;

    public override void Step()
    {
        if (!GameController.IsNull && GameController.Instance.waveController.mapCheckEnemy.GetValueOrDefault(enemy) > 0)
            Node.Destroy();
    }
}
