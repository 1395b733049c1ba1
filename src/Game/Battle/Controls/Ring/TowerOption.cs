namespace Lampway;

/// <summary>The ring of choices around a build spot. It doesn't change the player's gold; the battle does, when it is told what was done.</summary>
public class TowerOption : SceneService<TowerOption>, UIGameplay
{
    public enum ACTION { BUILD, UPGRADE, SELL, RALLY, SKILL }

    const float OpenSeconds = .22f, CloseSeconds = .1f, FoldedScale = .6f;

    /// <summary>How far the ring's middle is above the build spot's, in world units. The ring then surrounds what stands there.</summary>
    const float Lift = .35f;

    /// <summary>The ring's buttons: the four tower families in their order, the upgrade, then the others.</summary>
    public List<TowerButton> myButton = [];
    public Box ring = null!;
    public Group fader = null!;
    public Instruction info = null!;

    /// <summary>The part of the screen that the other controls leave free.</summary>
    public Box room = null!;

    [Kept] public Signal HideEvent = new();

    /// <summary>The area of the ring and its buttons, measured from the ring's middle, in screen units without zoom.</summary>
    Rect _extent;
    TowerButton? _upgrade;

    /// <summary>The build spot that the ring belongs to, even when it is closed again. Null at first.</summary>
    public TowerPointController? tpc { get; private set; }

    public bool IsOpen { get; private set; }

    /// <summary>The button that waits for its second press, or null.</summary>
    public TowerButton? Waiting { get; private set; }

    /// <summary>The preview of a tower on the empty build spot, or null.</summary>
    public BaseTower? Ghost { get; private set; }

    /// <summary>The area that the ring covers on the screen, in screen units.</summary>
    public Rect Area => OnScreen(_extent);

    /// <summary>The part of the screen that the other controls leave free, in screen units.</summary>
    public Rect Room => new((World.Screen.Size - room.Area.Size) / 2 + room.offset, (World.Screen.Size + room.Area.Size) / 2 + room.offset);

    public override void Created()
    {
        base.Created();
        World.Screen.Resized += Close;
    }

    public override void Step()
    {
        if (IsOpen)
            PlaceOnSpot();
    }

    public override void Destroyed()
    {
        base.Destroyed();
        World.Screen.Resized -= Close;
    }

    public UI_STATE GetUIType() => UI_STATE.SOFT;

    public TowerButton GetArcherTowerOptionBtn() => myButton[(int)TowerType.Archer];
    public TowerButton GetBarrackTowerOptionBtn() => myButton[(int)TowerType.Barrack];
    public TowerButton GetTowerUpgradeBtn() => _upgrade ??= myButton.OfType<UpgradeButton>().First();

    /// <summary>Returns the area of a button and its price on the screen, in screen units.</summary>
    public Rect AreaOf(TowerButton button) => OnScreen(button.Extent);

    /// <summary>Opens the ring for a build spot. While input is locked, the ring stays closed, but remembers the spot.</summary>
    public void OpenFor(TowerPointController spot)
    {
        Close();
        tpc = spot;
        UIManager.Instance.TryOpenUI(this);
    }

    public void Open() => CallOptionAtPoint(tpc!);

    public void CallOptionAtPoint(TowerPointController point)
    {
        Close();
        tpc = point;
        IsOpen = true;
        foreach (var button in myButton)
            button.Init(point);
        GameData.OnGoldChange += Refresh;
        PlaceOnSpot();
        Measure();
        if (point.myTower != null)
            EventManager.OnSelectUnit(point.myTower);
        BringIntoRoom();
        Unfold();
    }

    public void Close()
    {
        if (!IsOpen)
            return;

        GameData.OnGoldChange -= Refresh;
        EventManager.OnDeselectUnit(tpc!.myTower);
        RemoveGhost();
        IsOpen = false;
        Waiting = null;
        info.Hide();
        RangeCircles.Instance.range2.Hide();
        HideEvent.Raise();
        Fold();
    }

    /// <summary>Lets that button wait for its second press, and no other one.</summary>
    public void Await(TowerButton? button)
    {
        Waiting = button;
        Refresh();
    }

    /// <summary>Shows a tower on the empty build spot as a preview, until the ring closes or another preview replaces it.</summary>
    public void ShowGhost(BaseTower template)
    {
        RemoveGhost();
        tpc!.myTower = Ghost = TowerSpawner.Instance.GetTower(template.id, template.level, template.branch)!;
        Ghost.Node.WorldPosition = tpc.Position;
        EventManager.OnSelectUnit(Ghost);
    }

    void RemoveGhost()
    {
        if (Ghost == null)
            return;

        TowerSpawner.Instance.PushTower(Ghost);
        tpc!.myTower = Ghost = null;
    }

    void Refresh()
    {
        foreach (var button in myButton)
            button.Refresh();
        info.Refresh();
    }

    /// <summary>Puts the ring around its build spot. In a closer view, the ring is larger, but grows less than the map.</summary>
    void PlaceOnSpot()
    {
        var view = CameraController.Instance;
        ring.offset = view.myCamera.ToScreen(tpc!.Position + new Vector3(0, Lift, 0));
        ring.Node.Scale = new(MathF.Sqrt(view.OrthographicSize / view.myCamera.halfHeight));
    }

    void Measure()
    {
        var (least, most) = (-ring.size / 2, ring.size / 2);
        foreach (var button in myButton.Where(button => button.Node.Active))
            (least, most) = (Vector2.Min(least, button.Extent.Min), Vector2.Max(most, button.Extent.Max));
        _extent = new(least, most);
    }

    /// <summary>Moves the view so that the whole ring is visible between the other controls, as far as the map's edges allow.</summary>
    void BringIntoRoom()
    {
        var hidden = Vector2.Max(Area.Max - Room.Max, Vector2.Zero) + Vector2.Min(Area.Min - Room.Min, Vector2.Zero);
        if (hidden != Vector2.Zero)
            CameraController.Instance.MoveBy(hidden, OpenSeconds);
    }

    Rect OnScreen(Rect part) => new(ring.offset + part.Min * ring.Node.Scale, ring.offset + part.Max * ring.Node.Scale);

    void Unfold()
    {
        World.Tweens.Stop(fader);
        ring.Node.Active = true;
        fader.alpha = 1;
        fader.takesTaps = true;
        fader.Node.Scale = new(FoldedScale);
        fader.Node.ScaleTo(1, OpenSeconds).Ease(Ease.OutBack).RealTime();
    }

    void Fold()
    {
        fader.takesTaps = false;
        fader.Node.ScaleTo(FoldedScale, CloseSeconds).Ease(Ease.InQuad).RealTime();
        fader.FadeTo(0, CloseSeconds).RealTime().OnDone(() => ring.Node.Active = false);
    }
}
