namespace Lampway;

/// <summary>Is only there to be seen, and to call whoever put it down when its moment comes.</summary>
[Kept]
public class InvokeMethodBullet : BaseBullet
{
    /// <param name="timeCallback">The seconds until it calls. It stays at least as long, and once it is taken back, it calls nobody.</param>
    public void Init(float timeCallback, float time, Action? onCallback, Vector3 position, bool isFlip)
    {
        Node.WorldPosition = position;
        Node.Scale = new Vector2(isFlip ? -1 : 1, 1);
        PushBulletToPool(Math.Max(time, timeCallback));
        if (onCallback != null)
            After(timeCallback, onCallback);
    }
}
