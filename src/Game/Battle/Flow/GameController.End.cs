namespace Lampway;

// The end of a battle, and its result.
public partial class GameController
{
    /// <summary>The clip track for cheering. It is separate, so that units can do other things meanwhile.</summary>
    const int CheerTrack = 2;

    /// <summary>How far cheering spreads per second from the end of the first road, in world units. After a defeat, the enemies cheer.</summary>
    const float NewsPace = 30;

    /// <summary>Once the cheering has spread to a unit, it joins in after up to this many seconds.</summary>
    const float AmazedSeconds = .3f;

    public SoundClip? cheer;

    /// <summary>The result of the battle. Null if there is none yet.</summary>
    public RewardGamePlayData? Result { get; private set; }

    /// <summary>Ends the battle with a victory or a defeat. Only the first call counts.</summary>
    public void UpdateUI(bool isVictory)
    {
        if (isEndGame)
            return;

        isEndGame = true;
        Run(End(isVictory));
    }

    /// <summary>Returns the stars for a campaign battle on Hell: 9, minus one for each broken rule of the map. 0 after a defeat.</summary>
    /// <param name="used">What the player used in the battle. The rules limit that.</param>
    public static int GetChallengeStar(bool isVictory, MapDataUse used)
    {
        if (!isVictory)
            return 0;

        var stars = DataUtils.GetMaxStar(StartGameData.selectedDifficulty);
        if (ChallengeData.Of(StartGameData.selectedMapId) is { } rules)
            stars -= rules.BrokenBy(used).Count;
        else
            Log.Warning("[Chalenge] Condition not found");
        Log.Info($"[Challenge] star is: {stars}");
        return stars;
    }

    /// <summary>Ends the battle and shows the result after a moment. The profile is saved first, so the player loses nothing by leaving.</summary>
    IEnumerable<Wait> End(bool isVictory)
    {
        // Whatever has ended the battle must first finish its own work.
        yield return Wait.NextTick;
        World.Guard(this, EventManager.OnFinishGame, isVictory);
        this.PostEvent(EventID.CompleteGamePlay);
        World.Guard(this, LetWinnersCheer, isVictory);
        TakeControlsAway();
        yield return Wait.NextTick;

        SceneManager.Instance.CloseAllPopUp();
        Defeats.Note(isVictory);
        var result = Result = ResultOf(isVictory);
        var masters = result.ListHero.FindAll(HasJustMastered);
        var run = Record(result);
        if (isVictory)
            World.Guard(this, static won => EventManager.OnCompleteMap(won.MapId, won.Star), result);
        GamePlayUtils.BackUp(result);   // after the quests have counted the victory
        yield return Wait.Seconds(MapController.Instance.CalculateTimeDelayEndGame(isVictory));

        if (run != null)
            SceneManager.Instance.PopUp(SceneNameConstants.TOURNAMENT_RESULT, run);
        else
            Show(result, masters);
    }

    /// <summary>Ends a tournament battle without showing its result: the player starts it again, or closes the game. Its score still counts.</summary>
    public void CutShort()
    {
        isEndGame = true;
        World.Guard(this, EventManager.OnFinishGame, false);
        Record(ResultOf(isVictory: false));
    }

    /// <summary>Saves the result. Returns the score and other numbers of a tournament battle; null in other modes.</summary>
    GamePlayData? Record(RewardGamePlayData result)
    {
        GamePlayUtils.SetData(result);
        var run = tournamentModeController?.GetResultEndGameData();
        if (run != null)
            World.Guard(this, GamePlayUtils.RecordTournament, run);
        return run;
    }

    /// <summary>Takes the controls from the player, because the battle is over.</summary>
    static void TakeControlsAway()
    {
        LockCamera();
        CameraController.Instance.SetActiveGamePlayGraphic(false);
        MapController.Instance.HideStartButton();
        UIManager.Instance.CloseCurrentUI(isFree: true);
        EventManager.OnDeselectUnit(UIManager.Instance.currentUnit);
    }

    public void LetWinnersCheer(bool isVictory)
    {
        if (isVictory)
            SoundManager.Instance.PlaySound(cheer);

        var gate = MapController.Instance.GetPaths()[0].wayPoint[0].points[^1];
        List<BaseUnit> units = [];
        Node.GetAll(units);
        foreach (var unit in units.Where(unit => unit is BaseEnemy != isVictory))
            InvokeProxy.Iinvoke.Invoke(unit, () => Cheer(unit), Vector3.Distance(unit.Position, gate) / NewsPace + World.Looks.Between(0, AmazedSeconds));
    }

    /// <summary>Makes a unit cheer until it dies, or until <see cref="Calm"/> is called.</summary>
    public static void Cheer(BaseUnit unit)
    {
        if (unit.IsDead || unit.myAnimSkeleton is not { } figure || !figure.Clips.Contains(AnimationConstants.CHEER_NAME))
            return;

        figure.Play(AnimationConstants.CHEER_NAME, loop: true, CheerTrack);
        unit.OnGetKilled.PutLast(CalmTheFallen);
    }

    public static void Calm(BaseUnit unit)
    {
        unit.myAnimSkeleton?.Clear(CheerTrack);
        unit.OnGetKilled -= CalmTheFallen;
    }

    static void CalmTheFallen(CombatEvent hit) => Calm(hit.Target);

    RewardGamePlayData ResultOf(bool isVictory) => new()
    {
        IsVictory = isVictory,
        MapId = StartGameData.selectedMapId,
        Star = StartGameData.selectedMode == GameMode.CHALLENGE
            ? GetChallengeStar(isVictory, CheckConditionService.Instance.GetConditionData())
            : Battle.CountStars() + (int)StartGameData.selectedDifficulty * ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR,
        BrokenRules = isVictory ? BrokenRules() : [],
        IsFlawless = Battle.CurrentHealth == Battle.TotalHealth,
        Boss = Battle.GetListEnemyMap().Union(waveController.mapCheckEnemy.Keys).Intersect(ConfigStatics.listBossEnemyId).Cast<int?>().LastOrDefault(),
        Gem = Battle.gem + (isVictory ? Battle.GetBonusGem() : 0),
        ListHero = _heroes.ConvertAll(hero => new HeroItem { Id = hero.id, Level = hero.level, Exp = hero.exp }),
        LastWave = Battle.CurrentWave,
        Advice = Defeats.AdviseOnUnused() ?? _advice.Choose(MapController.Instance.Spots.Any(static spot => spot.CanGrow), ChallengeData.OfBattle),
        LifePoint = Battle.CurrentHealth,
        RemainingGold = Battle.Gold,
        StageDuration = (int)Time,
        PowerUpUsed = Battle.PowerUpUsed,
    };

    /// <summary>Returns why stars are missing: in the campaign on Hell the broken rules, otherwise the flames (lives) for the next star.</summary>
    static List<string> BrokenRules()
    {
        if (StartGameData.selectedMode == GameMode.CHALLENGE)
            return ChallengeData.Of(StartGameData.selectedMapId)?.BrokenBy(CheckConditionService.Instance.GetConditionData()).ConvertAll(rule => rule.Details) ?? [];

        return Battle.CountStars() switch
        {
            1 => [LocalizeUtils.GetFormattedText(LocalizeKey.CONDITION_2_STAR, Battle.rate2Star)],
            2 => [LocalizeUtils.GetFormattedText(LocalizeKey.CONDITION_3_STAR, Battle.rate3Star)],
            _ => [],
        };
    }

    /// <summary>True if the hero has reached the highest level in this battle. Only works before the profile is updated.</summary>
    static bool HasJustMastered(HeroItem hero) =>
        hero.Level == LockScene.Instance.LimitMaxLevelHero && BaseUser.Instance.InfoData.GetLevelHero(hero.Id) < hero.Level;

    void Show(RewardGamePlayData result, List<HeroItem> masters)
    {
        var scenes = SceneManager.Instance;
        var isCampaign = GameStatic.IsCampaignMode(StartGameData.selectedMode);
        if (isCampaign)
            this.PostEvent(EventID.FinishCampaign, result);

        if (isCampaign && masters.Count > 0)
            scenes.PopUp(SceneNameConstants.HeroLevelUpScene, new HeroLevelUpData(masters), onDeactive: _ => ShowResult());
        else
            ShowResult();

        void ShowResult()
        {
            if (this.Exists())
                scenes.PopUp(SceneNameConstants.REWARD_POPUP, result);
        }
    }
}
