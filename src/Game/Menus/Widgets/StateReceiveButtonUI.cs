namespace Lampway;

/// <summary>A button for a reward: it can be claimed, has been claimed, or must still be earned.</summary>
public class StateReceiveButtonUI : BaseButtonUI
{
    public Text? nameLb;

    /// <summary>Shown until the reward is claimed.</summary>
    public Image? img;

    /// <summary>What else <see cref="SetActionOtherGo"/> switches.</summary>
    [Kept] public List<Node> otherGo = [];

    public Color colorReceived = Color.Hex(0xD2CCDC), colorNotReceive = Color.White;

    /// <summary>Without words of its own the button says what it is.</summary>
    public void SetData(bool interactable, bool isReceived, string? canClickBtnName = null, string? receivedBtnName = null)
    {
        img?.enabled = !isReceived;
        SceneUtils.SetStateButton(btn, interactable, colorNotReceive);
        if (nameLb == null)
            return;

        nameLb.Say(isReceived ? receivedBtnName : canClickBtnName, orKey: isReceived ? LocalizeKey.CLAIMED : LocalizeKey.CLAIM);
        if (isReceived)
            nameLb.color = colorReceived;
    }

    public void SetName(string name) => nameLb?.text = name;

    [Kept] public void SetActionOtherGo(bool isActive) => otherGo.ForEach(other => other.Active = isActive);
}
