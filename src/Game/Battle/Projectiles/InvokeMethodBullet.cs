namespace Lampway;

/// <summary>Something visible that calls an action after some time.</summary>
[Kept]
public class InvokeMethodBullet : BaseBullet
{
    /// <param name="timeCallback">Seconds until the action is called, unless this is removed earlier.</param>
    public void Init(float timeCallback, float time, Action? onCallback, Vector3 position, bool isFlip)
    {
        Node.WorldPosition = position;
        Node.Scale = new Vector2(isFlip ? -1 : 1, 1);
        PushBulletToPool(Math.Max(time, timeCallback));
        if (onCallback != null)
            After(timeCallback, onCallback);
    }
}
