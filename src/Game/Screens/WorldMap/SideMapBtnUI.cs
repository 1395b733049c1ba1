namespace Lampway;

/// <summary>A place on the world map whose adventure isn't in the game yet; a click says so. Hidden until it has been introduced.</summary>
public class SideMapBtnUI : BaseButtonUI
{
    const float RiseSeconds = .4f;

    /// <summary>How opaque the mist becomes, from 0 to 1.</summary>
    [Kept, Authored] public float ALPHA_ANIMATION = .6f;

    /// <summary>How long the mist takes to appear, in seconds.</summary>
    [Kept, Authored] public float ANIMATION_DURATION_ENABLE = 1;

    /// <summary>How long the mist takes to disappear, in seconds.</summary>
    [Kept, Authored] public float ANIMATION_DURATION_DIABLE = .5f;

    public Sprite img = null!, shield = null!;

    /// <summary>A glow behind the place's sign, shown while the place is introduced.</summary>
    public Node effectImg = null!;

    public void SetData(bool isActive)
    {
        SetActive(isActive);
        ShowSign(isActive, isNew: false);
        shield.FadeTo(0, 0);
    }

    /// <summary>Introduces the place: shows the mist, and then the sign in it.</summary>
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

    /// <summary>Removes the mist, and then the glow behind the sign.</summary>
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
