namespace Lampway;

/// <summary>How the battle ended and what it paid. It never closes itself: the player goes on, or fights again.</summary>
public class RewardPopupScene : SceneController
{
    const int CountSteps = 10;
    const float CountStepSeconds = .1f, SecondsToRejoice = 1.36f;

    /// <summary>So long somebody who was fighting a moment ago, or has just chosen, still clicks at what was there.</summary>
    const float SecondsOfLastClicks = .6f;

    /// <summary>All that is shown after a victory only, and after a defeat only.</summary>
    public List<Node> popVictory = [], popDefeat = [];

    public StarRow stars = null!;
    public Celebration celebration = null!;
    public MostValuableHero mvp = null!;
    public VideoBonus bonus = null!;
    public Text mapName = null!, lbGem = null!, advice = null!;

    /// <summary>Why a victory lacks stars.</summary>
    public Text brokenRules = null!;
    public Node broken = null!;

    /// <summary>How many quests are done, and wait for him at home.</summary>
    public Text questsDone = null!;
    public Node quests = null!;
    public Image imageCurrency = null!;
    public RewardStateBtn stateBtn = null!;

    RewardGamePlayData _data = null!;
    Routine _count;
    bool _isLeaving;

    /// <summary>The reward still grows, and until it is whole the battle goes on behind the popup.</summary>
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
        var done = StartGameData.IsFirstTutorial() ? 0 : QuestManager.Instance.NumberThatWaits;   // in the prologue nobody has heard of quests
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

        // A replay may be refused, and then the player chooses again.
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
