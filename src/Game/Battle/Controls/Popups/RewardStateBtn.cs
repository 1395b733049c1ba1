namespace Lampway;

/// <summary>The result's replay button. Disabled after a hero's trial is won, because it can't be repeated.</summary>
public class RewardStateBtn : Component
{
    public Button startBtn = null!;

    public void SetData(GameMode gameMode, bool isVictory) => startBtn.interactable = !(gameMode == GameMode.HERO_TRIAL && isVictory);
}
