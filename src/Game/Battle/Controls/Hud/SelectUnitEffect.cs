namespace Lampway;

/// <summary>The ring under the selected unit. There is only one in a battle. It is hidden while nothing or a tower is selected.</summary>
public class SelectUnitEffect : BaseEffect
{
    const float SpringSeconds = .2f;

    public Color enemyColor, allyColor;
    public Picture normalSprite = null!, heroSprite = null!;

    /// <summary>The scale of the ring, by <see cref="UnitSize"/>.</summary>
    public List<float> unitSize = [];

    BaseUnit? _target;

    public override void Init()
    {
        base.Init();
        StopListening();
        EventManager.SelectUnit += HandleOnSelectUnit;
        EventManager.DeselectUnit += HandleOnDeselectUnit;
        Hide();
    }

    public override void Destroyed() => StopListening();

    public void Show(BaseUnit unit)
    {
        Hide();
        myRenderer!.picture = unit is BaseHero ? heroSprite : normalSprite;
        myRenderer.color = unit switch
        {
            BaseHero hero => hero.selectedColor,
            BaseEnemy => enemyColor,
            _ => allyColor,
        };

        var size = unitSize[(int)unit.mySize];
        _target = unit;
        Node.Active = true;
        Node.Scale = new(1.6f * size);
        Node.ScaleTo(size, SpringSeconds).Ease(Ease.OutBack).RealTime();
        Run(Follow());
    }

    public void Hide()
    {
        _target = null;
        Node.Active = false;
    }

    /// <summary>Follows the unit at the end of each tick, when the unit has moved.</summary>
    IEnumerable<Wait> Follow()
    {
        while (_target.Exists())
        {
            SetPosition(_target.Position + _target.DrawnAside);
            yield return Wait.EndOfTick;
        }
    }

    void HandleOnSelectUnit(BaseUnit? unit)
    {
        if (!IsPooled && unit is not (null or BaseTower))
            Show(unit);
    }

    void HandleOnDeselectUnit(BaseUnit? _) => Hide();

    void StopListening()
    {
        EventManager.SelectUnit -= HandleOnSelectUnit;
        EventManager.DeselectUnit -= HandleOnDeselectUnit;
    }
}
