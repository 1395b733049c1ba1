namespace Lampway;

/// <summary>A button for a reward that can be claimed, has been claimed, or isn't earned yet.</summary>
public class StateReceiveButtonUI : BaseButtonUI
{
    public Text? nameLb;

    /// <summary>Shown until the reward is claimed.</summary>
    public Image? img;

    /// <summary>Further objects, shown and hidden by <see cref="SetActionOtherGo"/>.</summary>
    [Kept] public List<Node> otherGo = [];

    public Color colorReceived = Color.Hex(0xD2CCDC), colorNotReceive = Color.White;

    /// <summary>Shows the state of the reward. If no texts are given, the button says "claim" or "claimed".</summary>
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
