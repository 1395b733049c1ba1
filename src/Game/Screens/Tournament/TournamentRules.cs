namespace Lampway;

/// <summary>Explains the tournament's rules.</summary>
public class TournamentRules : SceneController
{
    public Text label = null!;

    public override void OnSet(object? data) =>
        label.text = LocalizeUtils.GetFormattedText(LocalizeKey.TOURNAMENT_RULE, TournamentService.Instance.Config.score.score_per_second_call_wave_early);
}
