namespace Lampway;

/// <summary>The player's public record: what others may know of him.</summary>
public class UserTournamentModel
{
    public string userName = "", country = "", language = "";

    /// <summary>His league, which the server decides; -1 for none.</summary>
    public int rank = -1;

    /// <summary>He is barred from the tournament.</summary>
    public bool block;

    public void SetData(DataSnapshot data)
    {
        (userName, country, language) = (data.Text("username") ?? "", data.Text("country") ?? "", data.Text("language") ?? "");
        rank = int.TryParse(data.Text("rank"), out var league) ? league : -1;
        block = bool.TryParse(data.Text("block"), out var isBlocked) && isBlocked;
    }

    public void ClearData() => (userName, country, language, rank, block) = ("", "", "", -1, false);

    /// <summary>What the game tells the server. League and ban are the server's own.</summary>
    public Dictionary<string, string?> DataFirebase(string path) => new()
    {
        [$"{path}/username"] = userName,
        [$"{path}/country"] = country,
        [$"{path}/language"] = language,
        [$"{path}/gem"] = $"{BaseUser.Instance.MoneyData.Ruby:F0}",
        [$"{path}/crystal"] = $"{BaseUser.Instance.MoneyData.Topaz:F0}",
        [$"{path}/energy"] = $"{BaseUser.Instance.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN)}",
        [$"{path}/time-login"] = FirebaseFunc.Instance.TimeServerString,
    };
}
