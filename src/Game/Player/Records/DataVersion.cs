using Newtonsoft.Json;

namespace Lampway;

/// <summary>Not used by the game. Can store a version for each data file on this device.</summary>
public class DataVersion() : IData(PlayerPrefsConstants.VERSION_UPDATE_DATA)
{
    [JsonProperty("v")] readonly Dictionary<int, Dictionary<string, int>> _versions = [];   // by the type of data, then by file

    [Kept] public int GetVersion(int type, string fileName) => _versions.GetValueOrDefault(type)?.GetValueOrDefault(fileName) ?? 0;

    [Kept] public void SetVersion(int type, string fileName, int version) => (_versions[type] = _versions.GetValueOrDefault(type) ?? [])[fileName] = version;
}
