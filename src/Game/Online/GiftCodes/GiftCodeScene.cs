/*
 * Takes a code from the text field to the server and its gifts into the profile. OnClickBtn checks
 * the code and asks; the reply goes to Receive if it has a value, else to TellWhyNot. Receive
 * looks for a note of player and code before it offers anything, and settles the grant under that
 * same note. TellServerAgain reads those notes back to repeat the report for the current player.
 */
namespace Lampway;

/// <summary>Turns a typed code into its gift. Whatever fails, typing the code again brings what is missing and nothing twice.</summary>
public class GiftCodeScene : SceneController
{
    public TextInput inputField = null!;

    /// <summary>The server may have missed it, and another machine would bring the gift again.</summary>
    public static void TellServerAgain()
    {
        // The slash keeps player "ab" from matching the notes of "abc"; cutting the prefix from
        // "ab/XY" leaves the code "XY".
        var player = $"{Auth.Instance.GetUserId()}/";
        foreach (var note in Receipts.GiftCodes.Notes.Where(note => note.StartsWith(player, StringComparison.Ordinal)))
            FirebaseFunc.Instance.TellGiftGranted(note[player.Length..]);
    }

    public override void OnSet(object? data) => inputField.text = "";

    public void OnClickBtn()
    {
        var code = GiftCode.Tidy(inputField.text);
        if (code == "" || RestoreController.Instance.AskFirst())
            return;

        if (!GiftCode.HasValidLength(code))
        {
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.REWARD_GIFT_CODE_LENGHT_INVALID));
        }
        else if (GlobalFunction.IsConnect(showNotify: true))
        {
            // Without an answer in time the reply is DeadlineExceeded, which TellWhyNot shows as a
            // server error, leaving the code in the field.
            Patience.Ask<Reply<CloudMap>>(answered => FirebaseFunc.Instance.ActiveGiftCode(code, answered), none: new(null, ReplyStatus.DeadlineExceeded), reply =>
            {
                if (reply.Value == null)
                    TellWhyNot(reply.Status);
                else
                    Receive(code, GiftsIn(reply.Value));
            });
        }
    }

    /// <summary>A code that brings nothing is cleared away; one that only met with trouble can be sent again.</summary>
    void TellWhyNot(ReplyStatus status)
    {
        // Unavailable has two meanings: while online it says that the code is used up; offline it
        // gives null here and becomes the request for a connection below.
        GiftCodeServerMessageKey? objection = status switch
        {
            ReplyStatus.Cancelled => GiftCodeServerMessageKey.SAME_USER_ALREADY_CLAIMED_CODE,
            ReplyStatus.NotFound => GiftCodeServerMessageKey.GIFT_CODE_NOT_FOUND,
            ReplyStatus.Aborted => GiftCodeServerMessageKey.GIFT_CODE_IS_EXPIRED,
            ReplyStatus.Unavailable when Backend.Get<IConnection>().IsOnline => GiftCodeServerMessageKey.GIFT_CODE_IS_ALREADY_USED,
            _ => null,
        };
        if (objection != null)
        {
            inputField.text = "";
            PopUpUtils.ShowNotify<GiftCodeServerMessageModel>((int)objection);
            return;
        }

        PopUpUtils.ShowNotifyPopup(status switch
        {
            ReplyStatus.Unavailable => LocalizeUtils.GetText(LocalizeKey.REQUIRE_INTERNET),
            ReplyStatus.Unauthenticated => LocalizeUtils.GetText(LocalizeKey.SOCIAL_NOT_AUTHETICATE),
            _ => BaseData.Instance.GetServerMessage(ServerMessageKey.SERVER_ERROR),
        });
    }

    void Receive(string code, List<BaseItem> gifts)
    {
        // The note holds the player's id, so one player's receipt doesn't block the same code for
        // another.
        var (note, pick) = ($"{Auth.Instance.GetUserId()}/{code}", $"{RewardUtils.GiftCodeSource}/{code}_0");
        if (Receipts.GiftCodes.Holds(note))   // the server hasn't heard of it
        {
            FirebaseFunc.Instance.TellGiftGranted(code);
            TellWhyNot(ReplyStatus.Cancelled);
            return;
        }

        RewardUtils.CheckGifts(gifts, (isChosen, items) =>
        {
            if (!isChosen)
                return;

            // The pick is cleared before the items are judged, so a choice that brings nothing
            // isn't kept for the next try.
            BaseUser.Instance.ShopData.ClearItemSelected(pick);
            BaseUser.Instance.ShopData.AddStackSaveData();
            // Leaving here comes before Settle, so no note is made and the server isn't told that
            // the gift was granted.
            if (!RewardUtils.BringsAnything(items))
            {
                PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.REWARD_GIFT_CODE_IN_VAIN));
                return;
            }

            Receipts.GiftCodes.Settle(note, grant: () => RewardUtils.AddData(items, isSaveData: true, RewardUtils.GiftCodeSource), tell: () => FirebaseFunc.Instance.TellGiftGranted(code));
            BaseUser.Instance.AutoSaveToCloud("[GiftCode] Back up when a gift code is redeemed");

            WorldMapSettingScene.CallbackType = PopupCallbackType.ReloadWorldMap;
            Close();
            PopUpUtils.ShowGiftPopup(items);
        }, pick);
    }

    /// <summary>
    /// Each value of the answer is one gift. A field that is missing counts as 0, while text that
    /// is no whole number makes int.Parse throw.
    /// </summary>
    static List<BaseItem> GiftsIn(CloudMap answer) => [.. answer.Values.Cast<CloudMap>().Select(gift =>
    {
        var item = new GiftCodeItem(Number("id"), Number("number"), Number("type"), Number("star"), Number("level"));
        return item.type == (int)ItemType.Rune ? new RuneItem(item) : new BaseItem(item);

        int Number(string key) => int.Parse(gift.Text(key) ?? "0");
    })];
}
