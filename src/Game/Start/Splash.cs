namespace Lampway;

/// <summary>Sets up the device and the social network before the first screen.</summary>
public class Splash : Component
{
    public override void Started()
    {
        SocialManager.Instance.facebooks.InitFB();
        DeviceUtils.AutoSetupDevice();
    }
}
