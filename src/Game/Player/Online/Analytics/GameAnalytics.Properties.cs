namespace Lampway;

// The player's properties, such as their gems and league. Each is read when it is reported.
public partial class GameAnalytics
{
    static BaseUser User => BaseUser.Instance;

    public void HeroesOwned() => WhileOpen?.Describe("heroes_owned", User.InfoData.GetNumberUnlockedHero());
    public void MaxNormalStage() => WhileOpen?.Describe("max_normal_stage", User.InfoData.GetMapIdCurrent());
    public void IapCount() => WhileOpen?.Describe("iap_count", User.ShopData.NumberBuyIAP);
    public void IapRevenue() => WhileOpen?.Describe("iap_revenue", User.ShopData.RevenueBuyIAP);
    public void RemainingRuby() => WhileOpen?.Describe("remaining_ruby", User.MoneyData.Ruby);
    public void RemainingTopaz() => WhileOpen?.Describe("remaining_topaz", User.MoneyData.Topaz);
    public void RemainingStamina() => WhileOpen?.Describe("remaining_stamina", User.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN));
    public void RemainingKey() => WhileOpen?.Describe("remaining_key", User.MoneyData.RuneKey);
    public void RemainingStar1() => WhileOpen?.Describe("remaining_star_1", Math.Max(0, User.MoneyData.StarUpgradeRemain));
    public void RemainingStar2() => WhileOpen?.Describe("remaining_star_2", Math.Max(0, User.MoneyData.NightmareStarUpgradeRemain));
    public void RemainingStar3() => WhileOpen?.Describe("remaining_star_3", Math.Max(0, User.MoneyData.HellStarUpgradeRemain));
    public void OnlineTime() => WhileOpen?.Describe("online_time", (int)User.AnalyticData.timeUserOnline);

    /// <summary>Reports the player's league or, if they haven't opened the tournament in this season, 0, like the lowest league.</summary>
    public void TournamentTier() => WhileOpen?.Describe("tournament_tier", TournamentService.Instance is { HasNews: false, Data: var seen } ? seen.rank_current : 0);
}
