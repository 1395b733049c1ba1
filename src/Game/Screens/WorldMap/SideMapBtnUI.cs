namespace Lampway;

/// <summary>A place on the world map whose adventure isn't in the game yet. Its sign rises out of mist. A click says that it is coming soon.</summary>
public class SideMapBtnUI : BaseButtonUI
{
    const float RiseSeconds = .4f;

    /// <summary>How opaque the mist becomes, and the seconds that it takes to appear and to disappear.</summary>
    [Kept, Authored] public float ALPHA_ANIMATION = .6f, ANIMATION_DURATION_ENABLE = 1, ANIMATION_DURATION_DIABLE = .5f;

    public Sprite img = null!, shield = null!;

    /// <summary>Highlights the sign while it is new.</summary>
    public Node effectImg = null!;

    public void SetData(bool isActive)
    {
        SetActive(isActive);
        ShowSign(isActive, isNew: false);
        shield.FadeTo(0, 0);
    }

    /// <summary>Shows the mist, and then the sign in it.</summary>
    /// <returns>The seconds until the sign appears.</returns>
    [Kept]
    public float ShowEnableAnimation()
    {
        ShowSign(isShown: false, isNew: false);
        SetActive(true);
        shield.FadeTo(ALPHA_ANIMATION, ANIMATION_DURATION_ENABLE).OnDone(() =>
        {
            ShowSign(isShown: true, isNew: true);
            img.Node.Scale = Vector2.Zero;
            img.Node.ScaleTo(1, RiseSeconds).Ease(Ease.OutBack);
            SoundManager.Instance.PlayUISound(TypeSound);
        });
        return ANIMATION_DURATION_ENABLE;
    }

    /// <summary>Removes the mist, and then the highlight.</summary>
    /// <returns>The seconds until the mist is gone.</returns>
    [Kept]
    public float ShowDisableShieldAnimation()
    {
        shield.FadeTo(0, ANIMATION_DURATION_DIABLE).OnDone(() => effectImg.Active = false);
        return ANIMATION_DURATION_DIABLE;
    }

    public override void OnClickBtn()
    {
        base.OnClickBtn();
        PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.COMING_SOON));
    }

    void ShowSign(bool isShown, bool isNew)
    {
        img.Node.Active = isShown;
        effectImg.Active = isNew;
        img.Node.ScaleTo(1, 0);
    }
}
