namespace Lampway;

// The outfits of a hero. They are saved with the accessories.
public partial class HeroItem
{
    const string Source = "skin";

    /// <summary>All outfits of the hero, owned or not, in the order in which the hero room shows them. The plain one comes first.</summary>
    public List<HeroSkinData> GetOutfits() =>
        [.. BaseData.Instance.RowsOf<HeroSkinData>(LocalDataType.HERO_SKIN).Where(outfit => outfit.heroId == Id).OrderBy(outfit => outfit.skinId)];

    public bool CanWear(int skinId) => IsUnlock && CheckSkinOwner(skinId) && skinId != GetSkinSelectedId();

    /// <summary>Changes into an outfit that the player owns. Its bonuses count from the next battle.</summary>
    public void Wear(int skinId)
    {
        if (!SetSkinSelect(skinId))
            return;

        Accessories.AddStackSaveData();
        BaseData.Instance.UpdateCacheHero(Id);
        EventDispatcher.Instance.PostEvent(EventID.HeroChangeSkin, Id);
    }

    /// <summary>Buys an outfit for crystals and puts it on, even if the player lacks the hero. False, and nothing is spent, if that isn't possible.</summary>
    public bool BuyOutfit(HeroSkinData outfit)
    {
        if (outfit.Offer is not { CanBuyForCrystals: true } offer || !RewardUtils.Buy(offer.CrystalPrice, offer.GetGifts(), Source))
            return false;

        Wear(outfit.skinId);
        return true;
    }
}
