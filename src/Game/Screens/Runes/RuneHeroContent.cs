namespace Lampway;

/// <summary>The six places for a hero's runes. A click on a rune opens it in the rune tab.</summary>
public class RuneHeroContent : Component
{
    /// <summary>The places, in the order of the rune slots.</summary>
    public List<RuneSlotUI> slots = [];

    int _heroId = -1, _page;

    static RuneData Runes => BaseUser.Instance.Accessories.RuneData;

    public void SetData(int heroId)
    {
        var isSame = (heroId, Runes.SetsIndex) == (_heroId, _page);
        _heroId = heroId;
        _page = Runes.SetsIndex;
        foreach (var (index, slot) in slots.Index())
            slot.SetData(Runes.GetHeroRune(heroId, index), isChange: isSame);
    }

    /// <summary>Marks this rune, if the hero wears it, and no other.</summary>
    public void Choose(RuneItem? rune)
    {
        foreach (var slot in slots)
            slot.Mark(rune);
    }

    public void HandleOnClick(int slotIndex)
    {
        if (slots[slotIndex].rune.Data is not { } rune || Node.GetAbove<HeroScene>() is not { } room)
            return;

        var tab = (RuneSceneContent)room.contents[Constants.HERO_INFO_RUNE_TAB];
        if (!tab.Node.Active)
            room.OpenTab(Constants.HERO_INFO_RUNE_TAB);
        tab.Show(rune);
    }
}

/// <summary>A place for a rune that a hero wears. A rune that was just put on lands there with a flash.</summary>
public class RuneSlotUI : Component
{
    const float LandingSeconds = .35f, FlashSeconds = .6f, LandingScale = 1.8f;

    public RuneItemUI rune = null!;
    public Node chosen = null!;
    public Image flash = null!;

    RuneItem? _chosen;

    public void SetData(RuneItem? data, bool isChange)
    {
        var isNew = isChange && data != null && rune.Data != data;
        rune.SetData(data);
        Node.Get<Button>()!.interactable = data != null;
        Mark(_chosen);
        if (isNew)
            Land();
    }

    public void Mark(RuneItem? data)
    {
        _chosen = data;
        chosen.Active = data != null && rune.Data == data;
    }

    void Land()
    {
        rune.body.Scale = new(LandingScale);
        rune.body.ScaleTo(1, LandingSeconds).Ease(Ease.OutBack).RealTime();
        SceneUtils.SetAlpha(flash, 1);
        flash.FadeTo(0, FlashSeconds).RealTime();
    }
}
