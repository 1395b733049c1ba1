namespace Lampway;

/// <summary>Two buttons: to the heroes that a tournament forbids, and to those it strengthens, with a badge for an affordable buff. Not used.</summary>
[Kept]
public class TournamentHeroUI : Component
{
    public BadgeUI buffHeroBadgeUI = null!;

    Action? _onClickHeroBanned, _onClickHeroBuff;

    public void SetData(Action? onClickHeroBanned, Action? onClickHeroBuff)
    {
        _onClickHeroBanned = onClickHeroBanned;
        _onClickHeroBuff = onClickHeroBuff;
        buffHeroBadgeUI.UpdateBadge(BaseUser.Instance.TournamentUserData.CanUpgradeLevelBuff());
    }

    public void OnClickHeroBanned() => _onClickHeroBanned?.Invoke();
    public void OnClickHeroBuff() => _onClickHeroBuff?.Invoke();
}
