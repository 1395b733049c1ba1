namespace Lampway;

/// <summary>The events that quests count. The comments say which number an event carries, if any.</summary>
public enum QuestEvent
{
    QuestBegins,        // when the game starts, when the quest's list is renewed, and with each step of the quest
    ProfileGrows,       // when the player returns to the map, and when the result of a campaign battle has been stored
    BattleBegins,
    WaveComes,          // how many seconds early the wave was called; not sent for the first wave, which waits for the player
    EnemyFalls,         // the enemy's id
    TowerKills,         // the type of the tower that killed the enemy
    TowerBuilt,         // the tower's key from ConfigStatics.GetTowerIdUnlock
    TowerSold,
    HeroCasts,
    HeroFalls,
    PowerUpUsed,        // the power-up's id
    BattleEnds,         // 1 if the battle was won
    MapWon,             // only in the campaign: the map's stars, which are counted on through its difficulties
    TournamentEnds,
    LeagueShown,        // the player's league
    PowerUpBought,
    HeroJoins,
    HeroLearns,
    GemsSpent,          // how many gems
    CrystalsSpent,
    CrystalsEarned,     // how many, for sold runes
    RunesSummoned,      // how many runes
    GoldenRuneOpened,
    RuneEnhanced,       // the rune's new level
    RuneFused,          // the new rune's star
    RuneWorn,
    SilverStarUsed,
    GoldStarUsed,
    PurpleStarUsed,
    MineRaised,
    DailyClaimed,
    WeeklyClaimed,
    NewYearDailyClaimed,
}

/// <summary>Passes the game's events on to quests. Wherever an event comes from, all quests get it in the same way.</summary>
public sealed partial class QuestEvents
{
    readonly List<BaseQuest> _quests = [];

    public QuestEvents()
    {
        HearBattles();
        EventManager.BuyItem += (_, _) => Tell(QuestEvent.PowerUpBought);
        EventManager.OnSpentGem += gems => Tell(QuestEvent.GemsSpent, gems);
        EventManager.OnSpentCrystal += crystals => Tell(QuestEvent.CrystalsSpent, crystals);
        EventManager.OnRuneEquip += (_, _, _) => Tell(QuestEvent.RuneWorn);

        Hear(EventID.OnworldmapActive, QuestEvent.ProfileGrows);
        Hear(EventID.FinishCampaign, QuestEvent.ProfileGrows);
        Hear(EventID.HeroUnlock, QuestEvent.HeroJoins);
        Hear(EventID.HeroLevelUp, QuestEvent.HeroLearns);
        Hear(EventID.SummonRune, QuestEvent.RunesSummoned, runes => ((IReadOnlyCollection<RuneItem>)runes!).Count);
        Hear(EventID.OpenGoldenRune, QuestEvent.GoldenRuneOpened);
        Hear(EventID.RuneEnhance, QuestEvent.RuneEnhanced, rune => ((RuneItem)rune!).Level);
        Hear(EventID.ComposeRune, QuestEvent.RuneFused, rune => ((RuneItem)rune!).Star);
        Hear(EventID.CrystalSellRune, QuestEvent.CrystalsEarned, crystals => (int)crystals!);
        Hear(EventID.UpgradeStarSilver, QuestEvent.SilverStarUsed);
        Hear(EventID.UpgradeStarGold, QuestEvent.GoldStarUsed);
        Hear(EventID.UpgradeStarPurple, QuestEvent.PurpleStarUsed);
        Hear(EventID.UpgradeCrystalMine, QuestEvent.MineRaised);
        Hear(EventID.TournamentResult, QuestEvent.TournamentEnds);
        Hear(EventID.LoadCompleteTournament, QuestEvent.LeagueShown, league => (int)league!);
        Hear(EventID.OnReceiveDailyQuest, QuestEvent.DailyClaimed);
        Hear(EventID.OnReceiveWeeklyQuest, QuestEvent.WeeklyClaimed);
        Hear(EventID.OnReceiveNewYearDailyQuest, QuestEvent.NewYearDailyClaimed);
    }

    public void Add(BaseQuest quest) => _quests.Add(quest);

    public void Remove(BaseQuest quest) => _quests.Remove(quest);

    void Hear(EventID id, QuestEvent what, Func<object?, int>? numberOf = null) =>
        EventDispatcher.Instance.RegisterListener(id, (_, payload) => Tell(what, numberOf?.Invoke(payload) ?? 0));

    partial void HearBattles();

    /// <summary>
    /// Sends an event to all quests that count it, from the last to the first, because a finished one may leave. If one fails, the others go on.
    /// </summary>
    void Tell(QuestEvent what, int number = 0)
    {
        for (var i = _quests.Count - 1; i >= 0; i--)
        {
            if (_quests[i].Hears(what))
                World.Current.Guard(_quests[i], static it => it.Quest.Hear(it.What, it.Number), (Quest: _quests[i], What: what, Number: number));
        }
    }
}
