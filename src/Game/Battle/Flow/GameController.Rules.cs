namespace Lampway;

// Changes gold, gems and flames (lives) at the events of a battle, and decides victory or defeat.
public partial class GameController
{
    /// <summary>Seconds between a kill and the check for a victory, because some enemies leave another one behind.</summary>
    const float WinCheckSeconds = 2;

    /// <summary>The gold for each second that a wave is called early.</summary>
    public int goldBonusPerSec = 3;

    Action _checkWin = null!;
    bool _isWinCheckDue;

    /// <summary>The gold for calling the next wave now.</summary>
    public int EarlyCallGold => waveController.timeRemain * goldBonusPerSec;

    /// <summary>Starts the next wave, and pays for each second that it comes early.</summary>
    /// <param name="place">Where the gold is shown.</param>
    public void CallWave(Vector3 place)
    {
        if (!waveController.CanCallWave)
            return;

        var bonus = EarlyCallGold;
        waveController.StartNextWave();
        if (bonus == 0)
            return;

        ShowLoot(GemEffect.TYPE.GOLD, bonus, place);

        // The coins start below the number, because they would hide it.
        Earn(bonus, place - Vector3.UnitY / 2);
    }

    /// <summary>Checks for a victory after a moment. Another call restarts the wait.</summary>
    public void CheckWinSoon()
    {
        _isWinCheckDue = true;
        InvokeProxy.Iinvoke.Invoke(this, _checkWin, WinCheckSeconds);
    }

    void Listen()
    {
        _checkWin = CheckWinGame;
        EventManager.NewTowerBuilt += HandleNewTowerBuilt;
        EventManager.SellTower += HandleSellTower;
        EventManager.UpgradeSkill += HandleTowerUpgradeSkill;
        EventManager.NewHeroSpawned += HandleNewHeroSpawned;
        EventManager.NewEnemySpawned += HandleNewEnemySpawned;
        EventManager.EnemyPassGate += HandleEnemyPassGate;
        EventManager.UnitKillAnEnemy += HandleUnitKillAnEnemy;
        StartWaveButton.WhenStartButtonPressed += HandleWhenButtonPressed;
        StartWaveButton.WhenStartButtonUnconfirmed += HandleWhenStartButtonUnconfirmed;
        StartWaveButton.WhenStartButtonConfirmed += HandleWhenStartButtonConfirmed;
    }

    /// <summary>Unsubscribes from the events that keep their listeners after a battle. The others lose them anyway.</summary>
    void StopListening()
    {
        EventManager.UnitKillAnEnemy -= HandleUnitKillAnEnemy;
        StartWaveButton.WhenStartButtonPressed -= HandleWhenButtonPressed;
        StartWaveButton.WhenStartButtonUnconfirmed -= HandleWhenStartButtonUnconfirmed;
        StartWaveButton.WhenStartButtonConfirmed -= HandleWhenStartButtonConfirmed;
    }

    void HandleWhenButtonPressed(StartWaveButton button) => UIManager.Instance.ShowWaveInfo(button.ScreenPosition, button.Gates);

    void HandleWhenStartButtonUnconfirmed(StartWaveButton button) => UIManager.Instance.HideWaveInfo();

    void HandleWhenStartButtonConfirmed(StartWaveButton button)
    {
        UIManager.Instance.HideWaveInfo();
        CallWave(CameraController.Instance.myCamera.ToWorld(button.ScreenPosition));
    }

    /// <summary>Called when the player has built or upgraded a tower. Takes its price from their gold.</summary>
    void HandleNewTowerBuilt(BaseTower tower)
    {
        Battle.Gold -= tower.cost;
        BaseUser.Instance.GuideData.Meet((TowerType)tower.id, tower.GetTowerId());
    }

    void HandleSellTower(BaseTower tower) => Battle.Gold += tower.GetSellCost();

    void HandleTowerUpgradeSkill(BaseTower tower, BaseSkill skill, int level) => Battle.Gold -= skill.GetPrice(level);

    /// <summary>Gives the hero the first free portrait, by which the player selects him, and its skill button.</summary>
    void HandleNewHeroSpawned(BaseUnit? unit)
    {
        if (unit is not BaseHero hero || UIManager.Instance.listBtnHero.Find(it => it.myHero == null) is not { } button)
            return;

        button.myHero = hero;
        hero.btnHeroUI = button;
        hero.skillModule.btnSkillUI = button.mySkill;
        button.Node.Active = true;
    }

    void HandleNewEnemySpawned(BaseEnemy enemy) => waveController.CountIn(enemy.id);

    void HandleEnemyPassGate(BaseEnemy enemy)
    {
        waveController.CountOut(enemy.id);
        ScreenShake.Vibrate();
        var flames = Battle.CurrentHealth;
        Battle.CurrentHealth -= enemy.cost;
        _advice.Note(enemy, flames - Battle.CurrentHealth);
        if (Battle.CurrentHealth < 1)
            UpdateUI(isVictory: false);
        else if (!_isWinCheckDue)   // otherwise the battle could be won while a dead enemy is about to leave another one behind
            CheckWinGame();
    }

    void HandleUnitKillAnEnemy(BaseEnemy enemy, BaseUnit? killer)
    {
        waveController.CountOut(enemy.id);
        CheckWinSoon();
        Earn(enemy.goldDrop, enemy.EffectPoint);
        DropGems(enemy);
        EffectSpawner.Take<BaseEffect>(EffectIdConstants.ENEMY_DEAD_EXPLODE).Init(enemy.Position);
    }

    /// <summary>Gives gold to the player. The coins must start first, so that the counter waits for them before it moves.</summary>
    static void Earn(int gold, Vector3 place)
    {
        UIManager.Instance.coins?.Throw(gold, place);
        Battle.Gold += gold;
    }

    void DropGems(BaseEnemy enemy)
    {
        var mode = StartGameData.selectedMode;
        if (isEndGame || !(GameStatic.IsCampaignMode(mode) || mode == GameMode.TOURNAMENT) || RandomUtils.Next(100) >= enemy.chanceDropGem)
            return;

        var gems = RandomUtils.Range(enemy.gemDrop - 2, enemy.gemDrop + 2);
        if (gems <= 0)
            return;

        if (BaseUser.Instance.ShopData.MemebershipData.CheckMembershipOpen())
            gems += (int)(gems * BaseData.Instance.GetLocalData<MemebershipBenefitLocalData>(LocalDataType.MEMEBERSHIP_BENEFIT, 0)?.goldDropBonus ?? 0);
        Battle.gem += gems;
        ShowLoot(GemEffect.TYPE.GEM, gems, enemy.EffectPoint);
    }

    static void ShowLoot(GemEffect.TYPE kind, int amount, Vector3 place)
    {
        var loot = EffectSpawner.Take<GemEffect>(EffectIdConstants.GEM);
        loot.SetPosition(place);
        loot.Init(amount, kind);
    }

    void CheckWinGame()
    {
        _isWinCheckDue = false;
        if (isEndGame || !waveController.lastEnemy || waveController.EnemiesLeft > 0)
            return;

        if (EventManager.CheckEventFinishGameTutorial())
            EventManager.OnFinishGameTutorial(isVictory: true);
        else
            UpdateUI(isVictory: true);
    }
}
