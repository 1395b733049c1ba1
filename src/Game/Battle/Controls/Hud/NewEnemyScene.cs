namespace Lampway;

/// <summary>Introduces a kind of enemy, and explains how to fight it. Opened with the id of the enemy.</summary>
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

    /// <summary>Sets whether the player can zoom and move the view, and returns what was set before.</summary>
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
