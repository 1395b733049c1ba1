namespace Lampway;

/// <summary>A summary of a profile, from which the player can tell which progress to continue.</summary>
/// <param name="Maps">The campaign's maps that the player has won, without the prologue.</param>
/// <param name="Stars">Stars on these maps, of all difficulties. They never get fewer, so they tell which of two profiles is further.</param>
/// <param name="HasPaid">True if the player has bought something for money.</param>
public record ProfileSummary(string Name, string Country, int Maps, int Stars, int Heroes, double Gems, double Crystals, bool HasPaid = false)
{
    /// <summary>True if the player has won no map after the prologue yet, and bought nothing for money.</summary>
    public bool IsNew => Stars == 0 && !HasPaid;

    public static ProfileSummary Of(BaseUser user)
    {
        var road = user.InfoData.Road.ToList();
        return new(NamePlate.NameOf(user.UserInfoData), user.UserInfoData.country ?? "", road.Count(map => map.IsPassMap), road.Sum(map => map.StarsOfAll),
            user.InfoData.GetNumberUnlockedHero(), user.MoneyData.Ruby, user.MoneyData.Topaz, user.ShopData.NumberBuyIAP > 0);
    }

    public bool IsFurtherThan(ProfileSummary other) => Stars > other.Stars;
}
