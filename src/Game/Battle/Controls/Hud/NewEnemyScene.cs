namespace Lampway;

/// <summary>Introduces a kind of enemy, and explains how to fight it. Opened with the id of the enemy.</summary>
public class NewEnemyScene : SceneController
{
    public Text nameLb = null!, tagLb = null!, detailsLb = null!, newdetailsLb = null!;
    public Image myIcon = null!;

    Action? _unlock;

    public override object? Sample => 1;

    public override void OnSet(object? data)
    {
        var id = (int)data!;
        nameLb.text = LocalizeUtils.GetEnemyName(id);
        tagLb.key = LocalizeKey.ENEMY_TAG + id;
        detailsLb.key = LocalizeKey.ENEMY_DETAILS + id;
        newdetailsLb.key = LocalizeKey.ENEMY_NEW_DETAILS + id;
        myIcon.picture = BaseData.Instance.GetImageFromResources(PathUtils.GuideEnemyIcon(id));
    }

    public override void OnShow() => _unlock = CameraController.IsNull ? null : CameraController.Instance.Lock();

    public override void OnHide() => _unlock?.Invoke();
}
