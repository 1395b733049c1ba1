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
    const float StrangerAlpha = .5f;

    public Image frame = null!, img = null!;
    public Text lbLevel = null!;

    /// <summary>Shown while he isn't the player's yet. It is open if he is ready to join.</summary>
    public Image imgLock = null!;
    public Picture open = null!, closed = null!;

    /// <summary>The same portrait in a warm light: it shines through while he is ready to join.</summary>
    public Image light = null!;

    /// <summary>Shown while he is chosen, and while he has a skill point left.</summary>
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
