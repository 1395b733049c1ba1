using System.Diagnostics.CodeAnalysis;

namespace Lampway;

/// <summary>The battle's camera. The player can't move or zoom it beyond the painted map. Their input is handled in a separate file.</summary>
public partial class CameraController : SceneService<CameraController>
{
    public enum CAMERA_STATE { FREE, MOVE, ZOOM, LOCK, NONE }

    const float Depth = -10;

    /// <summary>The camera. If left out, the one on the component's own object is used, or created.</summary>
    [AllowNull] public Camera myCamera = null!;

    /// <summary>The width of the painting in world units. It is wider than the battlefield, for wide windows.</summary>
    float _paintedWidth = float.MaxValue;
    float _minOrtho;
    bool _isFarthest = true;
    Vector3 _zoomPlace = new(0, 0, Depth);

    /// <summary>The part of the map where the battle takes place. Zoomed out, the view shows all of it, except in very wide windows.</summary>
    public Rect Field { get; private set; } = new(-10.24f, -5.76f, 10.24f, 5.76f);

    /// <summary>Half the height of the largest view, in world units. It shows the whole field, or as much as a very wide window allows.</summary>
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

    /// <summary>Sets a map's size and half the least height of the view (minOrtho), and zooms out fully.</summary>
    public void Setup(float minOrtho, Rect field, float paintedWidth)
    {
        _minOrtho = minOrtho;
        Field = field;
        _paintedWidth = paintedWidth;
        SetSize(OrthographicSize);
    }

    /// <summary>Moves the view, even beyond the map.</summary>
    public void SetPosition(Vector3 position) => Node.WorldPosition = position;

    /// <summary>Returns the nearest place from which the view stays on the map.</summary>
    public Vector3 ClampCameraPosition(Vector3 position) => Clamp(position, myCamera.halfHeight);

    public void SetToDefaultPosition()
    {
        SetPosition(Vector3.Zero);
        SetSize(OrthographicSize);
        UIManager.Instance.CloseCurrentUI(isFree: false);
    }

    public static void Shake() => Shake(.3f, new Vector3(0, .4f, 0));

    /// <summary>Shakes the battle's view for some seconds, by up to so many world units, unless the player has turned shaking off.</summary>
    public static void Shake(float duration, Vector3 strength)
    {
        if (!IsNull)
            Instance.Jolt(duration, strength);
    }

    /// <summary>Moves and zooms the view to a place, and takes it from the player. <see cref="RevertZoomCamera"/> gives it back. Not used.</summary>
    [Kept]
    public void ZoomCamera(float orthoSize, Vector3 target, float duration, Action? moveComplete = null)
    {
        UIManager.Instance.CloseCurrentUI(isFree: false);
        cameraState = CAMERA_STATE.LOCK;
        _zoomPlace = Clamp(target, orthoSize);
        Glide(orthoSize, duration, moveComplete);
    }

    /// <summary>Gives control of the view back to the player at once, and zooms out again. Not used.</summary>
    [Kept]
    public void RevertZoomCamera(float duration, Action? moveComplete = null)
    {
        cameraState = CAMERA_STATE.FREE;
        Glide(OrthographicSize, duration, moveComplete);
    }

    /// <summary>Moves the view by that many screen units (720 from top to bottom), but not beyond the map.</summary>
    public void MoveBy(Vector2 way, float seconds)
    {
        _zoomPlace = myCamera.ToWorld(World.Screen.Size / 2 + way);
        Glide(myCamera.halfHeight, seconds, done: null);
    }

    /// <summary>Shakes the view. Where the painting has no room above and below, the view moves sideways instead.</summary>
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

    /// <summary>Fits the view to a new window size. If it was zoomed out fully before, it still is.</summary>
    void Refit() => SetSize(_isFarthest ? OrthographicSize : myCamera.halfHeight);

    void SetSize(float size)
    {
        myCamera.halfHeight = Math.Min(Math.Max(size, _minOrtho), OrthographicSize);
        _isFarthest = size >= OrthographicSize;
        SetPosition(ClampCameraPosition(Node.WorldPosition));
    }

    Vector3 Clamp(Vector3 place, float size) =>
        new(Within(place.X, Field.Min.X, Field.Max.X, size * ScreenRatio), Within(place.Y, Field.Min.Y, Field.Max.Y, size), Depth);

    /// <summary>Returns the nearest position at which the view stays within the range. If the view is wider than the range, it is centred.</summary>
    static float Within(float middle, float from, float to, float halfView) =>
        2 * halfView < to - from ? Math.Clamp(middle, from + halfView, to - halfView) : (from + to) / 2;
}
