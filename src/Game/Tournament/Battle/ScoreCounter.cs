namespace Lampway;

/// <summary>What the battle is worth so far, beside the wave. The number runs after the score, and its medal stirs at each gain. Elsewhere it isn't seen.</summary>
public class ScoreCounter : Component
{
    const float BumpShare = .25f, BumpSeconds = .3f;

    /// <summary>In a second it makes up for so many times what it lacks, and for so many points at least.</summary>
    const float Haste = 8, LeastPerSecond = 60;

    public Text amount = null!;
    public Node icon = null!;

    int _score;
    float _shown;

    public override void Started() => Node.Active = StartGameData.selectedMode == GameMode.TOURNAMENT;

    public override void Step()
    {
        if (GameController.IsNull || GameController.Instance.tournamentModeController is not { Score: var score })
            return;

        if (score > _score)
            icon.Punch(BumpShare, BumpSeconds).RealTime();
        _score = score;
        if (_shown == score)
            return;

        _shown = Math.Min(_shown + Math.Max((score - _shown) * Haste, LeastPerSecond) * World.Clock.RealDelta, score);
        amount.Write($"{(int)_shown}");
    }
}
