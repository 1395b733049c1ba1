namespace Lampway;

/// <summary>All heroes, of whom one is chosen.</summary>
public class RuneListHero : Component
{
    public HeroItemUI heroTemplate = null!;

    readonly List<HeroItemUI> _items = [];

    /// <summary>Hears who is chosen.</summary>
    public event Action<int>? OnClick;

    public int HeroId { get; private set; }

    static Info Info => BaseUser.Instance.InfoData;

    public HeroItemUI? ItemOf(int heroId) => _items.Find(item => item.Data.Id == heroId);

    /// <summary>Fills the list from the profile, which may be another now.</summary>
    public void ReloadData() => GameObjectUtils.Fill(_items, Info.GetListHero(), heroTemplate, Node, (item, hero) => item.SetData(hero, SelectHero));

    /// <summary>Chooses him; of ids that aren't listed the nearest below.</summary>
    public void SelectHero(int heroId)
    {
        HeroId = Info.GetListHero().FindLast(hero => hero.Id <= heroId)?.Id ?? 0;
        OnClick?.Invoke(HeroId);
    }

    /// <summary>Shows what has changed about them, and who is chosen.</summary>
    public void RefreshData()
    {
        foreach (var item in _items)
            item.RefreshData(isSelected: item.Data.Id == HeroId);
    }
}

/// <summary>One hero of the list.</summary>
public class HeroItemUI : Component
{
    public Image img = null!;
    public Text lbLevel = null!;

    /// <summary>Shown while he isn't the player's yet, while he is chosen, and while he can train a skill.</summary>
    public Node imgLock = null!, selectedGo = null!, imgBadge = null!;

    Action<int>? _onSelect;

    public HeroItem Data { get; private set; } = null!;

    public void SetData(HeroItem hero, Action<int> onSelect)
    {
        (Data, _onSelect) = (hero, onSelect);
        Node.Name = $"hero_{hero.Id}";
        RefreshData(isSelected: false);
    }

    public void RefreshData(bool isSelected)
    {
        img.picture = BaseData.Instance.GetHeroImageFromResources(Data.Id, Data.GetSkinSelectedId());
        img.look = Data.IsUnlock ? Look.Normal : Look.Grey;
        lbLevel.text = $"{Data.Level}";
        (lbLevel.Node.Parent!.Active, imgLock.Active) = (Data.IsUnlock, !Data.IsUnlock);
        (selectedGo.Active, imgBadge.Active) = (isSelected, Data.CanTrain);
    }

    public void OnClickBtn() => _onSelect?.Invoke(Data.Id);
}
