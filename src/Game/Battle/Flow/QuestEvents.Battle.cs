namespace Lampway;

// The quest events of a battle.
public sealed partial class QuestEvents
{
    partial void HearBattles()
    {
        EventManager.StartGame += BeginBattle;
        EventManager.IsNextWaveCalledEarly += TellOfWave;
        EventManager.UnitKillAnEnemy += TellOfKill;
        EventManager.UseItem += (id, _) => Tell(QuestEvent.PowerUpUsed, id);
        EventManager.FinishGame += isVictory => Tell(QuestEvent.BattleEnds, isVictory ? 1 : 0);
        EventManager.CompleteMap += TellOfMap;
    }

    void BeginBattle()
    {
        _quests.ForEach(quest => quest.inBattle = 0);
        Tell(QuestEvent.BattleBegins);

        // These events lose their listeners with every battle.
        EventManager.NewTowerBuilt += tower => Tell(QuestEvent.TowerBuilt, ConfigStatics.GetTowerIdUnlock(tower.id, tower.GetTowerId()));
        EventManager.SellTower += _ => Tell(QuestEvent.TowerSold);
        EventManager.HeroSkill += _ => Tell(QuestEvent.HeroCasts);
        EventManager.KillAnHero += _ => Tell(QuestEvent.HeroFalls);
    }

    void TellOfWave(int secondsEarly)
    {
        if (GameData.Instance.CurrentWave > 1)
            Tell(QuestEvent.WaveComes, secondsEarly);
    }

    void TellOfKill(BaseEnemy enemy, BaseUnit? killer)
    {
        Tell(QuestEvent.EnemyFalls, enemy.id);
        if (FamilyOf(killer) is { } family)
            Tell(QuestEvent.TowerKills, (int)family);
    }

    /// <summary>Finds the tower family credited with a kill: for soldiers and skeletons, barracks. Null for heroes and most tower skills.</summary>
    static TowerType? FamilyOf(BaseUnit? killer) => killer switch
    {
        Archer => TowerType.Archer,
        GolemTower => TowerType.Golem,
        Mage => TowerType.Mage,
        Soldier => TowerType.Barrack,
        _ => null,
    };

    /// <summary>Reports the stars of a victory in the campaign.</summary>
    void TellOfMap(int _, int stars)
    {
        if (GameStatic.IsCampaignMode(StartGameData.selectedMode))
            Tell(QuestEvent.MapWon, stars);
    }
}
