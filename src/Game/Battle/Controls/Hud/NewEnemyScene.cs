namespace Lampway;

/// <summary>Introduces a kind of enemy, whose id it is opened with, and says how to meet it.</summary>
public class NewEnemyScene : SceneController
{
    public Text nameLb = null!, tagLb = null!, detailsLb = null!, newdetailsLb = null!;
    public Image myIcon = null!;

    (bool Zoom, bool Move) _cameraCould;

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

    public override void OnShow() => _cameraCould = LetCamera((false, false));

    public override void OnHide() => LetCamera(_cameraCould);

    /// <summary>Answers with what it could before.</summary>
    static (bool, bool) LetCamera((bool Zoom, bool Move) can)
    {
        if (CameraController.IsNull)
            return can;

        var camera = CameraController.Instance;
        var before = (camera.canZoom, camera.canMove);
        (camera.canZoom, camera.canMove) = can;
        return before;
    }
}
