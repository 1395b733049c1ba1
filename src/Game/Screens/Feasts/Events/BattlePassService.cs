namespace Lampway;

/// <summary>Counts the waves that the player reaches in the tournament, because they advance the tournament's pass, even in a lost battle.</summary>
public class BattlePassService : Singleton<BattlePassService>
{
    static BattlePassEventData Record => BaseUser.Instance.OfflineEventData.BattlePassEventData;

    public void Init()
    {
        EventManager.StartGame -= FollowWaves;
        EventManager.StartGame += FollowWaves;
    }

    /// <summary>Starts the pass with the first season that the player takes part in. Later seasons don't reset it.</summary>
    public void CheckResetData(int season)
    {
        if (Record is { IsInitied: false, wave: 0 })
            Record.ResetData(season);
    }

    /// <summary>Called when a battle starts, because the wave events lose their listeners after each battle.</summary>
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
