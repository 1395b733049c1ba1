namespace Lampway;

// What he wears, and what hangs in his wardrobe. It is kept, and saved, with the accessories.
public partial class HeroItem
{
    const string Source = "skin";

    /// <summary>In the order in which the hero room shows them: the everyday one comes first.</summary>
    public List<HeroSkinData> GetOutfits() =>
        [.. BaseData.Instance.RowsOf<HeroSkinData>(LocalDataType.HERO_SKIN).Where(outfit => outfit.heroId == Id).OrderBy(outfit => outfit.skinId)];

    public bool CanWear(int skinId) => IsUnlock && CheckSkinOwner(skinId) && skinId != GetSkinSelectedId();

    /// <summary>He changes into an outfit that he owns, and has its bonuses from the next battle on.</summary>
    public void Wear(int skinId)
    {
        if (!SetSkinSelect(skinId))
            return;

        Accessories.AddStackSaveData();
        BaseData.Instance.UpdateCacheHero(Id);
        EventDispatcher.Instance.PostEvent(EventID.HeroChangeSkin, Id);
    }

    /// <summary>Buys it for crystals and puts it on; of a hero who is still to join, it waits on him. False, and nothing is spent, if he can't have it.</summary>
    public bool BuyOutfit(HeroSkinData outfit)
    {
        if (outfit.Offer is not { CanBuyForCrystals: true } offer || !RewardUtils.Buy(offer.CrystalPrice, offer.GetGifts(), Source))
            return false;

        Wear(outfit.skinId);
        return true;
    }
}
