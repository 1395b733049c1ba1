namespace Lampway;

/// <summary>What quests count. Beside each stands the number that it carries, if it has one.</summary>
public enum QuestEvent
{
    QuestBegins,        // at each start of the game, when its list begins anew, and with each step
    ProfileGrows,       // the player comes home, or the result of a campaign's battle has been kept
    BattleBegins,
    WaveComes,          // seconds early; not the first, which waits for the player
    EnemyFalls,         // the enemy's id
    TowerKills,         // the family of who struck the blow
    TowerBuilt,         // by ConfigStatics.GetTowerIdUnlock
    TowerSold,
    HeroCasts,
    HeroFalls,
    PowerUpUsed,        // its id
    BattleEnds,         // 1 if it was won
    MapWon,             // in the campaign: the stars, three more for each harder difficulty
    TournamentEnds,
    LeagueShown,        // the player's league
    PowerUpBought,
    HeroJoins,
    HeroLearns,
    GemsSpent,          // how many
    CrystalsSpent,
    CrystalsEarned,     // by selling runes
    RunesSummoned,      // how many
    GoldenRuneOpened,
    RuneEnhanced,       // to this level
    RuneFused,          // of this star
    RuneWorn,
    SilverStarUsed,
    GoldStarUsed,
    PurpleStarUsed,
    MineRaised,
    DailyClaimed,
    WeeklyClaimed,
    NewYearDailyClaimed,
}

/// <summary>The one place where quests listen: whichever bus tells of an event, each quest hears it in the same way.</summary>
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

    /// <summary>From the last to the first, since a quest that is done may leave. One that fails disturbs neither the others nor the game.</summary>
    void Tell(QuestEvent what, int number = 0)
    {
        for (var i = _quests.Count - 1; i >= 0; i--)
        {
            if (_quests[i].Hears(what))
                World.Current.Guard(_quests[i], static it => it.Quest.Hear(it.What, it.Number), (Quest: _quests[i], What: what, Number: number));
        }
    }
}
