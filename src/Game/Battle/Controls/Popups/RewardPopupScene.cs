namespace Lampway;

/// <summary>Shows how a battle ended and, after a victory, what it paid. It stays open until the player leaves the battle or restarts it.</summary>
public class RewardPopupScene : SceneController
{
    const int CountSteps = 10;
    const float CountStepSeconds = .1f, SecondsToRejoice = 1.36f;

    /// <summary>How long clicks are ignored after the popup appears or the player chooses. They may be meant for what was there before.</summary>
    const float SecondsOfLastClicks = .6f;

    /// <summary>What is shown only after a victory.</summary>
    public List<Node> popVictory = [];

    /// <summary>What is shown only after a defeat.</summary>
    public List<Node> popDefeat = [];

    public StarRow stars = null!;
    public Celebration celebration = null!;
    public MostValuableHero mvp = null!;
    public VideoBonus bonus = null!;
    public Text mapName = null!, lbGem = null!, advice = null!;

    /// <summary>Tells why a victory has fewer than all stars.</summary>
    public Text brokenRules = null!;
    public Node broken = null!;

    /// <summary>Tells how many quest rewards the player can collect after the battle.</summary>
    public Text questsDone = null!;
    public Node quests = null!;
    public Image imageCurrency = null!;
    public RewardStateBtn stateBtn = null!;

    RewardGamePlayData _data = null!;
    Routine _count;
    bool _isLeaving;

    /// <summary>True while the displayed reward still grows. Until it is complete, the battle goes on behind the popup.</summary>
    public bool IsCounting => _count.IsRunning;

    public override object? Sample => new RewardGamePlayData
    {
        IsVictory = true,
        IsMapUnlocked = true,
        MapId = 1,
        Star = 2,
        BrokenRules = [LocalizeUtils.GetFormattedText(LocalizeKey.CONDITION_3_STAR, 18)],
        ListHero = [.. new[] { HeroType.Lucius, HeroType.Daena, HeroType.Gale }.Select(hero => new HeroItem { Id = (int)hero })],
        Gem = 24,
    };

    static GameAnalytics Analytics => SocialManager.Instance.analytics;
    static bool IsTrial => StartGameData.selectedMode == GameMode.HERO_TRIAL;

    public override void Activated()
    {
        CanProcessBackKey = true;
        SoundManager.Instance.StopBGMMusic();
    }

    public override void OnSet(object? data)
    {
        _data = (RewardGamePlayData)data!;
        _isLeaving = false;
        popVictory.ForEach(it => it.Active = _data.IsVictory);
        popDefeat.ForEach(it => it.Active = !_data.IsVictory);
        stateBtn.SetData(StartGameData.selectedMode, _data.IsVictory);
        mapName.key = new Battleground(StartGameData.selectedMode, _data.MapId).NameKey;
        advice.key = _data.Advice;
        broken.Active = _data.BrokenRules.Count > 0;
        brokenRules.text = string.Join(" · ", _data.BrokenRules);
        var done = StartGameData.IsFirstTutorial() ? 0 : QuestManager.Instance.NumberThatWaits;   // in the prologue, the player may not know quests yet
        quests.Active = done > 0;
        questsDone.text = LocalizeUtils.GetFormattedText(LocalizeKey.QUESTS_DONE, done);
        stars.Clear();
        celebration.Clear();
        mvp.Show();
        bonus.Offer(_data);
        _count = Run(Count(_data.CreateGift(multiplier: 1)));
    }

    public override void OnShow()
    {
        BlockDoubleClickLoading.Instance.SetWaitSecondClick(SecondsOfLastClicks);
        Run(PlayFanfare(_data.IsVictory ? SoundManager.UI_SOUND.VICTORY : SoundManager.UI_SOUND.DEFEAT));
        if (_data.IsVictory)
            Run(Celebrate());
        Analytics.WinOrLoseLevel(BaseUser.Instance.InfoData.GetMapIdCurrent(), StartGameData.selectedDifficulty, _data.IsVictory);
    }

    public void OnClickBtn(PopupCallbackType choice)
    {
        if (_isLeaving)
            return;

        // A replay may be refused. Then the player must be able to choose again.
        _isLeaving = choice != PopupCallbackType.Replay;
        BlockDoubleClickLoading.Instance.SetWaitSecondClick(SecondsOfLastClicks);
        GamePlayUtils.HandleCallBackPlay(IsTrial && _isLeaving ? PopupCallbackType.RewardTrialHero : choice, _data);
        Analytics.LogAction();
    }

    public static IEnumerable<Wait> PlayFanfare(SoundManager.UI_SOUND fanfare)
    {
        if (World.Current.First<BattleMusic>()?.SecondsToAnswer is > 0 and var seconds)
            yield return Wait.RealSeconds(seconds);
        SoundManager.Instance.PlayUISound(fanfare);
    }

    IEnumerable<Wait> Celebrate()
    {
        celebration.Begin(_data);
        yield return Wait.For(stars.ShowStar(MapItem.StarsOf(_data.Star, _data.Band), _data.Band));
        celebration.ShowFeats(_data);
        Run(RatingService.AskAfter(SecondsToRejoice, RatingType.VICTORY));
    }

    IEnumerable<Wait> Count(BaseItem reward)
    {
        imageCurrency.picture = PathUtils.GetIcon(reward, isLarge: false);
        if (_data.IsVictory && reward.Quantity > 0)
            SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.GEM_COUNT);
        for (var i = 0; i < CountSteps && reward.Quantity > 0; i++)
        {
            lbGem.text = $"+{i * (reward.Quantity / CountSteps)}";
            yield return Wait.Seconds(CountStepSeconds);
        }
        lbGem.text = $"+{reward.Quantity}";
    }
}
