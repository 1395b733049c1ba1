namespace Lampway;

/// <summary>A hero's skins side by side, one of which is chosen.</summary>
public class HeroSkinList : Component
{
    public SkinItemUI outfitTemplate = null!;

    readonly List<SkinItemUI> _items = [];

    public void SetData(IReadOnlyList<HeroSkinData> outfits, HeroItem hero, Action<HeroSkinData> onClick) =>
        GameObjectUtils.Fill(_items, outfits, outfitTemplate, Node, (item, outfit) => item.SetData(outfit, hero, onClick));

    public void UpdateSelect(HeroSkinData outfit) => _items.ForEach(item => item.SetSelect(item.Outfit == outfit));
}

/// <summary>One skin in a <see cref="HeroSkinList"/>.</summary>
public class SkinItemUI : Component
{
    public Image heroIcon = null!;

    /// <summary>`selectObject`: marks the chosen skin; `equipGo`: the one that the hero wears in battles; `padlock`: those not owned.</summary>
    public Node selectObject = null!, equipGo = null!, padlock = null!;

    Action<HeroSkinData>? _onClick;

    public HeroSkinData Outfit { get; private set; } = null!;

    public void SetData(HeroSkinData outfit, HeroItem hero, Action<HeroSkinData> onClick)
    {
        Outfit = outfit;
        _onClick = onClick;
        Node.Name = $"outfit_{outfit.skinId}";
        heroIcon.picture = BaseData.Instance.GetImageFromResources(PathUtils.HeroInfoIcon(outfit.heroId, outfit.skinId));
        equipGo.Active = hero.GetSkinSelectedId() == outfit.skinId;
        padlock.Active = !hero.CheckSkinOwner(outfit.skinId);
    }

    public void SetSelect(bool isSelected) => selectObject.Active = isSelected;

    public void OnClickBtn() => _onClick?.Invoke(Outfit);
}
