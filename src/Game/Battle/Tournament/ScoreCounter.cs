namespace Lampway;

/// <summary>Shows the score so far in a tournament battle. The number counts up to the score, and the medal beside it swells for a moment.</summary>
public class ScoreCounter : Component
{
    const float BumpShare = .25f, BumpSeconds = .3f;

    /// <summary>How many points a second the shown number gains: `Haste` times those that it lacks, but at least `LeastPerSecond`.</summary>
    const float Haste = 8, LeastPerSecond = 60;

    /// <summary>How many seconds the points for calling a wave early stay visible.</summary>
    const float GainSeconds = 1.6f;

    public Text amount = null!, gain = null!;
    public Node icon = null!;

    int _score, _secondsEarly;
    float _shown;
    double _gainUntil;

    public override void Started() => Node.Active = StartGameData.selectedMode == GameMode.TOURNAMENT;

    public override void Step()
    {
        if (GameController.IsNull || GameController.Instance.tournamentModeController is not { ShownScore: var score, SecondsEarly: var early })
            return;

        if (early > _secondsEarly)
        {
            gain.Write($"+{(early - _secondsEarly) * TournamentService.Instance.Config.score.score_per_second_call_wave_early}");
            _secondsEarly = early;
            _gainUntil = World.Clock.RealNow + GainSeconds;
            gain.Node.Punch(BumpShare, BumpSeconds).RealTime();
        }
        gain.Node.Active = World.Clock.RealNow < _gainUntil;

        if (score > _score)
            icon.Punch(BumpShare, BumpSeconds).RealTime();
        _score = score;
        if (_shown == score)
            return;

        _shown = Math.Min(_shown + Math.Max((score - _shown) * Haste, LeastPerSecond) * World.Clock.RealDelta, score);
        amount.Write($"{(int)_shown}");
    }
}
