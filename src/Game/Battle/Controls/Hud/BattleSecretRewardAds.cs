namespace Lampway;

/// <summary>Offers a video during a battle, for a few gems and a power-up. The offer lasts some seconds. None begins by itself yet: testers start them.</summary>
public class BattleSecretRewardAds : Component
{
    /// <summary>The key of the stored moment from which the next offer may come, in seconds of the game's clock.</summary>
    const string keySecretRewardAds = "secret_reward_ads";

    const string Source = "secret_reward_ads";
    const int LeastFirstSeconds = 5, MostFirstSeconds = 9;

    public Node adsGo = null!;
    public Image imageFillAmount = null!;

    /// <summary>`timeShowSeconds`: how long an offer lasts; `timeReShowSeconds`: how long after its start the next one may come.</summary>
    public float timeShowSeconds = 10, timeReShowSeconds = 300;

    Action Again => field ??= Refresh;
    Action End => field ??= IEHide;

    public override void Created() => InvokeProxy.Iinvoke.Invoke(this, Again, World.Looks.Next(LeastFirstSeconds, MostFirstSeconds + 1));

    /// <summary>Hides the offer, and waits until the next one may come. Then only waits again.</summary>
    public void Refresh()
    {
        adsGo.Active = false;
        var secondsLeft = World.Settings.Get(keySecretRewardAds, 0L) - TimeManager.NowInSeconds;
        InvokeProxy.Iinvoke.Invoke(this, Again, secondsLeft < 1 ? timeShowSeconds : secondsLeft + 1);
    }

    /// <summary>True if an offer may begin by itself.</summary>
    [Kept] public bool CanShow() => false;

    /// <summary>Starts an offer.</summary>
    public void Show()
    {
        World.Settings.Set(keySecretRewardAds, TimeManager.NowInSeconds + (int)timeReShowSeconds);
        InvokeProxy.Iinvoke.CancelInvoke(this);   // otherwise a waiting Refresh would end the offer early
        imageFillAmount.fill = 0;
        imageFillAmount.FillTo(1, timeShowSeconds);
        UIManager.Introduce(adsGo);
        InvokeProxy.Iinvoke.Invoke(this, End, timeShowSeconds);
    }

    /// <summary>Ends the offer.</summary>
    public void IEHide()
    {
        InvokeProxy.Iinvoke.CancelInvoke(this, End);
        Refresh();
    }

    public void HandleOnClick()
    {
        if (GameController.isEndGame)
            return;

        InvokeProxy.Iinvoke.CancelInvoke(this, End);
        UIManager.Instance.CloseCurrentUI(isFree: true);   // an open bag wouldn't show the new power-up
        var unlock = CameraController.Instance.Lock();   // otherwise the wheel would zoom the hidden map
        AdsManager.Instance.ShowRewardAds(AdsPlacementType.SecretRewardAds, isWatched => Grant(isWatched, unlock));
    }

    void Grant(bool isWatched, Action unlock)
    {
        IEHide();
        if (!isWatched)
        {
            unlock();
            return;
        }

        List<BaseItem> gifts = [.. Draw(LocalDataType.BATTLE_SECRET_REWARD_ADS_GEM), .. Draw(LocalDataType.BATTLE_SECRET_REWARD_ADS_POWER)];
        RewardUtils.AddData(gifts, isSaveData: true, Source);
        PopUpUtils.ShowGiftPopup(gifts, deactive: unlock);
    }

    static List<BaseItem> Draw(LocalDataType table) => BaseData.Instance.GetLocalData<RandomItemLocalData>(table, 0)!.GetRandomGift();
}
