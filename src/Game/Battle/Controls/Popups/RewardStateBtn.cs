namespace Lampway;

/// <summary>The replay button in a battle's result. Disabled after a won hero trial: the hero room can start another.</summary>
public class RewardStateBtn : Component
{
    public Button startBtn = null!;

    public void SetData(GameMode gameMode, bool isVictory) => startBtn.interactable = !(gameMode == GameMode.HERO_TRIAL && isVictory);
}
