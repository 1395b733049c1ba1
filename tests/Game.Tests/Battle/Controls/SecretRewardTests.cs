namespace Lampway.Tests;

/// <summary>A battle can offer a video for gems and a power-up.</summary>
public class SecretRewardTests : BattleTest
{
    static BaseUser User => BaseUser.Instance;

    static (int Gems, int Powers) Owned => ((int)User.MoneyData.Ruby, User.InfoData.GetItem((int)PowerType.Jupiter)!.Quantity);

    BattleSecretRewardAds Offer => Player.Find<BattleSecretRewardAds>();

    [SetUp]
    public void BeginWithCertainGifts()
    {
        Begin();
        Use(LocalDataType.BATTLE_SECRET_REWARD_ADS_GEM, "7,Ruby");
        Use(LocalDataType.BATTLE_SECRET_REWARD_ADS_POWER, "1,Power");

        static void Use(LocalDataType table, string gift) =>
            BaseData.Instance.SetLocalData([RandomItemLocalData.ReadTree(new("test.csv", $"id,minimum,type,rate_point\n0,{gift},1"))], table);
    }

    [TestCase(true), TestCase(false)]
    public void Only_a_whole_video_pays_and_only_once_and_the_battle_goes_on(bool isWatched)
    {
        Player.Screen.Tap("speed");
        Offer.Show();
        Player.Step(4.95f);   // at double speed, the offer is about to end
        var (gems, powers) = Owned;

        Offer.HandleOnClick();
        Offer.HandleOnClick();   // one press too many
        if (isWatched)
            Videos.Watch(Player);
        else
            Videos.CloseEarly(Player);
        Assert.That(Owned, Is.EqualTo(isWatched ? (gems + 7, powers + 1) : (gems, powers)));

        Player.Press(Key.Escape);
        Settle();
        Assert.That((Offer.adsGo.Active, TimeManager.GetTimeScale()), Is.EqualTo((false, 2f)));
    }

    [Test]
    public void An_offer_lasts_ten_seconds_and_none_begins_by_itself()
    {
        Offer.Show();
        Player.Step(9.8f);
        Assert.That(Offer.adsGo.Active);

        for (var second = 0; second < 400; second++)
        {
            Player.Step(1);
            Assert.That(Offer.adsGo.Active, Is.False);
        }
    }
}
