namespace Lampway;

/// <summary>
/// Asks whether to close the game, if the player presses the back key during their first prologue or while a tutorial shows something. In a battle it
/// also has switches for sounds and music.
/// </summary>
public class RequireQuitPopupScene : RequirePopupScene
{
    const float SwitchesHeight = 112;

    public Node switches = null!;

    public override object Sample => RequirePopupData.Quit();

    public override void OnSet(object? data)
    {
        base.OnSet(data);
        switches.Active = !GameController.IsNull;
        if (switches.Active)
            panel.size += SwitchesHeight * Vector2.UnitY;
    }
}
