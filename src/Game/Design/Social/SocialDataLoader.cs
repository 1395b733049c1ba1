/*
 * Collects the names by code in the order of the file and hands them over only after the last row,
 * so a repeated code throws before BaseData gets any.
 */
namespace Lampway;

/// <summary>Reads the countries that a player can stand for.</summary>
public sealed class SocialDataLoader : DataLoader
{
    public TextFile country = null!;

    public override void LoadData()
    {
        OrderedDictionary<string, string> names = [];
        foreach (var row in CSVReader.Read(country))
        {
            var code = row.Text("code");
            if (!names.TryAdd(code, row.Text("name")))
                throw row.Mistake("code", $"'{code}' stands here twice");
        }
        BaseData.Instance.SetCountries(names);
    }
}
