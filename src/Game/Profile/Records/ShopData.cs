using Newtonsoft.Json;

namespace Lampway;

/// <summary>What the player bought in the store, and when it next gives something for free.</summary>
public class ShopData() : IData(PlayerPrefsConstants.SHOP_DATA)
{
    [JsonProperty("3")] public long timeFreeOpenRune;   // server seconds at which the free rune chest opens
    [JsonProperty("07")] public int NumberBuyIAP;
    [JsonProperty("21")] public float RevenueBuyIAP;

    public override void InsertData(IChildrenData? data)
    {
        if (data is ShopData saved)
            (timeFreeOpenRune, NumberBuyIAP, RevenueBuyIAP) = (saved.timeFreeOpenRune, saved.NumberBuyIAP, saved.RevenueBuyIAP);
    }
}
