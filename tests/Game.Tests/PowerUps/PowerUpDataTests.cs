namespace Lampway.Tests;

public class PowerUpDataTests : DesignTest
{
    PowerUpDataLoader _loader = null!;

    static List<PowerUpItemData> PowerUps => Data.GetAllLocalData<PowerUpItemData>(LocalDataType.Item)!;

    [SetUp]
    public void Load()
    {
        SpeakInKeys();
        _loader = new Node("loader").Add<PowerUpDataLoader>();
        _loader.powerUpItem =
        [
            File("cooldown,num_of_meteor,damage,kill_percent", "40,6,80,15", "1,1,1,1"),
            File("id,duration,duration_stun,slow_percent,frozen_time,area_of_effect,damage_per_sec", "7,4.5,1,30,2,1,12"),
            File("area_of_effect,duration,damage_percent,attack_speed_percent", "2,10,25,30"),
            File("time_expire,stun_ratio,time_stun", "20,15,1"),
            File("range,damage,delay_time,number", "2,500,3,4"),
            File("unknown"),
        ];
        _loader.LoadData();
    }

    [TestCase(0, "6 80 15")]
    [TestCase(1, "12 30 4.5 1 2")]
    [TestCase(2, "25 30 10")]
    [TestCase(3, "", Description = "no upgrade changes what his text tells")]
    [TestCase(4, "500 4 3")]
    [TestCase(5, "")]
    public void The_place_of_its_table_gives_a_power_up_its_id_name_and_details(int place, string details)
    {
        var powerUp = PowerUps[place];

        Assert.That((powerUp.Id, powerUp.MyName, string.Join(' ', powerUp.GetDetails())), Is.EqualTo((place, $"shop/item_name{place}", details)));
    }

    [Test]
    public void Upgrades_show_in_the_details_and_are_gone_after_the_next_load()
    {
        var lamp = (SolItemData)PowerUps[2];
        lamp.DamagePercent += 0.1f;
        Assert.That(lamp.GetDetails()[0], Is.EqualTo("35"));

        _loader.LoadData();

        Assert.That(((SolItemData)PowerUps[2]).DamagePercent, Is.EqualTo(0.25f));
    }

    [Test]
    public void A_guardian_who_never_leaves_is_refused()
    {
        _loader.powerUpItem[3] = File("stun_ratio", "10");

        Assert.That(_loader.LoadData, Throws.TypeOf<ContentException>().With.Message.Contains("no column 'time_expire'"));
    }
}
