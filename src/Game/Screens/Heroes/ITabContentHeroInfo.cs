namespace Lampway;

/// <summary>A tab of the hero room.</summary>
public abstract class ITabContentHeroInfo : Component
{
    /// <summary>Shows this hero's current state. Called when the tab opens, when another hero is chosen, and after changes.</summary>
    public abstract void SetData(int heroId);
}
