namespace Lampway;

/// <summary>What the player's next tap on the battle means.</summary>
public enum UI_STATE { FREE, SOFT, NORMAL, HARD, RALLY, SELECT, TARGET, RALLY2 }

/// <summary>The battle's screen.</summary>
public class UIManager : SceneService<UIManager>
{
    /// <summary>No unit can be selected.</summary>
    public bool isLock;
    public UI_STATE myUIState;
}
