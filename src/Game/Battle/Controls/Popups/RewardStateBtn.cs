namespace Lampway;

/// <summary>The result's replay button: a hero's trial that is won can't be fought again.</summary>
public class RewardStateBtn : Component
{
    public Button startBtn = null!;

    public void SetData(GameMode gameMode, bool isVictory) => startBtn.interactable = !(gameMode == GameMode.HERO_TRIAL && isVictory);
}
