using Newtonsoft.Json;
using static Lampway.AnyTutorialConstants;

namespace Lampway;

/// <summary>The player's progress in the tutorial. Each lesson is a group of steps.</summary>
public class TutorialData() : IData(PlayerPrefsConstants.TUTORIAL_DATA)
{
    const int LastMapOfFirstWorld = 20;
    const string CameKey = "came_";     // begins the entries of _met for kinds of money that the player has come across
    const string MoneyKey = "money_";   // begins the entries of _met for kinds of money that needn't be explained any more

    /// <summary>The kinds of money that are explained to the player.</summary>
    static readonly ImmutableArray<ItemType> Kinds = [.. Enum.GetValues<ItemType>().Where(IsExplained)];

    /// <summary>The lessons at the beginning of the game: the prologue, the hero room and the way to map 1.</summary>
    static readonly ImmutableArray<int> FirstLessons = [GROUP_0, GROUP_1, GROUP_2];

    [JsonProperty("7")] public bool IgnoreAllTutorial;

    [JsonProperty("0")] int _skipMap0;
    [JsonProperty("1")] int _completeTournament;
    [JsonProperty("2")] int _isCheckCompleteTournament;
    [JsonProperty("3")] int _completeSelectWorldmapTheme2;
    [JsonProperty("4")] bool _hadShowNotifyMap25;
    [JsonProperty("5")] int _hadShowDialogMap39;
    [JsonProperty("6")] readonly Dictionary<int, List<int>> _completedSteps = [];   // the ids of completed steps, by lesson
    [JsonProperty("8")] readonly HashSet<string> _met = [];   // what the player has met already: special parts of maps, kinds of money, first runes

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

        // Only members that the game doesn't use read `_completeTournament`. The tournament's real lessons are among the steps.
        if ((_isCheckCompleteTournament < 1 && IsCompletFirstTutorial()) || IsTournamentOpen)
            _completeTournament = 1;
        _isCheckCompleteTournament = 1;
        if (User.InfoData.CheckUnlockMap(LastMapOfFirstWorld))
            _completeSelectWorldmapTheme2 = 1;

        // Players who have won map 1 don't need the first lessons, even if their profile lacks some, for example after playing on another device.
        if (User.InfoData.CheckUnlockMap(1))
        {
            foreach (var lesson in FirstLessons)
                AddFullGroupTutorialFollowId(lesson);

            // Nobody can win map 1 without getting money. A profile without any note of it is older than such notes, and its player knows money.
            if (!Kinds.Any(money => _met.Contains(CameKey + (int)money) || Knows(money)))
                Array.ForEach([.. Kinds], Meet);
        }
        AddStackSaveData();
    }

    /// <summary>Not used by the game. Deletes the stored progress, and resets the lessons in this object.</summary>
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

    /// <summary>Not used by the game. True if it is time to show the player how the first hero learns their first passive skill.</summary>
    [Kept]
    public bool CanShowHeroRoomTutorial() =>
        Settings.Get(PlayerPrefsConstants.TUTORIAL_HERO_ROOM, 0) == 0 && User.InfoData.Heroes is [var hero, ..] && hero.UpdatePointSkill() > 0
        && IsCompletFirstTutorial() && hero.GetSkill(1).level == 0;

    /// <summary>Marks a step as completed, if it is in the table. The caller must save the record.</summary>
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

    /// <summary>True for kinds of money that the world map explains once to each player. Feasts explain their own.</summary>
    public static bool IsExplained(ItemType money) =>
        money is ItemType.Ruby or ItemType.Topaz or ItemType.RuneKey or ItemType.Mileage or ItemType.CampaignEnergy || RewardUtils.IsStar(money);

    public bool Knows(ItemType money) => _met.Contains(MoneyKey + (int)money);

    /// <summary>Remembers that the player has come across this kind of money, so that it is explained to them soon.</summary>
    public void NoteFirst(ItemType money) => Meet(CameKey + (int)money);

    public void Meet(ItemType money) => Meet(MoneyKey + (int)money);

    /// <summary>The kind of money to explain next, in the order of <see cref="ItemType"/>; null if there is none.</summary>
    public ItemType? NextToExplain()
    {
        foreach (var money in Kinds)
        {
            if (_met.Contains(CameKey + (int)money) && !Knows(money))
                return money;
        }
        return null;
    }

    /// <summary>True if the player hasn't come across this news before. Remembers it, so the next call returns false.</summary>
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

    /// <summary>Sorts the completed steps into lessons again, because a step may have moved to another lesson since it was completed.</summary>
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
