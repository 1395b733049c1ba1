namespace Lampway;

/// <summary>A profile as somebody needs to see it who has two and can keep one.</summary>
/// <param name="Maps">Won on normal.</param>
/// <param name="Stars">Of all maps and difficulties: they only ever get more, and so tell which of two has come further.</param>
public record ProfileSummary(string Name, string Country, int Maps, int Stars, int Heroes, double Gems, double Crystals)
{
    public static ProfileSummary Of(BaseUser user) => new(
        user.UserInfoData.name, user.UserInfoData.country ?? "", user.InfoData.Maps.Count(map => map.IsPassMap), user.InfoData.Maps.Sum(map => map.Star),
        user.InfoData.GetNumberUnlockedHero(), user.MoneyData.Ruby, user.MoneyData.Topaz);

    public bool IsFurtherThan(ProfileSummary other) => Stars > other.Stars;
}
