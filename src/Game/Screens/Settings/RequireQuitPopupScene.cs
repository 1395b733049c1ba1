namespace Lampway;

/// <summary>Asks before the game closes. In a battle, where the settings can't be opened, also has switches for sounds and music.</summary>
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
