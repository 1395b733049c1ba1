using Newtonsoft.Json;

namespace Lampway;

/// <summary>Gains of tournament energy that the server may not know about yet. Also holds a buff for heroes, which only testers can see.</summary>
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

    /// <summary>By the ids of heroes: 1 or more for those who have the tournament's buff.</summary>
    [JsonProperty] public Dictionary<int, int> HeroesBuff => _heroesBuff;

    /// <summary>The levels of buffs for heroes in the tournament, by <see cref="StatType"/>.</summary>
    [JsonProperty] public Dictionary<int, int> StatsBuff => _statsBuff;

    /// <summary>The stat that the tournament's buff raises, and its level. Without a buff, the level is 0.</summary>
    public (StatType Stat, int Level) StatBuff => _statsBuff.Where(buff => buff.Value >= 1).Select(buff => ((StatType)buff.Key, buff.Value)).FirstOrDefault();

    public void AddEnergy(int quantity)
    {
        newEnergy[Backend.Get<IRealtimeDatabase>().NewKey()] = quantity;
        AddStackSaveData();
    }

    public int GetStatBuffLevel() => StatBuff.Level;

    /// <summary>True if the player can pay for the buff's next level.</summary>
    public bool CanUpgradeLevelBuff() =>
        User.MoneyData.CheckCanBuyItem(TournamentStatLocalDataService.Instance.GetUpgradeStatCost(GetStatBuffLevel() + 1));
}
