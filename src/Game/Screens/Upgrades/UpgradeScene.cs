namespace Lampway;

/// <summary>The screen for permanent upgrades: towers and heroes, power-ups, perks. They need stars, which aren't spent, and later gems.</summary>
public class UpgradeScene : SceneController
{
    public ShopTabbarWidget tabbar = null!;
    public UpgradeDetails details = null!;
    public Button btnReset = null!;

    /// <summary>By <see cref="StarType"/>: `balance` is how many stars the player has, `news` the dot if they can open an upgrade.</summary>
    public List<Node> balance = [], news = [];

    /// <summary>The rows of the open tab.</summary>
    public List<UpgradeRowUI> rows = [];

    /// <summary>The chosen upgrade for each kind of star. Forgotten when a battle begins, because the screen is then unloaded.</summary>
    readonly UpgradeNode[] _chosen = [.. Enum.GetValues<StarType>().Select(kind => new UpgradeNode(kind, 0, 0))];

    StarType _kind;

    static Info Info => BaseUser.Instance.InfoData;

    /// <summary>Prepares the showroom's example: a player who has come to map 11.</summary>
    public override object? Sample
    {
        get
        {
            UsualPlayer.GrowUpTo(map: 11);
            return null;
        }
    }

    public override void Created() => tabbar.onTabbarChanged += index => Open((StarType)index);

    /// <summary>Makes the screen close when another profile is loaded, because that has other upgrades and stars.</summary>
    public override void Activated() => EventManager.OnRestoreData += Close;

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
