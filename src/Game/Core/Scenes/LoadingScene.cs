namespace Lampway;

/// <summary>Lies in front of all screens while the player must wait, for example for a server's answer. Shows a swaying lamp, or nothing.</summary>
public class LoadingScene : SceneController
{
    public Node img = null!;
    public bool isShowImage = true;

    public override void Activated() => img.Active = isShowImage;
}
