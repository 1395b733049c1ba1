namespace Lampway;

/// <summary>The event page with the tournament's pass.</summary>
public class BattlePassController : EventContainer
{
    public PassUI pass = null!;

    /// <summary>Shows the pass, which updates itself after each claim. Each step needs two waves more than the one before it.</summary>
    public override void Activated()
    {
        base.Activated();
        pass.SetData(User.OfflineEventData.BattlePassEventData, step => LocalizeUtils.GetFormattedText(LocalizeKey.wave_format, 2 * (step + 1)));
    }
}
