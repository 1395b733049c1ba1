namespace Lampway;

/// <summary>Settings for the game's requests to servers.</summary>
public class GameClient : RootService<GameClient>
{
    /// <summary>How many seconds a request may take, and how long the loading bar waits at the start.</summary>
    [Authored] public float TimeOut = 15;

    /// <summary>True for testers. Their purchases aren't logged, and <see cref="fakeAuthProvider"/> stands for their way of signing in.</summary>
    public bool isFakeUser;
    public int fakeAuthProvider;

    /// <summary>The player's way of signing in, as the server is told.</summary>
    public string AuthProvider => isFakeUser ? $"{fakeAuthProvider}" : "anonymous";
}
