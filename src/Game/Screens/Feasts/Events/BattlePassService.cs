namespace Lampway;

/// <summary>Follows the tournament's battles: each wave that begins brings the player further up its pass, however the battle ends.</summary>
public class BattlePassService : Singleton<BattlePassService>
{
    static BattlePassEventData Record => BaseUser.Instance.OfflineEventData.BattlePassEventData;

    public void Init()
    {
        EventManager.StartGame -= FollowWaves;
        EventManager.StartGame += FollowWaves;
    }

    /// <summary>The pass begins with the first season that the player takes part in. What he has reached stays his.</summary>
    public void CheckResetData(int season)
    {
        if (Record is { IsInitied: false, wave: 0 })
            Record.ResetData(season);
    }

    /// <summary>The waves lose their listeners with every battle.</summary>
    void FollowWaves()
    {
        if (StartGameData.selectedMode == GameMode.TOURNAMENT)
            EventManager.NewWaveStarted += NoteWave;
    }

    void NoteWave(int wave)
    {
        if (wave <= Record.wave)
            return;

        Record.wave = wave;
        Record.AddStackSaveData();
    }
}
