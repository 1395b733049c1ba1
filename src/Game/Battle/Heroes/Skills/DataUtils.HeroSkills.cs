namespace Lampway;

public static partial class DataUtils
{
    const int SkillPlaceholders = 11;

    /// <summary>What the hero room says of a skill, with the player's level marked among its numbers. Without a cooldown, that text is null.</summary>
    public static (string Name, string Details, string? Cooldown) GetTitleAndInfoSkin(HeroItem hero, int index)
    {
        var name = LocalizeUtils.GetText($"{LocalizeKey.HERO_NAMESKILL}{hero.Id}_{index}");
        var text = LocalizeUtils.GetText($"{LocalizeKey.HERO_DETAILSSKILL}{hero.Id}_{index}");
        if (BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, hero.Id) is not { } data)
            return (name, "", null);

        data.CalculateSkillCooldownChange(0);
        var skill = data.GetSkill(index);
        var level = skill == null ? 0 : hero.GetSkill(index).level;
        var cooldown = skill is IHasCooldown cooling
            ? string.Create(Languages.Numbers, $"{cooling.GetCooldownStats().GetCooldownForHeroRoom(level):0.00}s")
            : null;
        try
        {
            return (name, string.Format(text, [.. Enumerable.Range(0, SkillPlaceholders).Select(place => skill?.GetDetails(place, level))]), cooldown);
        }
        catch (FormatException error)
        {
            Log.Error($"[HERO SKILL] Details: {text}, Language: {World.Current.Language}, Exception: {StringUtils.FlattenException(error)}");
            return (name, "", cooldown);
        }
    }
}
