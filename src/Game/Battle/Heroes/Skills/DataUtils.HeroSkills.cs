namespace Lampway;

public static partial class DataUtils
{
    const int SkillPlaceholders = 11;

    /// <summary>The texts about a skill in the hero room, with the numbers for its current level marked. Cooldown is null if it has none.</summary>
    public static (string Name, string Details, string? Cooldown) GetTitleAndInfoSkin(HeroItem hero, int index)
    {
        var name = LocalizeUtils.GetText($"{LocalizeKey.HERO_NAMESKILL}{hero.Id}_{index}");
        if (BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, hero.Id) is not { } data)
            return (name, "", null);

        data.CalculateSkillCooldownChange(0);
        var skill = data.GetSkill(index);
        var level = skill == null ? 0 : hero.GetSkill(index).level;
        var cooldown = skill is IHasCooldown cooling
            ? LocalizeUtils.GetFormattedText(LocalizeKey.HERO_SKILL_COOLDOWN, cooling.GetCooldownStats().GetCooldownForHeroRoom(level))
            : null;
        return (name, DescribeSkill(hero.Id, index, place => skill?.GetDetails(place, level)), cooldown);
    }

    /// <summary>Writes the description of a skill. <paramref name="number"/> returns the value for each placeholder.</summary>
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
