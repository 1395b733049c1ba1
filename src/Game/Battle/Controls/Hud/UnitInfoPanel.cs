namespace Lampway;

/// <summary>Slides in with the selected unit's picture, name and figures, and keeps them true while it fights.</summary>
public class UnitInfoPanel : Component
{
    const float SlideSeconds = .22f, Gap = 8;

    /// <summary>The last portrait's skill button sticks out of their row by that much.</summary>
    const float SkillWidth = 60;

    public Box sheet = null!;

    /// <summary>The panel keeps between them.</summary>
    public Box portraits = null!, bag = null!;
    public Image unitIcon = null!;
    public Text unitName = null!, unitTag = null!;
    public UnitFigures figures = null!;

    Action<CombatEvent> _onKilled = null!;
    Action _hide = null!;
    int _life;

    public BaseUnit? Unit { get; private set; }

    Vector2 OutOfSight => sheet.offset with { Y = -2 * sheet.size.Y };

    public override void Created()
    {
        (_onKilled, _hide, enabled) = (_ => EventManager.OnDeselectUnit(Unit), () => sheet.Node.Active = false, false);
        sheet.offset = OutOfSight;
        EventManager.SelectUnit += HandleSelectUnit;
        EventManager.DeselectUnit += HandleDeselectUnit;
    }

    public override void Step()
    {
        // One that left by the gate isn't killed, and may come back from its pool as somebody else.
        if (!Unit.Exists() || Unit.Life != _life)
            EventManager.OnDeselectUnit(Unit);
        else
            figures.Show(Unit);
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
        (unitIcon.picture, unitName.text, unitTag.text) = (AvatarOf(unit), unit.MyName, unit.GetUnitTag());
        figures.Show(unit);

        var middle = (World.Screen.Size.X - sheet.size.X) / 2;
        (sheet.Node.Active, sheet.offset) = (true, sheet.offset with { X = FreePlace(middle) - middle });
        sheet.Node.MoveTo(sheet.offset with { Y = Gap }, SlideSeconds).Ease(Ease.OutCubic).RealTime();
    }

    /// <summary>In the middle, or beside a ring that reaches down to it. If there is no room, it goes so far that the lowest button touches no more than its rim.</summary>
    float FreePlace(float middle)
    {
        var (first, last) = (portraits.offset.X + portraits.size.X + SkillWidth + Gap, bag.WorldArea.Min.X - sheet.size.X - Gap);
        var usual = Math.Max(middle, first);
        if (TowerOption.IsNull || !TowerOption.Instance.IsOpen)
            return usual;

        var ring = TowerOption.Instance.Area;
        var (before, after) = (ring.Min.X - sheet.size.X - Gap, ring.Max.X + Gap);
        return ring.Min.Y >= sheet.size.Y + Gap || usual <= before || usual >= after ? usual
            : after <= last ? after
            : before >= first ? before
            : last;
    }

    static Picture? AvatarOf(BaseUnit unit) =>
        unit.myAvatar ?? (unit is BaseHero hero ? BaseData.Instance.GetImageFromResources(PathUtils.HeroIcon(hero.id, hero.SkinId)) : unit.myIcon);

    void HandleDeselectUnit(BaseUnit? _)
    {
        Follow(null);
        if (sheet.Node.Active)
            sheet.Node.MoveTo(OutOfSight, SlideSeconds).Ease(Ease.InCubic).RealTime().OnDone(_hide);
    }

    void Follow(BaseUnit? unit)
    {
        var last = Unit;
        last?.OnGetKilled -= _onKilled;
        (Unit, _life, enabled) = (unit, unit?.Life ?? 0, unit != null);
        Unit?.OnGetKilled += _onKilled;
        (last as Combatant)?.ShowHealthBar();
        (Unit as Combatant)?.ShowHealthBar();
    }
}
