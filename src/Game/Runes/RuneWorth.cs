namespace Lampway;

/// <summary>What runes are worth in battle. There a hero counts by what he deals, times how long he is there to deal it.</summary>
public static class RuneWorth
{
    // They make one number of what can't be compared: with them, runes of all kinds come out about alike.
    const float SecondsOnHisFeet = 30;   // on a hard road, before he falls
    const float SecondsOfRest = 5;       // of these, between two fights, when his wounds close
    const float SkillShare = .4f;        // of all that he deals
    const float MagicShare = .25f;       // of all that he takes

    /// <summary>By what fraction those runes would make him better than he is now, in thousandths.</summary>
    public static float GetGain(int heroId, IReadOnlyList<RuneItem> runes) => Compare(GetStrength(heroId), GetStrength(heroId, runes));

    public static float Compare(float before, float after) => before == 0 ? 0 : MathF.Round(after / before - 1, 3);

    /// <summary>"+2.5%", in the colour of a gain or a loss.</summary>
    public static string GetColoured(float gain) => gain == 0 ? GetText(gain) : $"<color={(gain < 0 ? "red" : "green")}>{GetText(gain)}</color>";

    public static string GetText(float gain) => (gain > 0 ? "+" : gain < 0 ? "−" : "") + LocalizeUtils.Percent(DescriptionUtils.Number(MathF.Round(Math.Abs(gain) * 100, 1)));

    /// <summary>Only good for comparing a hero with himself.</summary>
    /// <param name="runes">If he wore these; by default with those that he wears.</param>
    public static float GetStrength(int heroId, IReadOnlyList<RuneItem>? runes = null) =>
        BaseData.Instance.GetStatsIf(heroId, runes: runes) is { AttackSpeed: > 0 } hero ? StrengthOf(hero) : 0;

    /// <summary>What all his blows of a minute deal, with the runes that he wears, to whoever has no armour.</summary>
    public static int GetDamageAMinute(int heroId) => BaseData.Instance.GetStatsIf(heroId) is { AttackSpeed: > 0 } hero ? (int)new Fighter(hero).DamagePerMinute : 0;

    static float StrengthOf(BaseHeroCacheData hero)
    {
        var blows = new Fighter(hero).DamagePerSecond;
        var skills = SkillShare / (1 - hero.CooldownReductionPercent);
        var passes = (1 - MagicShare) / (1 + hero.Armor / 100) + MagicShare / (1 + hero.Resistance / 100);
        var health = hero.Health + hero.LifeSteal * blows * SecondsOnHisFeet + hero.HpRegen * SecondsOfRest;
        var presence = SecondsOnHisFeet / (SecondsOnHisFeet + hero.RespawnTime);
        return blows * (1 - SkillShare + skills) * health / passes * presence;
    }
}
