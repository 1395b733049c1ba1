namespace Lampway;

/// <summary>
/// A bundle whose heroes the player chooses before paying. A click puts a hero on the first free place, a second click removes the hero from there.
/// If a chosen hero joins the player in another way meanwhile, the hero is removed, too.
/// </summary>
public class HeroChoiceUI : ShopItemUI
{
    public HeroCandidateUI heroTemplate = null!;
    public ScrollArea candidates = null!;

    /// <summary>The places for the chosen heroes. Those that the bundle doesn't need are hidden.</summary>
    public List<ButtonSelectHeroUI> slots = [];

    /// <summary>Says how many heroes the player can choose for the bundle.</summary>
    public Text lbCondition = null!;

    readonly List<HeroCandidateUI> _candidates = [];
    List<HeroItem> _listed = [];

    /// <summary>The ids of the heroes chosen for the bundle, in the order of their places.</summary>
    public List<int> Chosen => [.. slots.Select(slot => slot.btnHero).OfType<HeroCandidateUI>().Select(hero => hero.id)];

    public override void SetData(ShopOffer offer)
    {
        var count = offer.Gifts.Find(gift => gift.ItemType == ItemType.HeroSelectedSpecial)!.Quantity;
        foreach (var (place, slot) in slots.Index())
        {
            slot.Deselect();
            slot.callback = static slot => slot.Deselect();
            slot.Node.Parent!.Active = place < count;
        }
        lbCondition.text = LocalizeUtils.GetFormattedText(LocalizeKey.GetFormat(LocalizeKey.SHOP_SALEBUNDLE_CONDITION, offer.Data.Id), count);
        base.SetData(offer);
        candidates.Place = Vector2.UnitY;
    }

    public override void LoadData()
    {
        base.LoadData();
        var heroes = User.InfoData.GetListHeroNotUnlock();
        if (heroes.SequenceEqual(_listed))
            return;

        var chosen = Chosen;
        _listed = heroes;
        slots.ForEach(slot => slot.Deselect());
        GameObjectUtils.Fill(_candidates, heroes, heroTemplate, candidates.Content, (tile, hero) => tile.SetData(hero, ChooseOrTakeBack));
        foreach (var hero in chosen.Where(hero => heroes.Exists(it => it.Id == hero)))
            ChooseOrTakeBack(_candidates.Find(tile => tile.id == hero)!);
    }

    public void OnClickBuy()
    {
        if (FreeSlot != null)
        {
            PopUpUtils.ShowNotifyPopup(lbCondition.text);
            return;
        }

        User.ShopData.SetHeroIdSelectedSpecialbundle(Chosen);
        User.ShopData.AddStackSaveData();
        OnClickBtnBuy();
    }

    protected override bool IsListed(BaseItem gift) => gift.ItemType != ItemType.HeroSelectedSpecial;

    ButtonSelectHeroUI? FreeSlot => slots.Find(slot => slot.Node.Parent!.Active && !slot.Node.Active);

    void ChooseOrTakeBack(ButtonHeroUI hero)
    {
        if (hero.btnSelected is { } slot)
            slot.Deselect();
        else
            FreeSlot?.Select(hero);
    }
}

/// <summary>A hero to choose, with name and role.</summary>
public class HeroCandidateUI : ButtonHeroUI
{
    public Text lbName = null!, lbRole = null!;

    public void SetData(HeroItem hero, Action<ButtonHeroUI> onClick)
    {
        SetData(hero, hero.Level, isAvailable: true);
        callback = onClick;
        lbName.text = LocalizeUtils.GetHeroName(hero.Id);
        lbRole.key = LocalizeKey.HERO_ROLE + hero.Id;
    }
}
