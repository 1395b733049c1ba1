namespace Lampway;

/// <summary>Starts the social network, and stops game time while the player is away, unless <see cref="LockScene.RunInBackground"/>.</summary>
public class Splash : Component
{
    public override void Started()
    {
        SocialManager.Instance.facebooks.InitFB();
        DeviceUtils.AutoSetupDevice();
    }
}
