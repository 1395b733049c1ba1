namespace Lampway;

/// <summary>Stands in for the player's profile on a platform. The machine's name stands for its owner.</summary>
public sealed class LocalPlatformPlayer(LocalBackend backend) : IPlatformPlayer
{
    public bool IsAuthenticated { get; private set; }

    public string Id => Name;

    public string Name { get; } = World.Current.Host.Device.Name;

    public void Authenticate(Action<bool> answered) => backend.Answer(() => Task.CompletedTask, isSignedIn =>
    {
        IsAuthenticated |= isSignedIn;
        answered(isSignedIn);
    });
}
