namespace Lampway;

/// <summary>A short scene during a battle, which goes on behind it. It has its own camera. Until it ends, only the button for skipping it works.</summary>
public abstract class MapCutScene : Component
{
    /// <summary>The height of the scene's view, as a share of the battle's.</summary>
    const float Closeness = .58f;

    public Camera camOverview = null!;
    public Cutscene cues = null!;

    protected static CameraController BattleView => CameraController.Instance;

    public override void Created()
    {
        camOverview.halfHeight = BattleView.OrthographicSize * Closeness;
        UIManager.Instance.CloseCurrentUI(isFree: true);   // otherwise an order may still be open, and the first tap after the scene would count for it
        BattleView.SetToDefaultPosition();
        SetControls(false);

        // A banner appears in the middle of the battle's view, so that view follows the scene's.
        BattleView.SetPosition(camOverview.Node.WorldPosition);
    }

    /// <summary>Starts the scene. Not earlier, because it needs everything that the map has set up.</summary>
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

/// <summary>The first scene on the Lender's Rock: Embral looks at the lamps, then sits down on her rock.</summary>
public class CutSceneStartMap20Controller : MapCutScene
{
    /// <summary>The figure of Embral while she lands. Hidden when the real one appears.</summary>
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
            hero.InitHero(isFirst: false);
        }
        _listHeroes.Clear();
        Node.Destroy();
    }
}

/// <summary>The second scene on the Lender's Rock: Embral gives up, and her Steward turns over his hourglass.</summary>
public class CutSceneEndWaveMap20Controller : MapCutScene
{
    /// <summary>A figure of the Steward, which stays on the map after the scene until he comes himself.</summary>
    public StandIn boss = null!;

    public override void Created()
    {
        base.Created();
        DisableCameraInGame();
    }

    /// <summary>Ends the scene and lets the Steward come at once. The player gets the view back first, because his name appears in the middle of it.</summary>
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
