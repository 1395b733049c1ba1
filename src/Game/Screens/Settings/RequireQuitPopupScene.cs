namespace Lampway;

/// <summary>Asks before the game ends. Where a battle keeps the player from the settings, he can turn sounds and music off here.</summary>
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
