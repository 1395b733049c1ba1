namespace Lampway;

/// <summary>The membership's page: its benefits and price. While it runs, the day's energy is claimed here.</summary>
public class MembershipContainer : EventContainer
{
    const string Source = "membership";

    public Text about = null!;
    public List<MembershipBenefitItem> benefits = [];

    /// <summary>Sells the membership. Hidden while it runs.</summary>
    public ShopItemUI offer = null!;

    public Node running = null!;

    /// <summary>The golden background while energy can be claimed.</summary>
    public Node due = null!;
    public RewardItemUI energy = null!;
    public StateReceiveButtonUI claim = null!;
    public TimeRemainUI timeRemainUi = null!;

    /// <summary>True while the event counts as open, if the player is a member or the membership is for sale.</summary>
    public override bool IsOpen => base.IsOpen && (Record.CheckMembershipOpen() || ShopService.Instance.IsForSale(Bundle));

    static MemebershipData Record => User.ShopData.MemebershipData;
    static ShopItemData? Bundle => BaseData.Instance.GetLocalData<ShopItemData>(LocalDataType.MEMEBERSHIP_BUNDLE, 0);
    static MemebershipBenefitLocalData Benefits => BaseData.Instance.GetLocalData<MemebershipBenefitLocalData>(LocalDataType.MEMEBERSHIP_BENEFIT, 0)!;
    static BaseItem Energy => new(0, Benefits.shoesBonus, ItemType.CampaignEnergy);

    public override void LoadData()
    {
        base.LoadData();
        about.text = LocalizeUtils.GetFormattedText(LocalizeKey.MEMBERSHIP_DETAILS, Benefits.dayBonus);
        benefits.ForEach(benefit => benefit.SetData(Benefits));

        running.Active = Record.CheckMembershipOpen();
        offer.Node.Active = !running.Active;
        if (offer.IsActive)
        {
            offer.SetData(new ShopOffer(Bundle!, Name: "", PathUtils.GetIcon(Energy, isLarge: true), DetailsKey: "", LogName: Source));
            return;
        }
        energy.SetData(Energy);
        due.Active = Record.CanReceive();
        claim.SetData(Record.CanReceive(), isReceived: !Record.CanReceive());
        timeRemainUi.Follow(() => Record.GetTimeRemain(), LocalizeUtils.GetText(LocalizeKey.end_in), TimeRemainFormatType.AutoDetect);
    }

    public void OnClickClaim()
    {
        if (!Record.AddDayClaim(Record.currentDay))
            return;

        RewardUtils.AddData(Energy, isSaveData: true, Source);
        PopUpUtils.ShowGiftPopup(Energy);
    }
}

/// <summary>One of the benefits of the membership.</summary>
public class MembershipBenefitItem : Component
{
    /// <summary>The benefit's place in the list, from 0. Also the last part of its text key.</summary>
    public int idItem;

    public Text index = null!, content = null!;

    public void SetData(MemebershipBenefitLocalData benefits)
    {
        index.text = $"{idItem + 1}";
        content.text = LocalizeUtils.GetFormattedText(LocalizeKey.MEMBERSHIP_BENEFIT_DESC.Replace("{0}", $"{idItem}"), idItem switch
        {
            0 => MathF.Round(benefits.goldDropBonus * 100),
            1 => MathF.Round(benefits.critRateBonus * 100),
            _ => benefits.shoesBonus,
        });
    }
}
