namespace Lampway.Data;

/// <summary>Writes the player's currencies, stars, energy and power-ups into those labels that the template has.</summary>
public class GameData : BalanceView
{
    public Text? lbGem, crystalLb, lbMileage, runeKeyLb;
    public Text? lbStar, lbStarHard, starHellLb;
    public List<Text> powerUpLbs = [];

    /// <summary>The label for the campaign's energy. Unless that is full, also shows the time until its next point.</summary>
    public TimeRemainUI? campaignEnergyLb;
    public Text? textDungeonEnergy;

    public override void LoadData()
    {
        var money = User.MoneyData;
        var energy = User.EnergyUserData;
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
            label.Follow(() => energy.GetTimeRemainIncreaseEnergy(EnergyType.CAMPAIGN), $"{points}({{0}})", TimeRemainFormatType.HHMMSS);
        }
    }
}
