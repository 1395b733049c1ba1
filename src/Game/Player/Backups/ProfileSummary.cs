namespace Lampway;

/// <summary>What players see of a profile when they choose which one to keep.</summary>
/// <param name="Maps">Maps won on normal difficulty.</param>
/// <param name="Stars">Stars of all difficulties, without the prologue. They never get fewer, so they tell which of two profiles is further.</param>
/// <param name="HasPaid">The player has bought something for money.</param>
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
