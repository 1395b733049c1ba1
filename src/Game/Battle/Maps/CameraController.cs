using System.Diagnostics.CodeAnalysis;

namespace Lampway;

/// <summary>The view of the battle. It never shows more than is painted; what the player's hand does to it has a file of its own.</summary>
public partial class CameraController : SceneService<CameraController>
{
    public enum CAMERA_STATE { FREE, MOVE, ZOOM, LOCK, NONE }

    const float Depth = -10;

    /// <summary>Left out, the one on its own object, which is made if need be.</summary>
    [AllowNull] public Camera myCamera = null!;

    /// <summary>The painting reaches beyond the field on both sides, for wide windows.</summary>
    float _paintedWidth = float.MaxValue;
    float _minOrtho;
    bool _isFarthest = true;
    Vector3 _zoomPlace = new(0, 0, Depth);

    /// <summary>Where the battle is fought: what every window shows when the view is farthest.</summary>
    public Rect Field { get; private set; } = new(-10.24f, -5.76f, 10.24f, 5.76f);

    /// <summary>The size at which the whole field is seen, or as much of it as a very wide window allows.</summary>
    public float OrthographicSize => Math.Min(Field.Size.Y / 2, _paintedWidth / 2 / ScreenRatio);

    float ScreenRatio => World.Screen.Size.X / World.Screen.Size.Y;

    public override void Created()
    {
        base.Created();
        myCamera ??= Node.Get<Camera>() ?? Node.Add<Camera>();
        _finder = new TapFinder(World);
        World.Screen.Resized += Refit;
    }

    public override void Destroyed()
    {
        base.Destroyed();
        World.Screen.Resized -= Refit;
    }

    /// <summary>Shows the whole of a map.</summary>
    public void Setup(float minOrtho, Rect field, float paintedWidth)
    {
        _minOrtho = minOrtho;
        Field = field;
        _paintedWidth = paintedWidth;
        SetSize(OrthographicSize);
    }

    /// <summary>Also beyond the map.</summary>
    public void SetPosition(Vector3 position) => Node.WorldPosition = position;

    /// <summary>The nearest place from which the view stays on the map.</summary>
    public Vector3 ClampCameraPosition(Vector3 position) => Clamp(position, myCamera.halfHeight);

    public void SetToDefaultPosition()
    {
        SetPosition(Vector3.Zero);
        SetSize(OrthographicSize);
        UIManager.Instance.CloseCurrentUI(isFree: false);
    }

    public static void Shake() => Shake(.3f, new Vector3(0, .4f, 0));

    /// <summary>Where there is no battle to look at, nothing happens.</summary>
    public static void Shake(float duration, Vector3 strength)
    {
        if (!IsNull)
            Instance.Jolt(duration, strength);
    }

    /// <summary>Takes the view from the player and leads it there, also during a pause.</summary>
    [Kept]
    public void ZoomCamera(float orthoSize, Vector3 target, float duration, Action? moveComplete = null)
    {
        UIManager.Instance.CloseCurrentUI(isFree: false);
        cameraState = CAMERA_STATE.LOCK;
        _zoomPlace = Clamp(target, orthoSize);
        Glide(orthoSize, duration, moveComplete);
    }

    /// <summary>Widens the view again and gives it back.</summary>
    [Kept]
    public void RevertZoomCamera(float duration, Action? moveComplete = null)
    {
        cameraState = CAMERA_STATE.FREE;
        Glide(OrthographicSize, duration, moveComplete);
    }

    /// <summary>Leads the view so many screen units on, as far as the map goes, and leaves it to the player.</summary>
    public void MoveBy(Vector2 way, float seconds)
    {
        _zoomPlace = myCamera.ToWorld(World.Screen.Size / 2 + way);
        Glide(myCamera.halfHeight, seconds, done: null);
    }

    /// <summary>What finds no room above and below, where the painting ends, goes sideways.</summary>
    void Jolt(float duration, Vector3 strength)
    {
        var place = Node.WorldPosition;
        var half = myCamera.halfHeight;
        var up = Math.Min(strength.Y, Math.Max(Field.Max.Y - half - Math.Abs(place.Y), 0));
        var aside = Math.Min(strength.X + (strength.Y - up) / 2, Math.Max(_paintedWidth / 2 - half * ScreenRatio - Math.Abs(place.X), 0));
        ScreenShake.Jolt(myCamera, new Vector2(aside, up), duration);
    }

    void Glide(float size, float seconds, Action? done)
    {
        var fromPlace = Node.WorldPosition;
        var fromSize = myCamera.halfHeight;
        var toPlace = Clamp(_zoomPlace, size);
        World.Tweens.Stop(this);
        var glide = World.Tweens.Run(this, seconds, part =>
        {
            myCamera.halfHeight = float.Lerp(fromSize, size, part);
            SetPosition(Vector3.Lerp(fromPlace, toPlace, part));
        }).RealTime();
        if (done != null)
            glide.OnDone(done);
    }

    /// <summary>A player who saw all still does in the new window.</summary>
    void Refit() => SetSize(_isFarthest ? OrthographicSize : myCamera.halfHeight);

    void SetSize(float size)
    {
        myCamera.halfHeight = Math.Min(Math.Max(size, _minOrtho), OrthographicSize);
        _isFarthest = size >= OrthographicSize;
        SetPosition(ClampCameraPosition(Node.WorldPosition));
    }

    Vector3 Clamp(Vector3 place, float size) =>
        new(Within(place.X, Field.Min.X, Field.Max.X, size * ScreenRatio), Within(place.Y, Field.Min.Y, Field.Max.Y, size), Depth);

    /// <summary>A view that is wider than the field stays in its middle.</summary>
    static float Within(float middle, float from, float to, float halfView) =>
        2 * halfView < to - from ? Math.Clamp(middle, from + halfView, to - halfView) : (from + to) / 2;
}
