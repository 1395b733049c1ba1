namespace Lampway;

/// <summary>The screen where stars and gems buy permanent upgrades, in three tabs: for towers and heroes, for power-ups, and special ones.</summary>
public class UpgradeScene : SceneController
{
    public ShopTabbarWidget tabbar = null!;
    public UpgradeDetails details = null!;
    public Button btnReset = null!;

    // One for each kind of star.
    public List<Node> balance = [], news = [];

    /// <summary>The rows of the open tab.</summary>
    public List<UpgradeRowUI> rows = [];

    /// <summary>The chosen upgrade for each kind of star. Forgotten when the game closes.</summary>
    readonly UpgradeNode[] _chosen = [.. Enum.GetValues<StarType>().Select(kind => new UpgradeNode(kind, 0, 0))];

    StarType _kind;

    static Info Info => BaseUser.Instance.InfoData;

    /// <summary>A player who has won ten maps.</summary>
    public override object? Sample
    {
        get
        {
            UsualPlayer.GrowUpTo(map: 11);
            return null;
        }
    }

    public override void Created() => tabbar.onTabbarChanged += index => Open((StarType)index);

    public override void Activated() => EventManager.OnRestoreData += Close;   // another profile has other upgrades and stars

    public override void Deactivated()
    {
        EventManager.OnRestoreData -= Close;
        base.Deactivated();
    }

    public override void OnSet(object? data) => tabbar.SetSelected((int)_kind);

    public void OnClickUpgradeItem(UpgradeItemUI item)
    {
        _chosen[(int)_kind] = item.Data;
        Refresh();
    }

    public void OnCLickBtnUpgrade()
    {
        var node = _chosen[(int)_kind];
        var isNew = !node.IsOpen;
        if (!node.TryBuy())
            return;

        Refresh();
        var nodes = rows[node.Row].nodes;
        nodes[node.Place].Shine();
        details.Rise();
        if (isNew && node.Place > 0)
            nodes[node.Place - 1].LightLine();
        SoundManager.Instance.PlayUISound(isNew || node.Hurdle == UpgradeHurdle.Complete ? SoundManager.UI_SOUND.STAR : SoundManager.UI_SOUND.PURCHASE);
    }

    public void OnClickBtnReset()
    {
        var kind = _kind;
        PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.POPUP_REQUIRE_RESET_UPGRADE), isYes =>
        {
            if (!isYes)
                return;

            Info.ResetUpgrades(kind);
            Refresh();
        }, isRed: true);
    }

    public void OnClickBtnInfo() =>
        PopUpUtils.ShowNotifyRequireLargePopup(LocalizeUtils.GetText(LocalizeKey.POPUP_TITLE_REQUIRE), LocalizeUtils.GetText(LocalizeKey.UPGRADE_RULE));

    void Open(StarType kind)
    {
        _kind = kind;
        foreach (var (place, chip) in balance.Index())
            chip.Active = place == (int)kind;
        Refresh();
    }

    void Refresh()
    {
        var chosen = _chosen[(int)_kind];
        foreach (var (row, it) in rows.Index())
        {
            it.SetData(_kind, row);
            it.nodes.ForEach(node => node.selected.Active = node.Data == chosen);
        }
        foreach (var (kind, dot) in news.Index())
            dot.Active = Info.CheckCanUpgrade((StarType)kind);
        details.SetData(chosen);
        SceneUtils.SetStateButton(btnReset, Info.GetUpgrades(_kind).Exists(tree => tree.Level > 0));
    }
}
