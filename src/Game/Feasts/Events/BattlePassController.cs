namespace Lampway;

/// <summary>The tournament's pass.</summary>
public class BattlePassController : EventContainer
{
    public PassUI pass = null!;

    static BattlePassEventData Record => User.OfflineEventData.BattlePassEventData;

    /// <summary>From then on the ladder follows each claim by itself.</summary>
    public override void Activated()
    {
        base.Activated();
        pass.SetData(Record, step => LocalizeUtils.GetFormattedText(LocalizeKey.wave_format, Record.Pass.Steps[step].wave + 1));
    }
}
