using Newtonsoft.Json;

namespace Lampway;

/// <summary>Gains of tournament energy that the server may not know about yet. Also holds buffs for heroes, which the game doesn't use.</summary>
public class TournamentUserData() : IData(PlayerPrefsConstants.TOURNAMENT_USER_DATA)
{
    [JsonProperty("02")] public long timeResetHeroBuff;
    [JsonProperty("03")] public long timeCanShowAskRollHero;
    [JsonProperty("04")] public long timeCanShowAskRollStat;
    [JsonProperty("05")] public int receiveGift;

    /// <summary>Tournament energy that the server may not know about yet, by a unique name for each gain, so that none is counted twice.</summary>
    [JsonProperty("06")] public Dictionary<string, int> newEnergy = [];

    [JsonProperty("00")] readonly Dictionary<int, int> _heroesBuff = [];
    [JsonProperty("01")] readonly Dictionary<int, int> _statsBuff = [];

    [JsonProperty] public Dictionary<int, int> HeroesBuff => _heroesBuff;

    /// <summary>Not used by the game. The levels of buffs for heroes in the tournament, by <see cref="StatType"/>.</summary>
    [JsonProperty] public Dictionary<int, int> StatsBuff => _statsBuff;

    public void AddEnergy(int quantity)
    {
        newEnergy[Backend.Get<IRealtimeDatabase>().NewKey()] = quantity;
        AddStackSaveData();
    }

    [Kept] public int GetStatBuffLevel() => _statsBuff.Values.FirstOrDefault(level => level >= 1);

    [Kept]
    public bool CanUpgradeLevelBuff() =>
        User.MoneyData.CheckCanBuyItem(TournamentStatLocalDataService.Instance.GetUpgradeStatCost(GetStatBuffLevel() + 1));
}
