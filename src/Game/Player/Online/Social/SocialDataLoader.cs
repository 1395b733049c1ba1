namespace Lampway;

/// <summary>Reads the rewards for actions on the social network, and the countries from which players can choose.</summary>
public sealed class SocialDataLoader : DataLoader
{
    public TextFile facebook = null!, country = null!;

    public override void LoadData()
    {
        Register(LocalDataType.Facebook, facebook, row => new FBItemData(row));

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
