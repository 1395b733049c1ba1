namespace Lampway.Tests;

/// <summary>Base of tests that bring their own rows, texts and pictures.</summary>
public abstract class DesignTest : GameTest
{
    protected static BaseData Data => BaseData.Instance;

    protected static TextFile File(params string[] lines) => new("design/test.csv", string.Join('\n', lines));

    protected static Table Rows(params string[] lines) => CSVReader.Read(File(lines));

    /// <summary>Starts a new world that has pictures with these names.</summary>
    protected void UsePictures(params string[] names)
    {
        var lines = names.Select(name => $"\n{name} 0 0 2 2 2 1 1");
        UseFiles(("built/pictures/test.page", "test.png 2 2" + string.Concat(lines)));
    }

    /// <param name="offers">Each with the id of an outfit and its item type.</param>
    protected static void UseSkinOffers(params string[] offers) =>
        Data.SetLocalData(
            CSVReader.ReadAndParseData(File(["skin_rarity,id,type", .. offers.Select(offer => $"0,{offer}")]), row => new UnlockHeroSkinItemData(row)),
            LocalDataType.UNLOCK_HERO_SKIN);

    /// <summary>From now on, the game shows the key of each text instead of the text.</summary>
    protected void SpeakInKeys()
    {
        World.Translate = key => key;
        LocalizeUtils.ClearCachedLocalize();
    }
}
