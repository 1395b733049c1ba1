namespace Lampway;

/// <summary>Lets a control fade while a boss passes behind it, so that one can look him in the face.</summary>
public class GivesWayToBoss : Component
{
    const float FadedAlpha = .3f, FadeSeconds = .3f;

    public Box box = null!;
    public Group fader = null!;

    bool _isFaded;

    public override void Step()
    {
        if (GamePlayScene.Instance.bossStage.HasFaceIn(box.WorldArea) == _isFaded)
            return;

        _isFaded = !_isFaded;
        fader.FadeTo(_isFaded ? FadedAlpha : 1, FadeSeconds).RealTime();
    }
}
