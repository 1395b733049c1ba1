namespace Lampway;

/// <summary>A comment, which the player can like once. Not used.</summary>
[Kept]
public class CommentItemUI : Component
{
    [Authored] public Text TimeLb = null!, NameLb = null!, CommentLb = null!, LikeLb = null!;

    CommentItem _data = null!;

    public void SetData(CommentItem data)
    {
        _data = data;
        TimeLb.text = LocalizeUtils.Date(data.time);
        NameLb.text = data.player_name;
        CommentLb.text = data.message;
        LikeLb.text = $"{data.number_likes}";
    }

    public void OnClickLikeBtn()
    {
        if (_data.isLiked)
        {
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_LIKED_COMMENT));
            return;
        }

        _data.isLiked = true;
        _data.number_likes++;
        SetData(_data);
    }
}
