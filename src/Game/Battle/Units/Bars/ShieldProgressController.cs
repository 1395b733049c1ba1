namespace Lampway;

/// <summary>A hero's shield on its health bar: it goes on where the health ends, or at full health lies over the far end.</summary>
public class ShieldProgressController : Component
{
    public const string Template = "UI/ShieldProgress";

    public Image progress = null!;

    BaseHero? _owner;
    float _percentHp;

    public float currShieldPoint { get; private set; }

    bool WasUnhurt => _percentHp >= 1;

    /// <summary>It must already lie on the hero's bar, beside the fill.</summary>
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
