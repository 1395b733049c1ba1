namespace Lampway;

/// <summary>Exchanges a typed code for its gift. If something fails, the player can send the code again.</summary>
public class GiftCodeScene : SceneController
{
    public TextInput inputField = null!;

    public override void OnSet(object? data) => inputField.text = "";

    public void OnClickBtn()
    {
        var code = inputField.text.Trim();
        if (code == "")
            return;

        if (!GiftCode.HasValidLength(code))
        {
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.REWARD_GIFT_CODE_LENGHT_INVALID));
        }
        else if (GlobalFunction.IsConnect(showNotify: true))
        {
            Patience.Ask<Reply<CloudMap>>(answered => FirebaseFunc.Instance.ActiveGiftCode(code, answered), none: new(null, ReplyStatus.DeadlineExceeded), reply =>
            {
                if (reply.Value == null)
                    TellWhyNot(reply.Status);
                else
                    Receive(code, GiftsIn(reply.Value));
            });
        }
    }

    /// <summary>Says why a code brings no gift, if that is known, and clears the field. Without the server's answer, the code stays there.</summary>
    void TellWhyNot(ReplyStatus status)
    {
        if (status == ReplyStatus.DeadlineExceeded)
            return;

        if (status == ReplyStatus.Unavailable && !Backend.Get<IConnection>().IsOnline)
        {
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_INTERNET));
            return;
        }

        inputField.text = "";
        GiftCodeServerMessageKey? objection = status switch
        {
            ReplyStatus.Cancelled => GiftCodeServerMessageKey.SAME_USER_ALREADY_CLAIMED_CODE,
            ReplyStatus.NotFound => GiftCodeServerMessageKey.GIFT_CODE_NOT_FOUND,
            ReplyStatus.Aborted => GiftCodeServerMessageKey.GIFT_CODE_IS_EXPIRED,
            ReplyStatus.Unavailable => GiftCodeServerMessageKey.GIFT_CODE_IS_ALREADY_USED,
            _ => null,
        };
        if (objection != null)
            PopUpUtils.ShowNotify<GiftCodeServerMessageModel>((int)objection);
    }

    void Receive(string code, List<BaseItem> gifts)
    {
        if (GiftCode.Granted.FirstOrDefault(it => GiftCode.Tidy(it) == GiftCode.Tidy(code)) is { } before)   // granted, but the server doesn't know yet
        {
            FirebaseFunc.Instance.TellGiftGranted(before);
            TellWhyNot(ReplyStatus.Cancelled);
            return;
        }

        var pick = $"{RewardUtils.GiftCodeSource}/{code}_0";
        RewardUtils.CheckGifts(gifts, (isChosen, items) =>
        {
            if (!isChosen)
                return;

            BaseUser.Instance.ShopData.ClearItemSelected(pick);
            BaseUser.Instance.ShopData.AddStackSaveData();
            if (gifts.Count > 0 && !RewardUtils.BringsAnything(items))   // an answer without any gifts is accepted as it is
            {
                PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.REWARD_GIFT_CODE_IN_VAIN));
                return;
            }

            Receipts.GiftCodes.Settle(GiftCode.NoteOf(code), grant: () => RewardUtils.AddData(items, isSaveData: true, RewardUtils.GiftCodeSource), tell: () => FirebaseFunc.Instance.TellGiftGranted(code));
            BaseUser.Instance.AutoSaveToCloud("[GiftCode] Back up when a gift code is redeemed");

            if (gifts.Count > 0)
                WorldMapSettingScene.CallbackType = PopupCallbackType.ReloadWorldMap;
            Close();
            PopUpUtils.ShowGiftPopup(items);
        }, pick);
    }

    static List<BaseItem> GiftsIn(CloudMap answer) => [.. answer.Values.Cast<CloudMap>().Select(gift =>
    {
        var item = new GiftCodeItem(Number("id"), Number("number"), Number("type"), Number("star"), Number("level"));
        return item.type == (int)ItemType.Rune ? new RuneItem(item) : new BaseItem(item);

        int Number(string key) => int.Parse(gift.Text(key) ?? "0");
    })];
}
