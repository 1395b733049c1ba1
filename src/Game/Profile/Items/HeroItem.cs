using Newtonsoft.Json;

namespace Lampway;

/// <summary>A hero as the player has him; the id is his <see cref="HeroType"/>.</summary>
public class HeroItem : BaseItem
{
    [JsonProperty("le")] public int Level = 1;
    [JsonProperty("ex")] public float Exp;   // all that he ever earned
    [JsonProperty("un")] public float Unlock;

    // A stored list takes the place of the defaults instead of being appended to them.
    [JsonProperty("pa", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<Skill> Passives = [.. Enumerable.Range(0, ConfigStatics.MAX_SKILL_PASSIVE).Select(slot => new Skill { Id = slot })];

    [JsonProperty("ac", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<Skill> Actives = [new Skill { level = 1 }];

    public HeroItem() => Type = (int)ItemType.Hero;

    public bool IsUnlock => Unlock > 0;

    public override void InsertData(BaseItem? data)
    {
        base.InsertData(data);
        if (data is not HeroItem saved)
            return;

        (Level, Exp, Unlock) = (Math.Max(saved.Level, 1), saved.Exp, saved.Unlock);
        foreach (var (skill, savedSkill) in Passives.Zip(saved.Passives).Concat(Actives.Zip(saved.Actives)))
            skill.InsertData(savedSkill);
    }

    /// <summary>Slot 0 is the active skill, 1 to 3 are the passive ones.</summary>
    public Skill GetSkill(int index) => index == 0 ? Actives[0] : Passives[index - 1];

    public void EnableAllSkill()
    {
        foreach (var skill in Actives.Concat(Passives))
            skill.level = 1;
    }
}

/// <summary>How far a hero has trained one of his skills; the id is its place in its list.</summary>
public class Skill : BaseItem
{
    [JsonProperty] public int level;   // 0: not learnt

    public override void InsertData(BaseItem? data)
    {
        base.InsertData(data);
        if (data is Skill saved)
            level = saved.level;
    }
}
