using Newtonsoft.Json;
using static Lampway.AnyTutorialConstants;

namespace Lampway;

/// <summary>How far the player has come through the tutorials. Each is a group of steps.</summary>
public class TutorialData() : IData(PlayerPrefsConstants.TUTORIAL_DATA)
{
    const int LastMapOfFirstWorld = 20;
    const string CameKey = "came_", MoneyKey = "money_";   // a kind of money has come in, and has been explained

    /// <summary>The money that is explained.</summary>
    static readonly ImmutableArray<ItemType> Kinds = [.. Enum.GetValues<ItemType>().Where(IsExplained)];

    /// <summary>Those with which the game opens: the prologue, the hero room and the way to map 1.</summary>
    static readonly ImmutableArray<int> FirstLessons = [GROUP_0, GROUP_1, GROUP_2];

    [JsonProperty("7")] public bool IgnoreAllTutorial;

    [JsonProperty("0")] int _skipMap0;
    [JsonProperty("1")] int _completeTournament;
    [JsonProperty("2")] int _isCheckCompleteTournament;
    [JsonProperty("3")] int _completeSelectWorldmapTheme2;
    [JsonProperty("4")] bool _hadShowNotifyMap25;
    [JsonProperty("5")] int _hadShowDialogMap39;
    [JsonProperty("6")] readonly Dictionary<int, List<int>> _completedSteps = [];   // by group
    [JsonProperty("8")] readonly HashSet<string> _met = [];   // rules of the land, new towers, kinds of money, and the first runes

    [Kept] public bool IsSkipMap0 => _skipMap0 > 0;
    [Kept] public bool IsCompleteTournament => _completeTournament > 0;
    [Kept] public bool IsCompleteSelectWorldmap2 => _completeSelectWorldmapTheme2 > 0;
    [JsonProperty] public bool HadShowNotifyLimitMap_25 => _hadShowNotifyMap25;
    [Kept] public bool HadShowDialogMap39 => _hadShowDialogMap39 > 0;

    static BaseData Design => BaseData.Instance;
    static bool IsTournamentOpen => User.InfoData.CheckUnlockMap(ConfigStatics.STAGE_UNLOCK_TOURNAMENT);

    public override void RefreshData()
    {
        SortSteps();

        // Whoever is through the first battle, in a profile that knows nothing of the tournament's tutorial, is spared it.
        if ((_isCheckCompleteTournament < 1 && IsCompletFirstTutorial()) || IsTournamentOpen)
            _completeTournament = 1;
        _isCheckCompleteTournament = 1;
        if (User.InfoData.CheckUnlockMap(LastMapOfFirstWorld))
            _completeSelectWorldmapTheme2 = 1;

        // Whoever has won map 1 is past the first lessons, even if they are younger than his profile, or this device has shown only some of them.
        if (User.InfoData.CheckUnlockMap(1))
        {
            foreach (var lesson in FirstLessons)
                AddFullGroupTutorialFollowId(lesson);

            // Nobody wins it without money. If his profile has none noted, he knows it without having been told.
            if (!Kinds.Any(money => _met.Contains(CameKey + (int)money) || Knows(money)))
                Array.ForEach([.. Kinds], Meet);
        }
        AddStackSaveData();
    }

    /// <summary>The tutorials begin anew; what the world map has shown once stays shown.</summary>
    public override void ClearData()
    {
        base.ClearData();
        _skipMap0 = _completeTournament = _isCheckCompleteTournament = 0;
        _completedSteps.Clear();
    }

    public bool CheckCompleteGroupTutorial(int groupId) => _completedSteps.GetValueOrDefault(groupId)?.Count == Design.CalculateCountTutorialInGroup(groupId);

    public bool IsCompletFirstTutorial() => CheckCompleteGroupTutorial(GROUP_0);

    public bool TutorialComplete() => FirstLessons.All(CheckCompleteGroupTutorial);

    public bool CheckStepComplete(int stepId) =>
        Design.GetStepTutorialData(stepId) is { } step && _completedSteps.GetValueOrDefault(step.groupId)?.Contains(stepId) == true;

    [Kept] public bool CanShowTournamentTutorial() => !IsCompleteTournament && IsTournamentOpen;

    /// <summary>The first hero has a point to spend, and has yet to learn his first passive skill.</summary>
    [Kept]
    public bool CanShowHeroRoomTutorial() =>
        Settings.Get(PlayerPrefsConstants.TUTORIAL_HERO_ROOM, 0) == 0 && User.InfoData.Heroes is [var hero, ..] && hero.UpdatePointSkill() > 0
        && IsCompletFirstTutorial() && hero.GetSkill(1).level == 0;

    /// <summary>Notes one step, if the table knows it. Here and for whole groups the caller has the record saved.</summary>
    public void AddCompletedGroupId(int tutorialId)
    {
        if (Design.GetStepTutorialData(tutorialId) is { } step && !CheckStepComplete(tutorialId))
            _completedSteps[step.groupId] = [.. _completedSteps.GetValueOrDefault(step.groupId) ?? [], tutorialId];
    }

    public void AddFullGroupTutorialFollowId(int groupId)
    {
        var steps = Design.GetAllStepInGroupData(groupId).ConvertAll(step => step.tutorialId);
        if (steps.Count > 0 || _completedSteps.ContainsKey(groupId))
            _completedSteps[groupId] = steps;
    }

    /// <summary>Those that are explained when the first comes in. What a feast pays with is explained there.</summary>
    public static bool IsExplained(ItemType money) =>
        money is ItemType.Ruby or ItemType.Topaz or ItemType.RuneKey or ItemType.Mileage or ItemType.CampaignEnergy || RewardUtils.IsStar(money);

    public bool Knows(ItemType money) => _met.Contains(MoneyKey + (int)money);

    /// <summary>The first of it has come in, and waits to be explained.</summary>
    public void NoteFirst(ItemType money) => Meet(CameKey + (int)money);

    public void Meet(ItemType money) => Meet(MoneyKey + (int)money);

    /// <summary>From gems to energy: what matters soonest comes first. Null if nothing waits.</summary>
    public ItemType? NextToExplain()
    {
        foreach (var money in Kinds)
        {
            if (_met.Contains(CameKey + (int)money) && !Knows(money))
                return money;
        }
        return null;
    }

    /// <summary>Whether that is news to him. From now on it isn't.</summary>
    public bool Meet(string news)
    {
        var isNew = _met.Add(news);
        if (isNew)
            AddStackSaveData();
        return isNew;
    }

    public void AddFullGroupGamePlayTutorial() => AddFullGroupTutorialFollowId(GROUP_0);

    [Kept] public void SetAndSaveSkipMap(int mapId) => Keep(out _skipMap0, mapId == ConfigStatics.MapTutorialId ? 1 : _skipMap0);
    [Kept] public void SetCompleteTournament() => Keep(out _completeTournament, 1);
    [Kept] public void SetCompleteWorldmap1() => Keep(out _completeSelectWorldmapTheme2, 1);
    [Kept] public void SetHadShowNotifyLimitMap_25(bool hasShown) => Keep(out _hadShowNotifyMap25, hasShown);
    [Kept] public void SetHadShowDialogMap39(int value) => Keep(out _hadShowDialogMap39, value);

    /// <summary>A step may belong to another lesson than when it was learned.</summary>
    void SortSteps()
    {
        List<int> steps = [.. _completedSteps.Values.SelectMany(lesson => lesson)];
        _completedSteps.Clear();
        steps.ForEach(AddCompletedGroupId);
    }

    void Keep<T>(out T member, T value)
    {
        member = value;
        AddStackSaveData();
    }
}
