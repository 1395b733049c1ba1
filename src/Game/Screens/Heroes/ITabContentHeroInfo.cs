namespace Lampway;

/// <summary>One tab of the hero room: it shows a hero from one side.</summary>
public abstract class ITabContentHeroInfo : Component
{
    /// <summary>Shows that hero as he is now: when the tab opens, when another hero is chosen, and whenever he has changed.</summary>
    public abstract void SetData(int heroId);
}
