namespace Lampway;

/// <summary>Stands in for a screen or popup that isn't built yet. It tells testers which.</summary>
public class NotBuiltScene : SceneController
{
    public Text sceneName = null!;

    public override void OnSet(object? data) => sceneName.text = LockScene.Instance.IsTest ? Node.Name : "";
}
