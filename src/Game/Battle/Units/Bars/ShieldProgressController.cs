namespace Lampway;

/// <summary>Shows on the health bar how much of a hero's shield is left.</summary>
public class ShieldProgressController : Component
{
    public const string Template = "UI/ShieldProgress";

    public Image progress = null!;

    BaseHero? _owner;
    float _percentHp;

    public float currShieldPoint { get; private set; }

    bool WasUnhurt => _percentHp >= 1;

    /// <summary>Shows a hero's new shield. This object must already be on the hero's health bar, beside the fill.</summary>
    public void InitProgress(BaseHero unit, float shieldPoint)
    {
        _owner = unit;
        _percentHp = unit.HealthPercent;
        (progress.fillFrom, Node.Index) = WasUnhurt ? (FillFrom.Right, int.MaxValue) : (FillFrom.Left, 0);
        Show(shieldPoint, unit);
    }

    public override void Step()
    {
        if (_owner.Exists() && _owner.SheildPoint < currShieldPoint)
            Show(_owner.SheildPoint, _owner);
    }

    [Kept] public float GetShieldPoint() => currShieldPoint;

    void Show(float shieldPoint, BaseHero owner)
    {
        currShieldPoint = shieldPoint;
        progress.fill = Math.Min(shieldPoint / owner.maxHealth + (WasUnhurt ? 0 : _percentHp), 1);
        Node.Active = shieldPoint > 0;
    }
}
