namespace Lampway;

/// <summary>One tab of a <see cref="ShopTabbarWidget"/>, identified by its index, not by its position.</summary>
public class ShopTabbarTabWidget : Component
{
    public int index;

    /// <summary>The page that the tab opens.</summary>
    public Node? contentContainer;

    /// <summary>The first two are shown while the tab is chosen, the last one while it isn't.</summary>
    public Node? focus, iconTargetOn, iconTargetOff;

    /// <summary>The picture and text that the tab bar colours. If null, the tab's own picture and its first text.</summary>
    public Image? img;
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

/// <summary>Darkens a tab that isn't chosen.</summary>
public class TabInactiveItemUI : Component
{
    public Image img = null!;

    public void SetData(bool isActive, Color color)
    {
        Node.Active = isActive;
        img.color = color;
    }
}
