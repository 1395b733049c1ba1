namespace Lampway;

/// <summary>
/// The world map's button for players who have the Treasure Month. Says how many of its days are left, or when the next payment comes, and opens the
/// plans.
/// </summary>
public class WorldmapInvestItemUI : BaseButtonUI
{
    public Text numberDayLb = null!;
    public TimeRemainUI timeRemain = null!;

    static BaseUser User => BaseUser.Instance;

    public override void Activated() => EventManager.OnNewDay += SetData;

    public override void Deactivated() => EventManager.OnNewDay -= SetData;

    public void SetData()
    {
        var daysLeft = User.ShopData.NumberInvestRemain;
        SetActive(daysLeft > 0);
        if (daysLeft > 0 && !User.ShopData.CheckCanReceiveInvest())
        {
            timeRemain.Follow(SecondsToNextDay, TimeRemainFormatType.HHMMSS, User.Daily.RefreshData);
            return;
        }

        timeRemain.StopUpdateTimeRemain();
        numberDayLb.text = $"{daysLeft}/{ConfigStatics.INVEST_MAX_NUMBER_DAY}";
    }

    public override void OnClickBtn()
    {
        base.OnClickBtn();
        SceneManager.Instance.PopUpOnce(SceneNameConstants.SHOP_MONTHLY_PACKAGE_BUNDLE);
    }

    /// <summary>Null if the next day could begin already. It may have to wait for the server's time.</summary>
    static long? SecondsToNextDay() => User.Daily.CheckNewDay() ? null : TimeManager.EndTimeOfDaySeconds - TimeManager.NowInSeconds;
}
