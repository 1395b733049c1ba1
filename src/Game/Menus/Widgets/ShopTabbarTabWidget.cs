namespace Lampway;

/// <summary>One tab of a <see cref="ShopTabbarWidget"/>, identified by its index, not by its position.</summary>
public class ShopTabbarTabWidget : Component
{
    public int index;

    /// <summary>The page that the tab opens.</summary>
    public Node? contentContainer;

    /// <summary>An object that is only visible while the tab is chosen.</summary>
    public Node? focus, iconTargetOn;

    /// <summary>An object that is only visible while the tab isn't chosen.</summary>
    public Node? iconTargetOff;

    /// <summary>The picture that the tab bar colours or replaces. If null, the one on the tab's own object.</summary>
    public Image? img;

    /// <summary>The text that the tab bar colours. If null, the first one on the tab.</summary>
    public Text? text;

    Image? Face => img ??= Node.Get<Image>();

    Text? Words => text ??= Node.GetBelow<Text>(inactive: true);

    public void SetTabActive(bool isChosen)
    {
        Node.Active = true;
        contentContainer?.Active = isChosen;
        focus?.Active = isChosen;
        iconTargetOn?.Active = isChosen;
        iconTargetOff?.Active = !isChosen;
    }

    public void SetTabActive(bool isChosen, Color colorActiveText, Color colorInactiveText)
    {
        Words?.color = isChosen ? colorActiveText : colorInactiveText;
        SetTabActive(isChosen);
    }

    public void SetTabActive(bool isChosen, Color colorActive, Color colorInactive, Color colorActiveText, Color colorInactiveText)
    {
        Node.GetBelow<TabInactiveItemUI>(inactive: true)?.SetData(!isChosen, colorInactive);
        Face?.color = isChosen ? colorActive : colorInactive;
        SetTabActive(isChosen, colorActiveText, colorInactiveText);
    }

    public void SetTabActive(bool isChosen, Picture picture)
    {
        Face?.picture = picture;
        SetTabActive(isChosen);
    }

    public void SetTabActive(bool isChosen, float scale)
    {
        Node.Scale = new Vector2(scale);
        SetTabActive(isChosen);
    }

    public void SetTabActive(bool isChosen, Picture picture, float scale)
    {
        Face?.picture = picture;
        SetTabActive(isChosen, scale);
    }

    public void SetTabActive(bool isChosen, Color colorActiveText, Color colorInactiveText, Picture picture)
    {
        Face?.picture = picture;
        SetTabActive(isChosen, colorActiveText, colorInactiveText);
    }
}

/// <summary>A picture on a tab. A bar that colours its tabs colours this, too, and shows it only while the tab isn't chosen.</summary>
public class TabInactiveItemUI : Component
{
    public Image img = null!;

    public void SetData(bool isActive, Color color)
    {
        Node.Active = isActive;
        img.color = color;
    }
}
