namespace Lampway;

/// <summary>The hero room's list of all heroes, one of which is chosen.</summary>
public class RuneListHero : Component
{
    public HeroItemUI heroTemplate = null!;

    readonly List<HeroItemUI> _items = [];

    /// <summary>Called with the id of the chosen hero.</summary>
    public event Action<int>? OnClick;

    public int HeroId { get; private set; }

    static Info Info => BaseUser.Instance.InfoData;

    public HeroItemUI? ItemOf(int heroId) => _items.Find(item => item.Data.Id == heroId);

    /// <summary>Fills the hero room's list again, because another profile may have been loaded.</summary>
    public void ReloadData() => GameObjectUtils.Fill(_items, Info.GetListHero(), heroTemplate, Node, (item, hero) => item.SetData(hero, SelectHero));

    /// <summary>Chooses a hero. An id that isn't in the list chooses the next lower one.</summary>
    public void SelectHero(int heroId)
    {
        HeroId = Info.GetListHero().FindLast(hero => hero.Id <= heroId)?.Id ?? 0;
        OnClick?.Invoke(HeroId);
    }

    /// <summary>Updates all heroes in the hero room's list, and marks the chosen one.</summary>
    public void RefreshData()
    {
        foreach (var item in _items)
            item.RefreshData(isSelected: item.Data.Id == HeroId);
    }
}

/// <summary>One hero in the hero room's list, the <see cref="RuneListHero"/>.</summary>
public class HeroItemUI : Component
{
    const float StrangerAlpha = .5f;

    public Image frame = null!, img = null!;
    public Text lbLevel = null!;

    /// <summary>Shown while the player doesn't have the hero. The lock is open if the hero is for sale now.</summary>
    public Image imgLock = null!;
    public Picture open = null!, closed = null!;

    /// <summary>The hero's portrait in warm light, behind the half transparent usual one. Shown while the hero can be bought.</summary>
    public Image light = null!;

    /// <summary>`selectedGo`: shown while the hero is chosen; `imgBadge`: while the hero has unspent skill points.</summary>
    public Node selectedGo = null!, imgBadge = null!;

    Action<int>? _onSelect;

    public HeroItem Data { get; private set; } = null!;

    public void SetData(HeroItem hero, Action<int> onSelect)
    {
        Data = hero;
        _onSelect = onSelect;
        Node.Name = $"hero_{hero.Id}";
        RefreshData(isSelected: false);
    }

    public void RefreshData(bool isSelected)
    {
        img.picture = BaseData.Instance.GetHeroImageFromResources(Data.Id, Data.GetSkinSelectedId());
        frame.look = img.look = Data.IsUnlock || Data.IsReadyToJoin ? Look.Normal : Look.Grey;
        img.color = Color.White with { A = Data.IsUnlock ? 1 : StrangerAlpha };
        imgLock.picture = Data.IsReadyToJoin ? open : closed;
        light.Node.Active = Data.IsReadyToJoin;
        light.picture = img.picture;
        lbLevel.text = $"{Data.Level}";
        lbLevel.Node.Parent!.Active = Data.IsUnlock;
        imgLock.Node.Active = !Data.IsUnlock;
        selectedGo.Active = isSelected;
        imgBadge.Active = Data.GetPointSkill() > 0;
    }

    public void OnClickBtn() => _onSelect?.Invoke(Data.Id);
}
