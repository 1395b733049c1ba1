namespace Lampway;

/// <summary>A panel with which testers change the running battle. Only visible in test builds.</summary>
public class CheatUI : Component
{
    const int MoreGold = 2000, MoreHealth = 10_000;
    const int LowFrameRate = 15, TestSpeed = 20;
    const float AttackIntervalShare = .5f;

    /// <summary>A radius around the middle of the map that includes every unit, in world units.</summary>
    const float WholeMap = 100;

    /// <summary>How many seconds a search for units lasts. It finds each one once.</summary>
    const float MomentSeconds = .1f;

    /// <summary>The lower limit for a typed tower family or branch: none, because any negative number means a random one.</summary>
    const int AnyOne = int.MinValue;
    const int LastFamily = 3, LastBranch = 2, LastMageBranch = 1;
    const int PlainUpgrades = 2, SkillLevels = 3, SkillsOfTower = 2;

    const float FaintAlpha = .05f;

    public Node btnCheat = null!, cheatPanel = null!;

    /// <summary>The button that shows hidden controls again. It is behind <see cref="btnCheat"/>, so it only works while that is hidden.</summary>
    public Group btnHideHUD = null!;
    public TextInput towerIdInput = null!, branchIdInput = null!, healthInput = null!;

    /// <summary>What is hidden for a picture of the battle, besides the frame rate and the log.</summary>
    public List<Node> listHUD = [];

    FPS? _textFPS;
    int _speedCurrent;
    bool _isHideHUD;

    static GameData Battle => GameData.Instance;

    public override void Created()
    {
        btnCheat.Active = btnHideHUD.Node.Active = LockScene.Instance.IsTest;
        _textFPS = World.First<FPS>();
    }

    /// <summary>Shows the frame rate and the log again, because other screens use them, too.</summary>
    public override void Destroyed()
    {
        if (_isHideHUD && !SceneManager.IsNull)
            ShowTestDisplays(true);
    }

    public void OnClickCheatBtn() => cheatPanel.Active = !cheatPanel.Active;

    public void OnClickSkipBtn() => GameController.Instance.waveController.SkipWave();

    public void OnClickGoldBtn() => Battle.Gold += MoreGold;

    public void OnClickHpBtn() => Battle.CurrentHealth = Battle.TotalHealth;

    public void OnClickHp1000Btn()
    {
        if (NumberIn(healthInput, least: 0, most: int.MaxValue) is { } lives)
            Battle.CurrentHealth = Battle.TotalHealth = lives;
    }

    public void OnClickHPUnit() => ForAll(LayerConstants.ALLY_ONLY, static unit => unit.AddHealth(MoreHealth));

    public void OnClickHPEnemy() => ForAll(LayerConstants.ENEMY_ONLY, static unit => unit.AddHealth(MoreHealth));

    public void OnClickUnitSpeed()
    {
        foreach (var layer in new[] { LayerConstants.ALLY_ONLY, LayerConstants.ENEMY_ONLY, LayerConstants.TOWER_ONLY })
            ForAll(layer, HurryAttacks);
    }

    public void OnClickWinBtn() => EndBattle(isVictory: true);

    public void OnClickLoseBtn() => EndBattle(isVictory: false);

    /// <summary>Lowers the frame rate, until the game is restarted or the battery saver is switched.</summary>
    public void OnClickLowFps() => World.Host.Device.FrameRate = LowFrameRate;

    /// <summary>Switches between 20-fold speed and the speed from before.</summary>
    public void OnClickSpeedX10()
    {
        var battle = GamePlayScene.Instance;
        if (battle.currentSpeed == TestSpeed)
        {
            battle.SetSpeed(_speedCurrent);
            return;
        }

        _speedCurrent = battle.currentSpeed;
        battle.SetSpeed(TestSpeed);
    }

    public void OnClickAutoBuild()
    {
        if (NumberIn(towerIdInput, AnyOne, LastFamily) is not { } family || NumberIn(branchIdInput, AnyOne, LastBranch) is not { } branch)
            return;

        foreach (var spot in MapController.Instance.Spots)
            BuildUp(spot, family, branch);
        TowerOption.Instance.Close();
    }

    public void ShowHideHUD()
    {
        _isHideHUD = !_isHideHUD;
        if (_isHideHUD)
        {
            UIManager.Instance.CloseCurrentUI(isFree: true);
            NativeHelper.Instance.ShowToast("Click where the button \"Cheats\" was to get all this back.", isLong: false);
        }
        btnHideHUD.alpha = _isHideHUD ? 0 : FaintAlpha;
        listHUD.ForEach(part => part.Active = !_isHideHUD);
        ShowTestDisplays(!_isHideHUD);
    }

    public void OnClickSkipTut()
    {
        TutorialManager.Instance.ExecuteSkipTutorial();
        NativeHelper.Instance.ShowToast("The battle's tutorial counts as done.", isLong: false);
    }

    public void OnClickInterstitial()
    {
        if (!PausePopupScene.ShowInterAds(() => NativeHelper.Instance.ShowToast("The interstitial has closed, and its action ran.", isLong: false)))
            NativeHelper.Instance.ShowToast("No interstitial is ready for this player.", isLong: false);
    }

    public void OnClickSecretReward() => World.First<BattleSecretRewardAds>()!.Show();

    static int GetRandomTowerId() => RandomUtils.Range(0, LastFamily + 1);

    static int GetRandomSkillId(BaseTower? tower) => RandomUtils.Range(0, (tower is MageTower ? LastMageBranch : LastBranch) + 1);

    /// <summary>The typed number. Null, with a notice, if it isn't a whole number in the range.</summary>
    static int? NumberIn(TextInput input, int least, int most)
    {
        if (int.TryParse(input.text, out var number) && number >= least && number <= most)
            return number;

        var range = most == int.MaxValue ? $"from {least} up" : $"from {least} to {most}";
        NativeHelper.Instance.ShowToast($"\"{input.text}\" is no whole number {range}.", isLong: false);
        return null;
    }

    static void ForAll(int layer, Action<BaseUnit> change) => CircleColliderBullet.FindAround(Vector3.Zero, WholeMap, change, layer, MomentSeconds);

    /// <summary>Makes a unit attack faster. Skips soldiers of a barracks, which passes the change on to them.</summary>
    static void HurryAttacks(BaseUnit unit)
    {
        if (unit is Soldier { myOffice: not null })
            return;

        var change = -AttackIntervalShare * unit.attackSpeed;
        unit.SetAttackSpeed(unit.attackSpeed + change);
        (unit as IUpdateStatChange)?.UpdateStatChange(StatType.ATTACK_SPEED, new(change));
    }

    void EndBattle(bool isVictory)
    {
        GameController.Instance.UpdateUI(isVictory);
        cheatPanel.Active = false;
    }

    /// <summary>Builds a tower if the spot is empty. Then buys all upgrades and skills for the tower there. Works even without enough gold.</summary>
    static void BuildUp(TowerPointController spot, int family, int branch)
    {
        var ring = TowerOption.Instance;
        ring.CallOptionAtPoint(spot);
        Buy<BuildButton>(family >= 0 ? family : GetRandomTowerId());
        Buy<UpgradeButton>(id: 0, PlainUpgrades);
        var chosen = branch >= 0 ? branch : GetRandomSkillId(spot.myTower);
        Log.Info($"button index {chosen}");
        Buy<BranchButton>(chosen);
        for (var skill = 0; skill < SkillsOfTower; skill++)
            Buy<TowerSkillButton>(skill, SkillLevels);
    }

    static void Buy<T>(int id, int times = 1) where T : TowerButton
    {
        var button = TowerOption.Instance.myButton.Find(it => it.GetType() == typeof(T) && it.id == id);
        for (var i = 0; i < times; i++)
        {
            button?.FakeOnPressed(button.myAction);
            button?.FakeOnConfirmed(button.myAction);
        }
    }

    void ShowTestDisplays(bool isShown)
    {
        _textFPS?.label.enabled = isShown;
        RootScene.Instance.LogGo.Active = isShown && LockScene.Instance.ShowLog;
    }
}
