namespace Lampway;

/// <summary>The ring of choices, always right round its build spot. It moves no gold: the battle does, when it hears what was done.</summary>
public class TowerOption : SceneService<TowerOption>, UIGameplay
{
    public enum ACTION { BUILD, UPGRADE, SELL, RALLY, SKILL }

    const float OpenSeconds = .22f, CloseSeconds = .1f, FoldedScale = .6f;

    /// <summary>World units from a spot up to the middle of what stands on it.</summary>
    const float Lift = .35f;

    /// <summary>The four families in their order, the plain upgrade, then the rest.</summary>
    public List<TowerButton> myButton = [];
    public Box ring = null!;
    public Group fader = null!;
    public Instruction info = null!;

    /// <summary>The part of the screen that the other controls leave free.</summary>
    public Box room = null!;

    [Kept] public Signal HideEvent = new();

    /// <summary>Counted from its middle.</summary>
    Rect _extent;
    TowerButton? _upgrade;

    /// <summary>The spot that was pressed last.</summary>
    public TowerPointController? tpc { get; private set; }

    public bool IsOpen { get; private set; }

    /// <summary>The button whose next press carries it out.</summary>
    public TowerButton? Waiting { get; private set; }

    /// <summary>The tower that stands on the empty spot for show.</summary>
    public BaseTower? Ghost { get; private set; }

    /// <summary>What it covers on the screen.</summary>
    public Rect Area => OnScreen(_extent);

    /// <summary>In screen units.</summary>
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

    /// <summary>On the screen, with its price.</summary>
    public Rect AreaOf(TowerButton button) => OnScreen(button.Extent);

    /// <summary>From now on it is that spot's. While input is locked it stays closed.</summary>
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

    /// <summary>No other waits any longer.</summary>
    public void Await(TowerButton? button)
    {
        Waiting = button;
        Refresh();
    }

    /// <summary>It stands on the empty spot until the ring closes or another takes its place.</summary>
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

    /// <summary>It grows less than the map does when the view comes closer.</summary>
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

    /// <summary>A view that has come closer moves as far as the ring needs. One that shows the whole map can't, and the other controls give way.</summary>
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
