namespace Lampway;

/// <summary>What quests count.</summary>
public enum QuestEvent { BattleBegins, WaveComes, TowerSold, HeroFalls, BattleEnds, MapWon, HeroJoins, RuneEnhanced, MineRaised }

/// <summary>The one place where quests listen: whichever bus tells of an event, each quest hears it in the same way.</summary>
public sealed class QuestEvents
{
    readonly List<BaseQuest> _quests = [];

    public QuestEvents()
    {
        EventManager.StartGame += BeginBattle;
        EventManager.IsNextWaveCalledEarly += seconds => Tell(QuestEvent.WaveComes, seconds);
        EventManager.FinishGame += _ => Tell(QuestEvent.BattleEnds);
        EventManager.CompleteMap += (_, _) => Tell(QuestEvent.MapWon);
        Hear(EventID.HeroUnlock, QuestEvent.HeroJoins);
        Hear(EventID.RuneEnhance, QuestEvent.RuneEnhanced);
        Hear(EventID.UpgradeCrystalMine, QuestEvent.MineRaised);
    }

    public void Add(BaseQuest quest) => _quests.Add(quest);

    public void Remove(BaseQuest quest) => _quests.Remove(quest);

    void Hear(EventID id, QuestEvent what) => EventDispatcher.Instance.RegisterListener(id, (_, _) => Tell(what));

    void BeginBattle()
    {
        Tell(QuestEvent.BattleBegins);

        // These lose their listeners with every battle.
        EventManager.SellTower += _ => Tell(QuestEvent.TowerSold);
        EventManager.KillAnHero += _ => Tell(QuestEvent.HeroFalls);
    }

    /// <summary>From the last to the first, since a quest that is done leaves. One that fails disturbs neither the others nor the game.</summary>
    void Tell(QuestEvent what, int number = 0)
    {
        for (var i = _quests.Count - 1; i >= 0; i--)
            World.Current.Guard(_quests[i], static it => it.Quest.Hear(it.What, it.Number), (Quest: _quests[i], What: what, Number: number));
    }
}
