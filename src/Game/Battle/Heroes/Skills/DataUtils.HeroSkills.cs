namespace Lampway;

public static partial class DataUtils
{
    const int SkillPlaceholders = 11;

    /// <summary>What the hero room says of a skill, with the player's level marked among its numbers. Without a cooldown, that text is null.</summary>
    public static (string Name, string Details, string? Cooldown) GetTitleAndInfoSkin(HeroItem hero, int index) =>
        Describe(hero, index, static (skill, place, level) => skill.GetDetails(place, level), static (cooling, level) =>
            LocalizeUtils.Seconds(cooling.GetCooldownForHeroRoom(level).ToString("0.00", Languages.Numbers)));

    /// <summary>The same with his own numbers alone, or for one who hasn't learnt it, those of its first level.</summary>
    /// <param name="showsNext">Whatever the next level changes reads "10 › 15".</param>
    public static (string Name, string Details, string? Cooldown) GetSkillStep(HeroItem hero, int index, bool showsNext) =>
        Describe(hero, index, (skill, place, level) => skill.GetStep(place, level, showsNext), (cooling, level) =>
            LocalizeUtils.Seconds(DescriptionUtils.GetSkillStepDesc(level, [.. cooling.cooldowns.Select(seconds => MathF.Round(seconds, 1))], showsNext)));

    static (string Name, string Details, string? Cooldown) Describe(
        HeroItem hero, int index, Func<ISkillData, int, int, string> number, Func<CooldownStats, int, string> cooldown)
    {
        var name = LocalizeUtils.GetText($"{LocalizeKey.HERO_NAMESKILL}{hero.Id}_{index}");
        if (BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, hero.Id) is not { } data)
            return (name, "", null);

        data.CalculateSkillCooldownChange(0);
        var skill = data.GetSkill(index);
        var level = skill == null ? 0 : hero.GetSkill(index).level;
        var wait = skill is IHasCooldown cooling ? cooldown(cooling.GetCooldownStats(), level) : null;
        return (name, DescribeSkill(hero.Id, index, place => skill == null ? null : number(skill, place, level)), wait);
    }

    /// <summary>The sentence on that skill. Each number is asked for by its place there.</summary>
    public static string DescribeSkill(int heroId, int index, Func<int, string?> number)
    {
        var text = LocalizeUtils.GetText($"{LocalizeKey.HERO_DETAILSSKILL}{heroId}_{index}");
        try
        {
            return Grammar.Fill(text, [.. Enumerable.Range(0, SkillPlaceholders).Select(number)]);
        }
        catch (FormatException error)
        {
            Log.Error($"[HERO SKILL] Details: {text}, Language: {World.Current.Language}, Exception: {StringUtils.FlattenException(error)}");
            return "";
        }
    }
}
