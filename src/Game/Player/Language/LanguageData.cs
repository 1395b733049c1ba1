namespace Lampway;

/// <summary>A language that the player can choose.</summary>
public class LanguageData(Row row) : BaseItemData(row)
{
    public readonly string code = row.Text("code");
    public readonly string language = row.Text("language");   // its name in the language itself
}
