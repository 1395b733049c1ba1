using Newtonsoft.Json;

namespace Lampway;

/// <summary>Why a hero's skill can't be trained; None if it can.</summary>
public enum TrainingLimit { None, NotOwned, HighestLevel, HeroLevel, NoPoints }

// How skills are trained: each level that the hero gains gives a point, which pays for one level of a skill.
public partial class HeroItem
{
    public const int GemsForReset = 50;

    const int NotCounted = -1, HeroLevelsForEach = 5;

    int _unspentPoints = NotCounted;

    public static BaseItem ResetPrice => new(0, GemsForReset, ItemType.Ruby);

    /// <summary>True if the player has spent any points on the hero's skills. The active skill's first level is free, so it doesn't count.</summary>
    public bool CanResetSkills => IsUnlock && UpdatePointSkill() < Level - 1;

    /// <summary>The skill in a slot. Slot 0 is the active skill, 1 to 3 are the passive ones.</summary>
    public Skill GetSkill(int index) => index == 0 ? Actives[0] : Passives[index - 1];

    /// <summary>The unspent skill points, as last counted. Below 1 for a hero whom the player lacks.</summary>
    public int GetPointSkill() => IsUnlock && _unspentPoints == NotCounted ? UpdatePointSkill() : _unspentPoints;

    /// <summary>Counts the hero's unspent skill points. Call it after the level of the hero or of a skill has changed.</summary>
    public int UpdatePointSkill() => _unspentPoints = IsUnlock
        ? (int)Math.Clamp(Level - Actives.Concat(Passives).Sum(skill => (long)skill.level), 0, LockScene.Instance.LimitMaxLevelHero)
        : 0;

    /// <summary>The hero's level from which the skill's next level can be trained: 5 for each level that the skill has.</summary>
    public int LevelToTrain(int index) => GetSkill(index).level * HeroLevelsForEach;

    /// <summary>Why the skill can't be trained now; None if it can.</summary>
    public TrainingLimit GetTrainingLimit(int index) => this switch
    {
        { IsUnlock: false } => TrainingLimit.NotOwned,
        _ when GetSkill(index).level >= LockScene.Instance.LimitMaxSkillHero => TrainingLimit.HighestLevel,
        _ when Level < LevelToTrain(index) => TrainingLimit.HeroLevel,
        _ when UpdatePointSkill() <= 0 => TrainingLimit.NoPoints,
        _ => TrainingLimit.None,
    };

    /// <summary>Spends a point on a skill. False if the skill can't be trained now.</summary>
    public bool TrainSkill(int index)
    {
        if (GetTrainingLimit(index) != TrainingLimit.None)
            return false;

        GetSkill(index).level++;
        KeepSkills();
        return true;
    }

    /// <summary>Gives back the points spent on skills, for <see cref="ResetPrice"/>. False if there are none, or if the player can't pay.</summary>
    public bool BuySkillReset()
    {
        if (!CanResetSkills || !RewardUtils.Pay([ResetPrice], "hero_reset_skill", $"{Id}"))
            return false;

        ResetAllLevelSkill();
        KeepSkills();
        return true;
    }

    public void ResetAllLevelSkill()
    {
        SetSkillLevels(active: 1, passive: 0);
        UpdatePointSkill();
    }

    public void EnableAllSkill() => SetSkillLevels(active: 1, passive: 1);

    void SetSkillLevels(int active, int passive)
    {
        Actives.ForEach(skill => skill.level = active);
        Passives.ForEach(skill => skill.level = passive);
    }

    /// <summary>Saves the skills and updates the hero's stats. Call it after every change of a skill.</summary>
    internal void KeepSkills()
    {
        UpdatePointSkill();
        BaseUser.Instance.InfoData.AddStackSaveData();
        BaseData.Instance.UpdateCacheHero(Id);   // some skills raise the hero's stats
    }
}

/// <summary>A skill of a hero, and how far it is trained. The id is its index among the hero's active or passive skills.</summary>
public class Skill : BaseItem
{
    NewerNumber _level;

    /// <summary>0 if the skill isn't learnt.</summary>
    public int level { get => _level.Used; set => _level.Used = value; }

    [JsonProperty(nameof(level))] public int SavedLevel { get => _level.Saved; set => _level.Saved = value; }

    public override void InsertData(BaseItem? data)
    {
        base.InsertData(data);
        _level.Limit(0, LockScene.Instance.LimitMaxSkillHero);   // the tables have no higher levels
    }
}
