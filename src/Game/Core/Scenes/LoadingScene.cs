namespace Lampway;

/// <summary>What lies over everything while the game waits for an answer: a swaying lamp, or nothing to see.</summary>
public class LoadingScene : SceneController
{
    public Node img = null!;
    public bool isShowImage = true;

    public override void Activated() => img.Active = isShowImage;
}
