namespace Lampway.Tests;

public class CatalogueTests : DesignTest
{
    const string Columns = "item_id,id,quantity,type,price,product_id";

    static IReadOnlyDictionary<string, ShopItemData> Products => IAPManager.Instance.Products;
    static ShopDataLoader Shop => DataStorage.Instance.GetDataLoader<ShopDataLoader>()!;

    [Test]
    public void Of_two_offers_with_one_product_the_later_is_granted()
    {
        StartServices();
        Shop.gemShop = File(Columns, "0,0,100,Ruby,1.99,twice", "1,1,5,Ruby,0,");
        Shop.towerBundle = File(Columns, "0,0,1,UnlockTowerPurple,2.99,twice");

        DataStorage.Instance.LoadData();

        ExpectReport("[IAP] productId exists: twice");
        Assert.That(IAPManager.Instance.GetPriceById("twice", 0), Is.EqualTo("$2.99"));
        Assert.That(Products.Keys, Has.None.Empty);
    }

    [TestCase(GameRemoteConfig.MileageShop, LocalDataType.ShopMileage)]
    [TestCase(GameRemoteConfig.HeroBundleShop, LocalDataType.ShopHero)]
    [TestCase(GameRemoteConfig.SaleBundleShop, LocalDataType.ShopSaleBundle)]
    public void A_remote_setting_swaps_one_table_and_its_products_for_the_rest_of_the_run(string setting, LocalDataType table)
    {
        Backend.Get<LocalRemoteSettings>().Values[setting] = "true";
        StartServices();
        Shop.abMileageShop = Shop.abSaleBundleHero = Shop.abSaleBundle = File(Columns, "0,0,100,Ruby,1.99,variant");

        Player.Step(1);
        Assert.That(Products["variant"], Is.SameAs(Data.GetLocalData<ShopItemData>(table, 0)));

        DataStorage.Instance.LoadData();
        Assert.That(Products["variant"], Is.SameAs(Data.GetLocalData<ShopItemData>(table, 0)), "The setting should still count when the tables are read again, as after a change of language");
    }
}
