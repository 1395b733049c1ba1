namespace Lampway;

/// <summary>
/// Opens the special rules of a challenge (a map on the difficulty Hell). The button's glow pulsates until the player has opened them or a wave
/// comes. The button jumps when a rule is broken during the battle.
/// </summary>
public class ChallengeButton : Component
{
    const float BeckonSeconds = .6f, StartSeconds = .6f;

    public Node glow = null!;

    /// <summary>Shown while a rule is broken.</summary>
    public Node mark = null!;
    public SoundClip sound = null!;

    ChallengeData _rules = null!;
    int _broken;

    static CheckConditionService Conditions => CheckConditionService.Instance;

    public override void Started()
    {
        var rules = ChallengeData.OfBattle;
        Node.Active = rules != null;
        if (rules == null)
            return;

        _rules = rules;
        Conditions.Changed += Judge;
        EventManager.NewWaveStarted += _ => Rest();
        glow.ScaleTo(1.25f, BeckonSeconds).Ease(Ease.InOutSine).ThereAndBack().RealTime();
        Judge();
    }

    public override void Destroyed() => Conditions.Changed -= Judge;

    public void OnButtonChallengeClick()
    {
        if (GameController.isEndGame)
            return;

        Rest();
        SceneManager.Instance.PopUpOnce(SceneNameConstants.CHALLENGE_RULE_SCENE, Judged());
    }

    List<ChallengeRuleItem> Judged() => ChallengeRuleItem.ListOf(_rules, Conditions.GetConditionData());

    void Rest() => glow.Active = false;

    void Judge()
    {
        var before = _broken;
        _broken = Judged().Count(rule => rule.IsBroken);
        mark.Active = _broken > 0;
        if (_broken <= before || !GameController.IsReady)
            return;

        Node.Punch(.5f, StartSeconds).RealTime();
        SoundManager.Instance.PlaySound(sound);
    }
}
