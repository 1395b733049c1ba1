namespace Lampway;

/// <summary>Lies over everything while the game waits for an answer. Shows a swaying lamp, or nothing.</summary>
public class LoadingScene : SceneController
{
    public Node img = null!;
    public bool isShowImage = true;

    public override void Activated() => img.Active = isShowImage;
}
