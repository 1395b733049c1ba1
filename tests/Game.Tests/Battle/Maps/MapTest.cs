namespace Lampway.Tests;

/// <summary>Base of tests on a map with its camera and call-wave buttons, but without a battle.</summary>
public abstract class MapTest : GameTest
{
    protected static MapController Map => MapController.Instance;
    protected static CameraController View => CameraController.Instance;
    protected static UIManager UI => UIManager.Instance;

    /// <summary>Opens a map whose next wave has these enemies.</summary>
    protected void Open(int map, params EnemySpawnInfo[] wave) => Open(new Battleground(GameMode.CAMPAIGN, map), wave);

    protected void Open(Battleground ground, params EnemySpawnInfo[] wave)
    {
        StartServices();
        ground.Choose(ground.Difficulties[0]);
        foreach (var enemy in wave)
            GameData.Instance.AddEnemy(0, enemy);
        GameData.Instance.CreateWaveStatistic(0);

        Make("Battle/parts/battlecamera");
        var controls = new Node("controls");
        controls.Add<Canvas>();
        Make("Battle/parts/wavebuttons", controls);
        Make("Battle/parts/towerring", controls);
        controls.Add<UIManager>().wavepreview = Make("Battle/parts/wavepreview", controls).Get<WaveInfoManager>();
        Make(ground.Map);
        Player.Step(.5f);
    }

    protected void TapMap(float x, float y) => View.Tap(View.myCamera.ToScreen(new Vector3(x, y, 0)));

    Node Make(string template, Node? parent = null) => World.Content.Template(template)!.Copy(parent);
}
