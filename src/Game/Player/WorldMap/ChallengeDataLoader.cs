namespace Lampway;

/// <summary>Reads the special rules of maps. The rules of one map may be anywhere in the table.</summary>
public sealed class ChallengeDataLoader : DataLoader
{
    public TextFile challengeTextAsset = null!;

    public override void LoadData()
    {
        OrderedDictionary<int, ChallengeData> maps = [];
        foreach (var row in CSVReader.Read(challengeTextAsset))
        {
            var rules = new ChallengeData(row);
            if (!maps.TryAdd(rules.MapId, rules))
                maps[rules.MapId].AddData(row);
        }
        Register(LocalDataType.ChallengeMode, [.. maps.Values]);
    }
}
