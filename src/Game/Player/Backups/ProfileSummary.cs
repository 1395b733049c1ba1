namespace Lampway;

/// <summary>A profile as somebody needs to see it who has two and can keep one.</summary>
/// <param name="Maps">Won on normal.</param>
/// <param name="Stars">Of all difficulties: they only ever get more, and so tell which of two has come further. The prologue's don't count.</param>
public record ProfileSummary(string Name, string Country, int Maps, int Stars, int Heroes, double Gems, double Crystals)
{
    /// <summary>Nothing has been won yet.</summary>
    public bool IsNew => Stars == 0;

    public static ProfileSummary Of(BaseUser user)
    {
        var road = user.InfoData.Road.ToList();
        return new(NamePlate.NameOf(user.UserInfoData), user.UserInfoData.country ?? "", road.Count(map => map.IsPassMap), road.Sum(map => map.Star),
            user.InfoData.GetNumberUnlockedHero(), user.MoneyData.Ruby, user.MoneyData.Topaz);
    }

    public bool IsFurtherThan(ProfileSummary other) => Stars > other.Stars;
}
