namespace Lampway;

/// <summary>Shows an upgrade in action, on two sides: at its current and its next level or, if it is complete, without it and with it.</summary>
public class UpgradeStage : Component
{
    public StageSide before = null!, after = null!;

    public void SetData(UpgradeNode node)
    {
        var level = node.Level;
        var show = UpgradeShow.Of(node);
        var isComplete = node.Hurdle == UpgradeHurdle.Complete;
        var worse = new UpgradeTrial(node, isComplete ? 0 : level, isBetter: false);
        var better = new UpgradeTrial(node, isComplete ? level : level + 1, isBetter: true);
        before.Show(worse, show, isComplete || level == 0 ? LocalizeUtils.GetText(LocalizeKey.UPGRADE_WITHOUT) : LocalizeUtils.GetLevelText(level), more: "",
            secondsLater: worse.Power?.Cooldown - better.Power?.Cooldown ?? 0);
        after.Show(better, show, isComplete ? LocalizeUtils.GetText(LocalizeKey.UPGRADE_NOW) : LocalizeUtils.GetLevelText(level + 1),
            show.Measure.WriteGain(show.Worth(worse), show.Worth(better)));
    }
}
