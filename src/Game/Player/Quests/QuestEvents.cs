namespace Lampway;

/// <summary>The events that quests count. If an event carries a number, its comment says which.</summary>
public enum QuestEvent
{
    QuestBegins,        // sent only to the quest itself, when a step of it begins or is read from the profile
    ProfileGrows,       // when the world map opens, and when the result of a campaign battle has been stored
    BattleBegins,
    WaveComes,          // when any wave but the first starts, with how many seconds early the player called it; 0 if it came by itself
    EnemyFalls,         // with the enemy's id
    TowerKills,         // with the family of the tower that killed the enemy; soldiers count for the barracks
    TowerBuilt,         // when a tower was built or upgraded, with its key from ConfigStatics.GetTowerIdUnlock
    TowerSold,
    HeroCasts,
    HeroFalls,
    PowerUpUsed,        // with the power-up's id
    BattleEnds,         // with 1 if the battle was won, otherwise 0
    MapWon,             // only in the campaign, with the stars won, which are 4 to 6 on nightmare and 7 to 9 on hell
    TournamentEnds,
    LeagueShown,        // when the tournament's screen has loaded, with the player's league: 0 is the lowest
    PowerUpBought,
    HeroJoins,
    HeroLearns,
    GemsSpent,          // with how many gems
    CrystalsSpent,      // with how many crystals
    CrystalsEarned,     // for sold runes, with how many crystals
    RunesSummoned,      // with how many runes
    GoldenRuneOpened,
    RuneEnhanced,       // with the rune's level after the attempt, which may have failed
    RuneFused,          // with the new rune's star, from 0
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

    /// <summary>False for events that may also come from looking at a screen, from waiting, or before the player has done anything.</summary>
    static bool IsDeed(QuestEvent what) => what is not (QuestEvent.ProfileGrows or QuestEvent.BattleBegins or QuestEvent.LeagueShown or QuestEvent.MineRaised);

    /// <summary>
    /// Sends an event to all quests that count it, from the last to the first, because a finished one may leave. If one fails, the others go on.
    /// </summary>
    void Tell(QuestEvent what, int number = 0)
    {
        var hasCounted = false;
        for (var i = _quests.Count - 1; i >= 0; i--)
        {
            var quest = _quests[i];
            if (!quest.Hears(what))
                continue;

            var before = quest.currentCount;
            World.Current.Guard(quest, static it => it.Quest.Hear(it.What, it.Number), (Quest: quest, What: what, Number: number));
            hasCounted |= quest.currentCount != before && !quest.IsQuestAchievement;
        }
        if (IsDeed(what))
            BaseUser.Instance.QuestData.NoteDeed(hasCounted);
    }
}
