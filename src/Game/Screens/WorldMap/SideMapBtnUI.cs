namespace Lampway;

/// <summary>A place of the painted country whose adventure is still to come. Its sign rises out of mist, and says so when it is tapped.</summary>
public class SideMapBtnUI : BaseButtonUI
{
    const float RiseSeconds = .4f;

    /// <summary>How thick the mist gets, and how long it takes to gather and to lift.</summary>
    [Kept, Authored] public float ALPHA_ANIMATION = .6f, ANIMATION_DURATION_ENABLE = 1, ANIMATION_DURATION_DIABLE = .5f;

    public Sprite img = null!, shield = null!;

    /// <summary>Points the sign out while it is new.</summary>
    public Node effectImg = null!;

    public void SetData(bool isActive)
    {
        SetActive(isActive);
        ShowSign(isActive, isNew: false);
        shield.FadeTo(0, 0);
    }

    /// <summary>The mist gathers, and in it the sign rises.</summary>
    /// <returns>The seconds until then.</returns>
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

    /// <summary>The mist lifts, and the sign is one of many things on the map.</summary>
    /// <returns>The seconds until then.</returns>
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
