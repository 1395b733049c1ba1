using Newtonsoft.Json;

namespace Lampway;

/// <summary>What keeps a hero from the next level of a skill.</summary>
public enum TrainingLimit { None, NotOwned, HighestLevel, HeroLevel, NoPoints }

// How his skills are trained: each level that he gains is a point, and each point a level of a skill.
public partial class HeroItem
{
    public const int GemsForReset = 50;

    const int NotCounted = -1, HeroLevelsForEach = 5;

    int _unspentPoints = NotCounted;

    public static BaseItem ResetPrice => new(0, GemsForReset, ItemType.Ruby);

    /// <summary>Whether there is more to take back than the first level of his active skill, which is free.</summary>
    public bool CanResetSkills => IsUnlock && UpdatePointSkill() < Level - 1;

    /// <summary>Slot 0 is the active skill, 1 to 3 are the passive ones.</summary>
    public Skill GetSkill(int index) => index == 0 ? Actives[0] : Passives[index - 1];

    /// <summary>As they were last counted; -1 for a hero who was never owned.</summary>
    public int GetPointSkill() => IsUnlock && _unspentPoints == NotCounted ? UpdatePointSkill() : _unspentPoints;

    /// <summary>Counts his unspent points: each level gives one, each level of a skill costs one. Whoever changes either calls this.</summary>
    public int UpdatePointSkill() => _unspentPoints = IsUnlock
        ? (int)Math.Clamp(Level - Actives.Concat(Passives).Sum(skill => (long)skill.level), 0, LockScene.Instance.LimitMaxLevelHero)
        : 0;

    /// <summary>The level that he must have before that skill can rise again. To learn one, any will do.</summary>
    public int LevelToTrain(int index) => GetSkill(index).level * HeroLevelsForEach;

    /// <summary>Of several, the one that lasts longest.</summary>
    public TrainingLimit GetTrainingLimit(int index) => this switch
    {
        { IsUnlock: false } => TrainingLimit.NotOwned,
        _ when GetSkill(index).level >= LockScene.Instance.LimitMaxSkillHero => TrainingLimit.HighestLevel,
        _ when Level < LevelToTrain(index) => TrainingLimit.HeroLevel,
        _ when UpdatePointSkill() <= 0 => TrainingLimit.NoPoints,
        _ => TrainingLimit.None,
    };

    /// <summary>Spends a point on that skill, if nothing forbids it.</summary>
    public bool TrainSkill(int index)
    {
        if (GetTrainingLimit(index) != TrainingLimit.None)
            return false;

        GetSkill(index).level++;
        KeepSkills();
        return true;
    }

    /// <summary>Gives back all points for <see cref="ResetPrice"/>, if there are any to give back and the player can pay.</summary>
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

    /// <summary>After every change of them: it is saved, and counts.</summary>
    internal void KeepSkills()
    {
        UpdatePointSkill();
        BaseUser.Instance.InfoData.AddStackSaveData();
        BaseData.Instance.UpdateCacheHero(Id);   // some skills raise his stats
    }
}

/// <summary>How far a hero has trained one of his skills; the id is its place in its list.</summary>
public class Skill : BaseItem
{
    [JsonProperty] public int level;   // 0: not learnt

    public override void InsertData(BaseItem? data)
    {
        base.InsertData(data);
        level = Math.Clamp(level, 0, LockScene.Instance.LimitMaxSkillHero);   // the tables end there
    }
}
