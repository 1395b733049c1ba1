namespace Lampway;

/// <summary>
/// Makes the music follow the battle: calm without enemies, fuller during a fight, with other tunes for bosses and the last flames (lives).
/// A short tune marks the end of the battle, and the fanfare of the result completes it.
/// </summary>
public class BattleMusic : Component
{
    /// <summary>How loud the music's extra instruments are without a boss (a share): `First` with one enemy, plus `Further` for each more.</summary>
    const float First = .4f, Further = .05f;

    public SoundClip? lastFlames, victoryCall, defeatCall;

    SoundClip? _boss;
    bool _isForLastFlames, _isBrokenOff;
    double _answerAt;
    Routine _rest;

    /// <summary>The real seconds that are left until the result's fanfare may start. The short tune at the battle's end comes first.</summary>
    public float SecondsToAnswer => (float)Math.Max(_answerAt - World.Clock.RealNow, 0);

    static GameData Battle => GameData.Instance;

    public override void Created() => GameData.OnHealthChange += HandleOnHealthChange;

    public override void Started() => EventManager.FinishGame += HandleOnFinishGame;

    public override void Step()
    {
        var enemies = Battle.CurrentWave > 0 ? GameController.Instance.waveController.EnemiesLeft : 0;   // a dragon may be there before the first wave
        World.Sound.Fullness = _boss != null ? 1 : enemies > 0 ? Math.Min(First + Further * (enemies - 1), 1) : 0;
    }

    public override void Destroyed()
    {
        GameData.OnHealthChange -= HandleOnHealthChange;
        EventManager.FinishGame -= HandleOnFinishGame;
        World.Sound.Fullness = 0;
    }

    /// <summary>Replaces the usual music by the tune of a boss or a cutscene. If null, the usual music returns.</summary>
    public void TurnTo(SoundClip? boss)
    {
        _boss = boss;
        Play();
    }

    /// <summary>Stops the music at once. It starts again after that many real seconds, unless the battle has ended by then.</summary>
    public void BreakOff(float seconds)
    {
        _isBrokenOff = true;
        SoundManager.Instance.BreakOffMusic();
        _rest.Stop();
        _rest = Run(Rest(seconds));
    }

    IEnumerable<Wait> Rest(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        _isBrokenOff = false;
        Play();
    }

    /// <summary>Plays the tune that fits the state of the battle. Does nothing after the battle, or while the music is broken off.</summary>
    void Play()
    {
        if (!_isBrokenOff && !GameController.isEndGame)
            SoundManager.Instance.PlayMusicMap(_boss ?? (_isForLastFlames ? lastFlames : MapController.Instance.musicSound));
    }

    void HandleOnHealthChange()
    {
        var isForLastFlames = Battle.CurrentHealth <= GateLamp.FewFlames && Battle.CurrentHealth < Battle.TotalHealth;
        if (isForLastFlames == _isForLastFlames || Battle.CurrentHealth <= 0)
            return;

        _isForLastFlames = isForLastFlames;
        Play();
    }

    /// <summary>Plays the short tune for a victory or a defeat. In the tournament, a new best score counts as a victory.</summary>
    void HandleOnFinishGame(bool isVictory)
    {
        _answerAt = World.Clock.RealNow + MapController.Instance.CalculateTimeDelayEndGame(isVictory);
        SoundManager.Instance.PlaySound(isVictory || GameController.Instance.tournamentModeController is { IsNewBest: true }
            ? MapController.Instance.victoryCall ?? victoryCall
            : defeatCall);
    }
}
