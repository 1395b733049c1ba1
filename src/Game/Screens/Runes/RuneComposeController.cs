using static Lampway.RuneCallbackType;

namespace Lampway;

/// <summary>Opens the rune tab's sheets, one at a time: to look at a rune, to fuse, enhance or sell. Reacts to what the player does there.</summary>
public class RuneComposeController : Component
{
    /// <summary>How many seconds a new sheet blocks clicks. Otherwise a double click could press a button that the player hasn't seen.</summary>
    const float UnseenSeconds = .3f;

    public RuneMenuContent menu = null!;
    public RuneComposeContent compose = null!;
    public RuneEnhanceContent enhance = null!;
    public RuneSellRunesContent sell = null!;
    public RuneListItem runeContent = null!;

    /// <summary>A closed place for special equipment, which doesn't exist yet. Only visible in test builds.</summary>
    public Node equipmentItem = null!;

    int _heroId, _page;

    /// <summary>The rune that the open sheet is about. Null if none is open, and for selling, which is about many runes.</summary>
    public RuneItem? Rune { get; private set; }

    static RuneData Runes => BaseUser.Instance.Accessories.RuneData;

    IEnumerable<RuneContentUI> Sheets => [menu, compose, enhance, sell];

    /// <summary>
    /// Called when the rune tab opens, and after changes in the hero room. Closes the open sheet if another hero or rune page was chosen, or if the
    /// sheet's rune is gone. Otherwise updates the sheet if it is the rune's main one.
    /// </summary>
    public void SetData(int heroId)
    {
        equipmentItem.Active = LockScene.Instance.IsTest;
        var isOther = (heroId, Runes.SetsIndex) != (_heroId, _page);
        _heroId = heroId;
        _page = Runes.SetsIndex;
        if (isOther || Rune != null && !Runes.Runes.Contains(Rune))
            Close();
        else if (menu.Node.Active)
            Open(menu, Rune);
    }

    /// <summary>Opens a sheet, closes the open one, or updates the bag, depending on what the player has done.</summary>
    public void SetData(RuneCallbackType action, RuneItem? rune)
    {
        switch (action)
        {
            case Menu when rune != null: Open(menu, rune); break;
            case Compose: Open(compose, rune); break;
            case Enhance: Open(enhance, rune); break;
            case Sell: Open(sell, rune); break;
            case Exit when rune != null && (compose.Node.Active || enhance.Node.Active) && Runes.Runes.Contains(rune): Open(menu, rune); break;
            case ComposeComplete: runeContent.ReloadData(); break;
            case EnhanceComplete when rune != null: runeContent.ReloadItemData(rune); break;
            case SellComplete:
                runeContent.ReloadData();
                if (Runes.GetRunes().Count == 0)
                    Close();
                break;
            default: Close(); break;
        }
    }

    public void ShowSellRune() => Open(sell, null);

    public void OnEquipmentItemClick() => PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.NOTIFY_EQUIPMENT_ITEM));

    public void Close() => Open(null, null);

    void Open(RuneContentUI? sheet, RuneItem? rune)
    {
        if (sheet is { Node.Active: false })
            BlockDoubleClickLoading.Instance.SetWaitSecondClick(UnseenSeconds);
        var about = sheet == sell ? null : rune;
        if (Rune != about)
            Mark(about);
        foreach (var it in Sheets)
            it.Node.Active = it == sheet;
        sheet?.SetData(rune, SetData, _heroId);
    }

    void Mark(RuneItem? rune)
    {
        Rune = rune;
        runeContent.Choose(rune == null ? [] : [rune]);
        Node.GetAbove<HeroScene>()?.heroDetails.heroContent.Choose(rune);
    }
}
