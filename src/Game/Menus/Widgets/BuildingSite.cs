namespace Lampway;

/// <summary>Hides its picture as soon as the scene that this bars is built.</summary>
public class BuildingSite : Component
{
    public string leadsTo = "";

    public override void Created() => Node.Get<Image>()!.enabled = SceneApplication.IsNotBuilt(leadsTo);
}
