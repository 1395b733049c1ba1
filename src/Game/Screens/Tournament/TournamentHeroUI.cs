namespace Lampway;

/// <summary>The button to the buffs of the tournament's heroes, with a badge if the player can pay for the next level.</summary>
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
