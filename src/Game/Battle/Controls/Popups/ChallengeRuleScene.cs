namespace Lampway;

/// <summary>Opened during a challenge (a battle on the difficulty Hell): lists its special rules, and marks those that are broken.</summary>
public class ChallengeRuleScene : SceneController
{
    /// <summary>The lines of the list. Rules for which there is no line aren't shown.</summary>
    public List<ChallengeRuleItemUI> conditionsUI = [];

    public override object? Sample => ChallengeRuleItem.ListOf(ChallengeData.Of(2)!, new(Barrack: 2, Archer: 1, Golem: 0, Mage: 3, PowerUp: 0, HeroUse: 2, Heart: 0));

    public override void OnSet(object? data)
    {
        if (data is not List<ChallengeRuleItem> rules)
            return;

        foreach (var (place, line) in conditionsUI.Index())
        {
            line.Node.Active = place < rules.Count;
            if (line.Node.Active)
                line.SetData(rules[place]);
        }
    }
}

/// <summary>A line with one rule, and the star that it is worth.</summary>
public class ChallengeRuleItemUI : Component
{
    public Text detailsLb = null!;

    /// <summary>Shown while the rule is broken, despite its name.</summary>
    public Node isPassGo = null!;

    public void SetData(ChallengeRuleItem rule)
    {
        detailsLb.text = rule.details;
        isPassGo.Active = rule.IsBroken;
    }
}

/// <summary>A rule on which a star depends, and whether the player keeps it so far.</summary>
public record ChallengeRuleItem(string details, bool isPass, ChallengeConditionType type)
{
    /// <summary>True if the rule is broken. Never true for the rule to win (HEART), because that is decided only at the end.</summary>
    public bool IsBroken => !isPass && type != ChallengeConditionType.HEART;

    public static List<ChallengeRuleItem> ListOf(ChallengeData rules, MapDataUse used) =>
        rules.Conditions.ConvertAll(rule => new ChallengeRuleItem(rule.Details, rule.IsPass(used), rule.ConditionType));
}
