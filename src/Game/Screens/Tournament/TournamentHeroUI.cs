namespace Lampway;

/// <summary>
/// The heroes whom the tournament strengthens, and the stat that it raises. One button leads to the banned heroes, one to the buff; that one has a badge
/// while the player can pay for the buff's next level.
/// </summary>
public class TournamentHeroUI : Component
{
    public BadgeUI buffHeroBadgeUI = null!;
    public ListItemViewUI heroesBuffUI = null!;
    public Image statBuffIcon = null!;
    public Text statBuff = null!;

    /// <summary>Shown if the player has no buff.</summary>
    public Node noBuff = null!;

    Action? _onClickHeroBanned, _onClickHeroBuff;

    public void SetData(Action? onClickHeroBanned, Action? onClickHeroBuff)
    {
        _onClickHeroBanned = onClickHeroBanned;
        _onClickHeroBuff = onClickHeroBuff;

        var userData = BaseUser.Instance.TournamentUserData;
        buffHeroBadgeUI.UpdateBadge(userData.CanUpgradeLevelBuff());
        heroesBuffUI.SetData([.. userData.HeroesBuff.Where(buff => buff.Value >= 1).Select(buff => new BaseItem(buff.Key, 1, ItemType.Hero))], callback: null);

        var (stat, level) = userData.StatBuff;
        noBuff.Active = level == 0;
        statBuffIcon.Node.Active = statBuff.Node.Active = level > 0;
        if (level > 0)
        {
            statBuffIcon.picture = BaseData.Instance.GetImageFromResources(PathUtils.StatIcon(stat));
            statBuff.text = RuneUtils.GetEnhanceDetails(TournamentStatLocalDataService.Instance.GetStatValue(stat, level));
        }
    }

    public void OnClickHeroBanned() => _onClickHeroBanned?.Invoke();
    public void OnClickHeroBuff() => _onClickHeroBuff?.Invoke();
}
