namespace Lampway;

// A hero's outfits: the list of them, the choice and the purchase. The class `Accessory` stores which ones are owned and worn.
public partial class HeroItem
{
    const string Source = "skin";

    /// <summary>All outfits of the hero, owned or not, in the order in which the hero room shows them. The plain one comes first.</summary>
    public List<HeroSkinData> GetOutfits() =>
        [.. BaseData.Instance.RowsOf<HeroSkinData>(LocalDataType.HERO_SKIN).Where(outfit => outfit.heroId == Id).OrderBy(outfit => outfit.skinId)];

    public bool CanWear(int skinId) => IsUnlock && CheckSkinOwner(skinId) && skinId != GetSkinSelectedId();

    /// <summary>Dresses the hero in their outfit with that number, if the player owns it.</summary>
    public void Wear(int skinId)
    {
        if (!SetSkinSelect(skinId))
            return;

        Accessories.AddStackSaveData();
        BaseData.Instance.UpdateCacheHero(Id);
        EventDispatcher.Instance.PostEvent(EventID.HeroChangeSkin, Id);
    }

    /// <summary>Buys an outfit for crystals and puts it on, even if the player lacks the hero. False if they can't buy it.</summary>
    public bool BuyOutfit(HeroSkinData outfit)
    {
        if (outfit.Offer is not { CanBuyForCrystals: true } offer || !RewardUtils.Buy(offer.CrystalPrice, offer.GetGifts(), Source))
            return false;

        Wear(outfit.skinId);
        return true;
    }
}
