namespace Lampway;

/// <summary>Says beside the buttons what a power-up or a hero's skill does, and what the number on the bag means.</summary>
public class TipCard : Component
{
    public Text title = null!, body = null!;

    Component? _subject;

    /// <param name="subject">With none, there is no card.</param>
    public void Show(Component? subject)
    {
        if (_subject == subject)
            return;

        _subject = subject;
        Node.Active = subject != null;
        (title.text, body.text) = subject switch
        {
            Item.BaseItem item => (item.myName, LocalizeUtils.DescribePowerUp("gameplay/powerup_", item.id)),
            BaseSkillHero { myHero.id: var id } skill => (LocalizeUtils.GetText($"{LocalizeKey.HERO_NAMESKILL}{id}_0"),
                DataUtils.DescribeSkill(id, index: 0, place => skill.skillData!.GetDetailsOf(place, skill.Level + 1))),
            InventoryButton bag => (LocalizeUtils.GetText("upgrade/tab_1"), LocalizeUtils.GetFormattedText(LocalizeKey.CHALLENGE_CONDITION + (int)ChallengeConditionType.POWER_UP, bag.NumberItem)),
            _ => ("", ""),
        };
    }
}
