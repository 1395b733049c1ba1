namespace Lampway.Tests;

public class OwnedUpgradeTests : ProfileTest
{
    static BaseData Data => BaseData.Instance;
    static JupiterItemData Jar => Data.GetLocalData<JupiterItemData>(LocalDataType.Item, 0)!;

    [Test]
    public void Trees_are_loaded_by_position_and_those_that_a_save_lacks_begin_at_0()
    {
        Load(("info", "{'up':[{'i':0,'l':0},{'i':1,'l':2,'11':[3,1]}],'po':[{'i':0,'l':1,'11':[4]}],'01':null}"));
        var info = User.InfoData;
        info.GetTowerUpgradePurple(UpgradeType.Hero).SetItemLevel(2, 5);
        info.SaveData();
        User.LoadData();

        Assert.That(Stored("info"), Does.Contain("\"01\":[{"));
        Assert.That(Enum.GetValues<UpgradeType>().Append((UpgradeType)5).Select(info.GetTowerUpgradeLevel), Is.EqualTo([0, 2, 0, 0, 0, 0]));
        Assert.That(Enumerable.Range(0, 4).Select(info.GetTowerUpgrade(UpgradeType.Barrack).GetItemLevel), Is.EqualTo([3, 1, 0, 0]));
        Assert.That(info.PowerUpUpgrades[0].GetItemLevel(0), Is.EqualTo(4));
        Assert.That(info.GetTowerUpgradePurple(UpgradeType.Hero).itemLevels, Is.EqualTo([0, 0, 5]));
    }

    [Test]
    public void The_power_ups_are_as_strong_as_their_trees_however_often_these_are_applied()
    {
        var jar = Jar;
        var gain = Data.GetPowerUpUpgradeData(PowerType.Jupiter, 0) as JupiterUpgradeData;
        User.InfoData.PowerUpUpgrades[0].Level = 1;
        User.InfoData.PowerUpUpgrades[0].SetItemLevel(0, 2);
        User.InfoData.SaveData();

        Restart();
        StartServices();
        Assert.That(Jar.Damage, Is.EqualTo(jar.Damage + gain!.damages.At(2)));

        RootScene.Instance.Init();
        Assert.That(Jar.Damage, Is.EqualTo(jar.Damage + gain.damages.At(2)), "after the tables were read again, as for another language");

        User.InfoData.PowerUpUpgrades[0].SetItemLevel(0, 0);
        EventManager.RestoreData();
        Assert.That(Jar.Damage, Is.EqualTo(jar.Damage), "After the profile was replaced, the old upgrade should be gone");
    }

    [TestCase(LocalDataType.Archer, UpgradeType.Archer, typeof(UpgradeArcherTowerData), typeof(UpgradeArcherPurpleData))]
    [TestCase(LocalDataType.Barrack, UpgradeType.Barrack, typeof(UpgradeBarrackTowerData), typeof(UpgradeBarrackPurpleData))]
    [TestCase(LocalDataType.Mage, UpgradeType.Mage, typeof(UpgradeMageTowerData), typeof(UpgradeMagePurpleData))]
    [TestCase(LocalDataType.Golem, UpgradeType.Golem, typeof(UpgradeGolemTowerData), typeof(UpgradeGolemPurpleData))]
    [TestCase(LocalDataType.Hero, UpgradeType.Hero, typeof(UpgradeHeroData), typeof(UpgradeHeroPurpleData))]
    public void Every_unit_holds_the_two_trees_of_its_family(LocalDataType table, UpgradeType family, Type star, Type purple)
    {
        DataStorage.Instance.LoadData();
        var units = Data.GetAllLocalData<BaseUnitData>(table)!;
        var perks = units.Select(IUpgradeStarPurpleData (unit) => unit is BaseHeroData hero ? hero.UpgradeHeroPurpleData : ((BaseTowerData)unit).UpgradePurpleData);

        Assert.That(units.Select(unit => unit.UpgradeUnitData), Is.Not.Empty.And.All.SameAs(Data.GetTowerUpgradeData(family)).And.All.TypeOf(star));
        Assert.That(perks, Is.All.SameAs(Data.GetTowerUpgradePurpleData(family)).And.All.TypeOf(purple));
    }
}
