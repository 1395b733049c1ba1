using Newtonsoft.Json;

namespace Lampway;

/// <summary>The buffs that the player's heroes have in the tournament, and energy that its server doesn't know about yet.</summary>
public class TournamentUserData() : IData(PlayerPrefsConstants.TOURNAMENT_USER_DATA)
{
    [JsonProperty("02")] public long timeResetHeroBuff;
    [JsonProperty("03")] public long timeCanShowAskRollHero;
    [JsonProperty("04")] public long timeCanShowAskRollStat;
    [JsonProperty("05")] public int receiveGift;

    /// <summary>Energy that the server doesn't know about yet. Each gain has a unique name, so that the server counts it only once.</summary>
    [JsonProperty("06")] public Dictionary<string, int> newEnergy = [];

    [JsonProperty("00")] readonly Dictionary<int, int> _heroesBuff = [];
    [JsonProperty("01")] readonly Dictionary<int, int> _statsBuff = [];

    [JsonProperty] public Dictionary<int, int> HeroesBuff => _heroesBuff;

    /// <summary>The level of each buff, by <see cref="StatType"/>. The player has only one at a time.</summary>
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
