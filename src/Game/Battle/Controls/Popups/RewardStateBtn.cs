namespace Lampway;

/// <summary>The replay button in a battle's result. Disabled after a won hero trial: the hero room can start another.</summary>
public class RewardStateBtn : Component
{
    public Button startBtn = null!;

    /// <summary>Sets the button for this result. It is green after a defeat, when most players want another try.</summary>
    public void SetData(GameMode gameMode, bool isVictory)
    {
        startBtn.interactable = !(gameMode == GameMode.HERO_TRIAL && isVictory);
        startBtn.SetStyle(isVictory ? "calm" : "go");
    }
}
