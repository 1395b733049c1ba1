namespace Lampway;

/// <summary>
/// Music follows the battle: calm while the field is empty, fuller with the fight, another tune for a boss and for the last flames,
/// and at the end a call that the result's fanfare answers.
/// </summary>
public class BattleMusic : Component
{
    /// <summary>Shares of the full music that the first enemy on the map brings, and each further one.</summary>
    const float First = .4f, Further = .05f;

    public SoundClip? lastFlames, victoryCall, defeatCall;

    SoundClip? _boss;
    bool _isForLastFlames, _isBrokenOff;
    double _answerAt;
    Routine _rest;

    /// <summary>Real seconds until the result's fanfare may answer the call: after a fast battle the result is there sooner.</summary>
    public float SecondsToAnswer => (float)Math.Max(_answerAt - World.Clock.RealNow, 0);

    static GameData Battle => GameData.Instance;

    public override void Created() => GameData.OnHealthChange += HandleOnHealthChange;

    /// <summary>Only now have the listeners of a battle that is played again left.</summary>
    public override void Started() => EventManager.FinishGame += HandleOnFinishGame;

    public override void Step()
    {
        var enemies = Battle.CurrentWave > 0 ? GameController.Instance.waveController.EnemiesLeft : 0;   // a dragon may be there before any wave
        World.Sound.Fullness = _boss != null ? 1 : enemies > 0 ? Math.Min(First + Further * (enemies - 1), 1) : 0;
    }

    public override void Destroyed()
    {
        GameData.OnHealthChange -= HandleOnHealthChange;
        EventManager.FinishGame -= HandleOnFinishGame;
        World.Sound.Fullness = 0;
    }

    /// <summary>The map is a boss's, or with none its own again.</summary>
    public void TurnTo(SoundClip? boss)
    {
        _boss = boss;
        Play();
    }

    /// <summary>In the middle of a bar, and goes on after so many real seconds.</summary>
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

    /// <summary>After the end of a battle there is none.</summary>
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

    /// <summary>In an endless battle more points than ever are a victory, too.</summary>
    void HandleOnFinishGame(bool isVictory)
    {
        _answerAt = World.Clock.RealNow + MapController.Instance.CalculateTimeDelayEndGame(isVictory);
        SoundManager.Instance.PlaySound(isVictory || GameController.Instance.tournamentModeController is { IsNewBest: true }
            ? MapController.Instance.victoryCall ?? victoryCall
            : defeatCall);
    }
}
