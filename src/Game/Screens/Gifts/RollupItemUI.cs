namespace Lampway;

/// <summary>
/// One day in the calendar of daily gifts, where a click claims its gift if that is possible now, and otherwise describes it. Can also show the current
/// day of the Treasure Month.
/// </summary>
public class RollupItemUI : BaseButtonUI
{
    const float ClaimedAlpha = .38f, PulseScale = 1.12f, PulseSeconds = .9f;

    /// <summary>How high a gift jumps when claimed, in screen units before scaling, and how many seconds it rises. It falls for as long.</summary>
    const float LeapHeight = 46, LeapSeconds = .16f;

    /// <summary>The tick on a claimed gift appears at `TickScale` times its usual size, to which it shrinks within `TickSeconds`.</summary>
    const float TickScale = 2.6f, TickSeconds = .16f;

    /// <summary>How many seconds after the claim a popup shows the gift.</summary>
    const float CelebrationSeconds = .75f;

    public Text lbDay = null!, lbQuantity = null!, lbName = null!;
    public Image imgType = null!, check = null!;
    public Group gift = null!;

    /// <summary>Pictures behind a week's last gift. `month`: for the last week; `week`: for the others. Null for the week's other days.</summary>
    public Node? week, month;

    /// <summary>The golden background of a gift that can be claimed now.</summary>
    [Authored] public Node BadgeImg = null!;

    /// <summary>Shown while the gift can be claimed. `effectFocus`: the rays behind it; `claim`: the button.</summary>
    public Node effectFocus = null!, claim = null!;

    /// <summary>`tomorrow`: says that the next gift comes tomorrow, once today's is claimed; `cover`: the tint of all gifts after the next.</summary>
    public Node tomorrow = null!, cover = null!;

    /// <summary>How far name (`rise`) and gift (`room`) move up, in unscaled screen units, to make room for the button or "tomorrow".</summary>
    public float rise, room;

    int _index;
    Vector2 _namePlace;
    BaseItem _gift = null!;
    Action _onReceived = null!;

    static Daily Today => BaseUser.Instance.Daily;

    public override void Created()
    {
        base.Created();
        _namePlace = lbName.Node.Get<Box>()!.offset;
    }

    /// <param name="index">The day's index in the calendar, from 0.</param>
    /// <param name="onReceived">Called when the player has claimed the gift, before a popup shows it.</param>
    public void SetData(DailyGiftLocalData data, int index, Action onReceived)
    {
        _onReceived = onReceived;
        Show(data.Gift(), index);

        var isLast = index == ConfigStatics.DAILY_GIFT_NUMBER_DAY - 1;
        week?.Active = !isLast;
        month?.Active = isLast;
        SetStateUI();
    }

    /// <summary>Shows the current day of the Treasure Month, from 0. A click does nothing.</summary>
    public void SetData(InvestItemData data, int index)
    {
        Show(data.GiftsOf(index)[0], index);
        claim.Active = tomorrow.Active = cover.Active = check.Node.Active = false;
        Highlight(true);
        btn.interactable = false;
    }

    public override void OnClickBtn()
    {
        base.OnClickBtn();
        if (Today.Rollup.CheckCanReceive(_index))
            DoubledReward.Ask(AdsPlacementType.CHECK_IN, [_gift], ReceiveGift);
        else
            PopUpUtils.ShowItemInfo(_gift);
    }

    void Show(BaseItem item, int index)
    {
        _index = index;
        _gift = item;
        lbDay.text = LocalizeUtils.GetFormattedText(LocalizeKey.FIX_FORMAT_DAY, LocalizeUtils.GetText(LocalizeKey.DAY_NAME), index + 1);
        lbName.text = LocalizeUtils.GetItemName(item, isShowQuantity: false);
        lbQuantity.text = item.ItemType == ItemType.CustomItem ? "" : $"{item.Quantity}";   // the 1 of a single rune would look like its level
        imgType.picture = PathUtils.GetIcon(item, isLarge: true);
    }

    void SetStateUI()
    {
        var next = Today.Rollup.day_rollup;
        var isReceived = Today.Rollup.CheckReceived(_index);
        var canReceive = Today.Rollup.CheckCanReceive(_index);
        claim.Active = canReceive;
        tomorrow.Active = _index == next && !canReceive;
        cover.Active = _index > next;
        lbName.Node.Get<Box>()!.offset = _namePlace + new Vector2(0, _index == next ? rise : 0);
        gift.Node.Position = new(0, _index == next ? room : 0, 0);
        check.Node.Active = isReceived;
        gift.alpha = isReceived ? ClaimedAlpha : 1;
        Highlight(canReceive);
    }

    void Highlight(bool isOn)
    {
        BadgeImg.Active = effectFocus.Active = isOn;
        World.Tweens.Stop(effectFocus);
        effectFocus.Scale = Vector2.One;
        if (isOn)
            effectFocus.ScaleTo(PulseScale, PulseSeconds).Ease(Ease.InOutSine).ThereAndBack().RealTime();
    }

    void ReceiveGift(bool isDoubled)
    {
        if (!Today.Rollup.Claim(_index))
            return;

        // A random rune is drawn only now. Otherwise the question about the video would show it, and the player could end the game to draw again.
        var gifts = RewardUtils.CheckGifts([_gift], callback: null, key: "");
        var place = $"{_index + 1}";
        RewardUtils.AddData(gifts, isSaveData: true, source: "daily_gift", place);
        if (isDoubled)
            RewardUtils.AddData(gifts, isSaveData: true, source: "daily_gift_ads", place);
        _onReceived();
        Celebrate();

        // Blocks clicks during the animation. If midnight has passed before the claim, the next gift comes once the popup closes.
        SceneManager.Instance.ShowLoading(alpha: 0, CelebrationSeconds, isShowImage: false,
            () => PopUpUtils.ShowGiftPopup(isDoubled ? [.. gifts, .. gifts] : gifts, deactive: Today.RefreshData));
    }

    void Celebrate()
    {
        const float Landing = 2 * LeapSeconds;
        gift.alpha = 1;
        gift.FadeTo(ClaimedAlpha, TickSeconds).Delay(Landing).RealTime();
        gift.Node.MoveTo(new Vector2(0, LeapHeight), LeapSeconds).Ease(Ease.OutQuad).ThereAndBack(times: 1).RealTime();

        SceneUtils.SetAlpha(check, 0);
        check.FadeTo(1, TickSeconds).Delay(Landing).RealTime();
        check.Node.Scale = new Vector2(TickScale);
        check.Node.ScaleTo(1, TickSeconds).Delay(Landing).Ease(Ease.InQuad).RealTime().OnDone(() =>
        {
            SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.GIFT);
            Jolt(Node);
        });
    }
}
