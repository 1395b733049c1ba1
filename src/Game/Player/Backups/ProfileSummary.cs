namespace Lampway;

/// <summary>A profile as somebody needs to see it who has two and plays on with one.</summary>
/// <param name="Maps">Won on normal.</param>
/// <param name="Stars">Of all difficulties: they only ever get more, and so tell which of two has come further. The prologue's don't count.</param>
/// <param name="HasPaid">He has bought something for money.</param>
public record ProfileSummary(string Name, string Country, int Maps, int Stars, int Heroes, double Gems, double Crystals, bool HasPaid = false)
{
    /// <summary>Nothing has been won or bought yet.</summary>
    public bool IsNew => Stars == 0 && !HasPaid;

    public static ProfileSummary Of(BaseUser user)
    {
        var road = user.InfoData.Road.ToList();
        return new(NamePlate.NameOf(user.UserInfoData), user.UserInfoData.country ?? "", road.Count(map => map.IsPassMap), road.Sum(map => map.StarsOfAll),
            user.InfoData.GetNumberUnlockedHero(), user.MoneyData.Ruby, user.MoneyData.Topaz, user.ShopData.NumberBuyIAP > 0);
    }

    public bool IsFurtherThan(ProfileSummary other) => Stars > other.Stars;
}
