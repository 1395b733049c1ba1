namespace Lampway;

/// <summary>Notes the highest wave of all the player's tournament battles, as soon as it begins. It advances the tournament's pass.</summary>
public class BattlePassService : Singleton<BattlePassService>
{
    static BattlePassEventData Record => BaseUser.Instance.OfflineEventData.BattlePassEventData;

    public void Init()
    {
        EventManager.StartGame -= FollowWaves;
        EventManager.StartGame += FollowWaves;
    }

    /// <summary>Starts the tournament's pass if it hasn't begun yet. Later seasons don't reset it.</summary>
    /// <param name="season">Only for the log.</param>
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
