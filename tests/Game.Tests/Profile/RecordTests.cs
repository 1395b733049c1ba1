namespace Lampway.Tests;

public class RecordTests : ProfileTest
{
    [Test]
    public void One_new_day_begins_however_many_were_missed_and_only_by_the_servers_clock()
    {
        var days = 0;
        EventManager.OnNewDay += () => days++;
        int DaysAfterRefresh()
        {
            User.RefreshData();
            return days;
        }

        Assert.That(DaysAfterRefresh(), Is.Zero, "before the server has told the time");
        SyncClock();
        Assert.That(DaysAfterRefresh(), Is.EqualTo(1), "a new player's first day");
        Host.Sleep(TimeSpan.FromHours(11.9));
        User.LoadData();
        Assert.That(DaysAfterRefresh(), Is.EqualTo(1), "just before midnight, loaded again");
        Host.Sleep(TimeSpan.FromHours(.2));
        Assert.That(DaysAfterRefresh(), Is.EqualTo(2));
        Host.Sleep(TimeSpan.FromDays(3));
        Assert.That(DaysAfterRefresh(), Is.EqualTo(3));
        Assert.That(DaysAfterRefresh(), Is.EqualTo(3), "the same day again");
    }

    [TestCase("{'g':-5,'0':12.7,'1':3,'2':true}", 0, 12, 3)]
    [TestCase("{'g':NaN,'0':1,'1':3}", 0, 1, 9)]
    public void A_wallet_loads_as_whole_amounts_and_gets_its_first_keys_once(string text, float gems, float crystals, float keys)
    {
        LockScene.Instance.InitialRuneKey = 9;
        Load(("money", text));
        User.RefreshData();

        Assert.That((User.MoneyData.Ruby, User.MoneyData.Topaz, User.MoneyData.RuneKey), Is.EqualTo((gems, crystals, keys)));
    }

    [TestCase("deu", "iv", "fr", "vi")]
    [TestCase("de", "ja", "de", "ja")]
    public void A_country_or_language_that_is_no_code_is_replaced(string country, string language, string expectedCountry, string expectedLanguage)
    {
        SocialManager.Instance.SetCountryCode("fr");
        Load(("user_info", $"{{'c':'{country}','l':'{language}'}}"), ("setting", "{'l':1}"));
        User.RefreshData();

        Assert.That((User.UserInfoData.country, User.UserInfoData.language), Is.EqualTo((expectedCountry, expectedLanguage)));
    }
}
