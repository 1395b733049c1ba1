namespace Lampway;

/// <summary>The tournament's pass.</summary>
public class BattlePassController : EventContainer
{
    public PassUI pass = null!;

    /// <summary>From then on the ladder follows each claim by itself. Its steps are two waves apart.</summary>
    public override void Activated()
    {
        base.Activated();
        pass.SetData(User.OfflineEventData.BattlePassEventData, step => LocalizeUtils.GetFormattedText(LocalizeKey.wave_format, 2 * (step + 1)));
    }
}
