namespace Lampway;

/// <summary>Reads the list of languages.</summary>
public sealed class LanguageDataLoader : DataLoader
{
    public TextFile languageTextAsset = null!;

    public override void LoadData() => Register(LocalDataType.Language, languageTextAsset, row => new LanguageData(row));
}
