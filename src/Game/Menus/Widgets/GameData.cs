namespace Lampway.Data;

/// <summary>The player's balances, each on the label that its screen has for it. Tapped, one leads to where more of it is sold.</summary>
public class GameData : BalanceView
{
    const int StampsTab = 3;

    public Text? lbGem, crystalLb, lbMileage, runeKeyLb;
    public Text? lbStar, lbStarHard, starHellLb;
    public List<Text> powerUpLbs = [];

    /// <summary>Also tells when the next point comes, while any is missing.</summary>
    public TimeRemainUI? campaignEnergyLb;
    public Text? textDungeonEnergy;

    public override void LoadData()
    {
        var (money, energy) = (User.MoneyData, User.EnergyUserData);
        lbGem?.text = $"{money.Ruby}";
        crystalLb?.text = $"{money.Topaz}";
        lbMileage?.text = $"{money.Mileage}";
        runeKeyLb?.text = $"{money.RuneKey}";
        lbStar?.text = $"{money.Star}";
        lbStarHard?.text = $"{money.NightmareStar}";
        starHellLb?.text = $"{money.HellStar}";
        foreach (var (id, label) in powerUpLbs.Index())
            label.text = $"{User.InfoData.GetItem(id)?.Quantity}";

        textDungeonEnergy?.text = $"{energy.GetEnergy(EnergyType.DAILY_DUNGEON_TOPAZ)}";
        if (campaignEnergyLb != null)
            ShowCampaignEnergy(campaignEnergyLb, energy);
    }

    public void OnClickBtnCrystal() => GoToShop(Money.ResourcesTab, Money.CrystalsSubTab);
    public void OnClickBtnGem() => GoToShop(Money.ResourcesTab, Money.GemsSubTab);
    public void OnClickBtnStamina() => GoToShop(Money.ResourcesTab, Money.EnergySubTab);
    public void OnClickBtnMileage() => GoToShop(StampsTab, 0);

    public void GoToShop(int index, int subIndex) => SceneUtils.GoToShop(index, subIndex);

    static void ShowCampaignEnergy(TimeRemainUI label, EnergyUserData energy)
    {
        var points = energy.GetEnergy(EnergyType.CAMPAIGN);
        if (energy.IsEnergyMax(EnergyType.CAMPAIGN))
        {
            label.StopUpdateTimeRemain();
            label.SetText($"{points}");
        }
        else
        {
            label.SetTimeRemain(energy.GetTimeRemainIncreaseEnergy(EnergyType.CAMPAIGN), $"{points} ({{0}})", "", TimeRemainFormatType.HHMMSS, "",
                cbEndTime: energy.CalculateEnergy);
        }
    }
}
