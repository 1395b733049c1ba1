namespace Lampway;

/// <summary>How the game's requests to the world outside are set.</summary>
public class GameClient : RootService<GameClient>
{
    /// <summary>Seconds that a request may take, and that the loading bar waits at the start.</summary>
    [Authored] public float TimeOut = 15;

    /// <summary>Whoever plays here is a tester: what he buys stays out of the log of purchases, and his sign-in goes by that number.</summary>
    public bool isFakeUser;
    public int fakeAuthProvider;

    /// <summary>How the player signs in, as the server is told.</summary>
    public string AuthProvider => isFakeUser ? $"{fakeAuthProvider}" : "anonymous";
}
