namespace Lampway;

/// <summary>How the game's requests to the world outside are set.</summary>
public class GameClient : RootService<GameClient>
{
    /// <summary>Seconds that a request may take, and that the loading bar waits at the start.</summary>
    [Authored] public float TimeOut = 15;
}
