namespace Lampway;

/// <summary>The credits. The page fades in and scrolls by itself until the player scrolls it.</summary>
public class CreditScene : SceneController
{
    const float FadeSeconds = 1, SecondsBeforeRolling = 2.5f, UnitsASecond = 38;

    /// <summary>How far the player must move the page to stop its own scrolling, as a share of its whole way. Less may be a rounding error.</summary>
    const float Touch = .0001f;

    public ScrollArea scrollView = null!;

    /// <summary>All texts and pictures of the page.</summary>
    [Authored] public Group Contents = null!;

    double _rollsAt;
    float? _place;

    public override void Activated() => ResetContents();

    public override void OnShow() => ShowContents();

    public override void OnHide() => HideContents();

    public override void Step()
    {
        if (_place == null || World.Clock.RealNow < _rollsAt)
            return;

        if (Math.Abs(scrollView.Place.Y - _place.Value) > Touch)
        {
            _place = null;
            return;
        }
        var way = AreaOf(Contents).Y - AreaOf(scrollView).Y;
        scrollView.Place = new Vector2(0, Math.Max(0, scrollView.Place.Y - UnitsASecond * World.Clock.RealDelta / way));
        _place = scrollView.Place.Y;
    }

    public void ResetContents()
    {
        Contents.FadeTo(0, seconds: 0);
        scrollView.Place = Vector2.UnitY;
        _place = null;
    }

    public void ShowContents()
    {
        _place = scrollView.Place.Y;
        _rollsAt = World.Clock.RealNow + SecondsBeforeRolling;
        Contents.FadeTo(1, FadeSeconds).RealTime();
    }

    public void HideContents() => Contents.FadeTo(0, FadeSeconds).RealTime();

    static Vector2 AreaOf(Component widget) => widget.Node.Get<Box>()!.Area.Size;
}
