/*
 * Holds the currency balances and star counts: InitData gives a new player's amounts, InsertData
 * takes over saved ones, and RefreshData derives the stars and drops fractions.
 */
using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's wallet.</summary>
public class Money() : IData(PlayerPrefsConstants.MONEY)
{
    [JsonProperty("g")] public float ruby;    // gems
    [JsonProperty("0")] public float topaz;   // crystals
    [JsonProperty("1")] public float runeKey;
    [JsonProperty("2")] public bool isInitRuneKey;

    // Stars that no upgrade ties up. They follow from the maps and are not saved.
    public int star_remain, nightmare_star_remain, hell_star_remain;

    public override void InitData()
    {
        var build = LockScene.Instance;
        (ruby, topaz, runeKey, isInitRuneKey) = (build.InitialGem, build.InitialCrystal, build.InitialRuneKey, false);
    }

    public override void InsertData(IChildrenData? data)
    {
        if (data is not Money saved)
            return;

        ruby = saved.ruby > 0 ? saved.ruby : 0;
        topaz = saved.topaz > 0 ? saved.topaz : 0;
        // A save without the flag gets the initial rune keys. The flag set below makes later loads
        // keep the saved number, even 0.
        runeKey = saved.isInitRuneKey ? saved.runeKey : LockScene.Instance.InitialRuneKey;
        isInitRuneKey = true;
    }

    public override void RefreshData()
    {
        // InfoData must already hold the player's maps, since the stars are counted from them. The
        // casts cut toward zero: 12.9 gems become 12.
        var info = BaseUser.Instance.InfoData;
        (star_remain, nightmare_star_remain, hell_star_remain) = (info.GetNormalStar(), info.GetNightmareStar(), info.GetChallengeStar());
        (ruby, topaz, runeKey) = ((int)ruby, (int)topaz, (int)runeKey);
    }
}
