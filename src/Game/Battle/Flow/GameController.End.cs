namespace Lampway;

// The end of a battle, and its result.
public partial class GameController
{
    /// <summary>On a track of its own, so that it goes with whatever they are doing, and with what always surrounds a hero.</summary>
    const int CheerTrack = 2;

    /// <summary>The news spreads from the gate at so many world units a second, and each takes up to so many seconds to grasp it.</summary>
    const float NewsPace = 30, AmazedSeconds = .3f;

    public SoundClip? cheer;

    /// <summary>There is none until the battle has ended.</summary>
    public RewardGamePlayData? Result { get; private set; }

    /// <summary>The one way to end the battle. Only the first call counts.</summary>
    public void UpdateUI(bool isVictory)
    {
        if (isEndGame)
            return;

        isEndGame = true;
        Run(End(isVictory));
    }

    /// <summary>All stars of the difficulty, less one for each of the map's rules that was broken.</summary>
    /// <param name="used">Without it, no rule counts as broken.</param>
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

    /// <summary>The profile is written before the player is left a moment with the field, so leaving then loses nothing.</summary>
    IEnumerable<Wait> End(bool isVictory)
    {
        // Whatever ended the battle is still in the middle of its step.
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
        yield return Wait.Seconds(MapController.Instance.CalculateTimeDelayEndGame(isVictory));

        if (run != null)
            SceneManager.Instance.PopUp(SceneNameConstants.TOURNAMENT_RESULT, run);
        else
            Show(result, masters);
    }

    /// <summary>In the tournament: the same battle begins anew, and what was reached in this one counts all the same.</summary>
    public void CutShort()
    {
        isEndGame = true;
        World.Guard(this, EventManager.OnFinishGame, false);
        Record(ResultOf(isVictory: false));
    }

    /// <summary>Answers with the run, if it was one of the tournament.</summary>
    GamePlayData? Record(RewardGamePlayData result)
    {
        GamePlayUtils.SetData(result);
        var run = tournamentModeController?.GetResultEndGameData();
        if (run != null)
            World.Guard(this, GamePlayUtils.RecordTournament, run);
        return run;
    }

    /// <summary>The field lives on until the result covers it, but takes no more orders.</summary>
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

    /// <summary>Until it falls, or is told to <see cref="Calm"/> down.</summary>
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
        Boss = Battle.GetListEnemyMap().Intersect(ConfigStatics.listBossEnemyId).Cast<int?>().LastOrDefault(),
        Gem = Battle.gem + (isVictory ? Battle.GetBonusGem() : 0),
        ListHero = _heroes.ConvertAll(hero => new HeroItem { Id = hero.id, Level = hero.level, Exp = hero.exp }),
        LastWave = Battle.CurrentWave,
        Advice = Defeats.AdviseOnUnused() ?? _advice.Choose(MapController.Instance.Spots.Any(static spot => spot.CanGrow) ? Battle.Gold : 0),
        LifePoint = Battle.CurrentHealth,
        RemainingGold = Battle.Gold,
        StageDuration = (int)Time,
        PowerUpUsed = Battle.PowerUpUsed,
    };

    /// <summary>In hell each has cost a star. Elsewhere only more flames bring the next one.</summary>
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

    /// <summary>He has reached the highest level in this battle, which the profile doesn't know yet.</summary>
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
