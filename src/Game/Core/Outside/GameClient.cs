namespace Lampway;

/// <summary>Settings for talking to servers: how long the game waits, and whether the player is a tester.</summary>
public class GameClient : RootService<GameClient>
{
    /// <summary>How many seconds the check of the connection may take, and each step of loading for which the title screen's bar waits.</summary>
    [Authored] public float TimeOut = 15;

    /// <summary>True for testers. The server doesn't log what they buy, and gets <see cref="fakeAuthProvider"/> as their way of signing in.</summary>
    public bool isFakeUser;
    public int fakeAuthProvider;

    /// <summary>The way of signing in that the server is told: "anonymous" or, for testers, <see cref="fakeAuthProvider"/>.</summary>
    public string AuthProvider => isFakeUser ? $"{fakeAuthProvider}" : "anonymous";
}
