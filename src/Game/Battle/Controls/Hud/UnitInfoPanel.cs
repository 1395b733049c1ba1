namespace Lampway;

/// <summary>Shows the selected unit's picture, name and current values. It slides in when a unit is selected.</summary>
public class UnitInfoPanel : Component
{
    const float SlideSeconds = .22f, Gap = 8, Edge = 4;

    /// <summary>How high the panel stands above the screen's lower edge, in screen units, if no place at an edge suits it.</summary>
    const float UpperPlace = 132;

    public Box sheet = null!;

    /// <summary>The notices of new kinds of enemy, at the screen's lower edge. The panel may stand to their left.</summary>
    public Box notices = null!;

    /// <summary>The heroes' portraits, at the screen's lower edge. The panel may stand to their right.</summary>
    public Box portraits = null!;
    public Image unitIcon = null!;
    public Text unitName = null!, unitTag = null!;
    public UnitFigures figures = null!;

    Action<CombatEvent> _onKilled = null!;
    Action _hide = null!;
    int _life;

    /// <summary>Where the panel's lower left corner is or is moving to, in screen units. Null while no unit is selected.</summary>
    Vector2? _corner;

    public BaseUnit? Unit { get; private set; }

    Vector2 Size => sheet.Area.Size;

    static Rect AreaOfRing => !TowerOption.IsNull && TowerOption.Instance.IsOpen ? TowerOption.Instance.Area : default;

    public override void Created()
    {
        _onKilled = _ => EventManager.OnDeselectUnit(Unit);
        _hide = () => sheet.Node.Active = false;
        enabled = false;
        EventManager.SelectUnit += HandleSelectUnit;
        EventManager.DeselectUnit += HandleDeselectUnit;
    }

    public override void Step()
    {
        // An enemy that gets through isn't killed, and its object may soon be another unit.
        if (!Unit.Exists() || Unit.Life != _life)
            EventManager.OnDeselectUnit(Unit);
        else
            figures.Show(Unit);
        MakeWay();
    }

    public override void Destroyed()
    {
        Follow(null);
        EventManager.SelectUnit -= HandleSelectUnit;
        EventManager.DeselectUnit -= HandleDeselectUnit;
    }

    void HandleSelectUnit(BaseUnit? unit)
    {
        if (unit == null)
        {
            HandleDeselectUnit(unit);
            return;
        }

        Follow(unit);
        unitIcon.picture = AvatarOf(unit);
        unitName.text = unit.MyName;
        unitTag.text = unit.GetUnitTag();
        figures.Show(unit);
        sheet.LayOut();

        var place = FindPlace();
        sheet.offset = sheet.Node.Active ? sheet.offset with { X = place.X } : OutOfSight(place);
        sheet.Node.Active = true;
        SlideTo(place);
    }

    void SlideTo(Vector2 corner)
    {
        _corner = corner;
        sheet.Node.MoveTo(corner, SlideSeconds).Ease(Ease.OutCubic).RealTime();
    }

    /// <summary>Looks for another place for the panel if a control, such as a call-wave button, appears where it is.</summary>
    void MakeWay()
    {
        if (_corner is { } corner && !IsFree(corner) && FindPlace() is var better && better != corner)
            SlideTo(better);
    }

    /// <summary>Finds a place for the panel's lower left corner, if possible at the lower edge, off controls, roads and build spots.</summary>
    Vector2 FindPlace()
    {
        var first = portraits.WorldArea.Max.X + Gap;
        var last = notices.WorldArea.Min.X - Gap - Size.X;
        var after = AreaOfRing.Max.X + Gap;
        var before = AreaOfRing.Min.X - Gap - Size.X;
        var top = (World.Screen.Size - Size) * new Vector2(.5f, 1) - new Vector2(0, Edge);
        Vector2? free = null;
        foreach (var place in (ReadOnlySpan<Vector2>)[new(first, Edge), new(last, Edge), new(after, Edge), new(before, Edge), top, new(after, UpperPlace), new(before, UpperPlace)])
        {
            if (!IsFree(place))
                continue;

            if (IsScenery(place))
                return place;
            free ??= place;
        }
        return free ?? new(first, Edge);
    }

    /// <summary>Returns the panel's place outside the screen: above or below it, whichever is nearer.</summary>
    Vector2 OutOfSight(Vector2 place) => place with { Y = place.Y > World.Screen.Size.Y / 2 ? World.Screen.Size.Y + Size.Y : -2 * Size.Y };

    static Picture? AvatarOf(BaseUnit unit) =>
        unit.myAvatar ?? (unit is BaseHero hero ? BaseData.Instance.GetImageFromResources(PathUtils.HeroIcon(hero.id, hero.SkinId)) : unit.myIcon);

    bool IsFree(Vector2 corner)
    {
        var area = new Rect(corner, corner + Size);
        var buttons = StartButtonManager.Instance.btnInUsed;
        for (var i = 0; i < buttons.Count; i++)
        {
            if (buttons[i].IsShown && Geometry.Meet(area, buttons[i].look.box.WorldArea))
                return false;
        }
        return area.Within(new(Vector2.Zero, World.Screen.Size)) == area && !Geometry.Meet(area, AreaOfRing)
            && !Geometry.Meet(area, notices.WorldArea) && !Geometry.Meet(area, portraits.WorldArea);
    }

    bool IsScenery(Vector2 corner)
    {
        var view = CameraController.Instance.myCamera;
        return MapController.Instance.IsScenery(new(view.ToWorld(corner).AsVector2(), view.ToWorld(corner + Size).AsVector2()));
    }

    void HandleDeselectUnit(BaseUnit? _)
    {
        Follow(null);
        _corner = null;
        if (sheet.Node.Active)
            sheet.Node.MoveTo(OutOfSight(sheet.offset), SlideSeconds).Ease(Ease.InCubic).RealTime().OnDone(_hide);
    }

    void Follow(BaseUnit? unit)
    {
        var last = Unit;
        last?.OnGetKilled -= _onKilled;
        Unit = unit;
        _life = unit?.Life ?? 0;
        enabled = unit != null;
        Unit?.OnGetKilled += _onKilled;
        (last as Combatant)?.ShowHealthBar();
        (Unit as Combatant)?.ShowHealthBar();
    }
}
