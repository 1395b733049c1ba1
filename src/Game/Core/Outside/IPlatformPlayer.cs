namespace Lampway;

/// <summary>The player as the platform knows them on which the game runs. Their account in the game is another matter: <see cref="ISignIn"/>.</summary>
public interface IPlatformPlayer
{
    bool IsAuthenticated { get; }

    string Id { get; }

    string Name { get; }

    void Authenticate(Action<bool> answered);
}
