namespace Lampway;

/// <summary>A card that explains a power-up, a hero's skill, or how many power-ups the battle still allows.</summary>
public class TipCard : Component
{
    public Text title = null!, body = null!;

    Component? _subject;

    /// <param name="subject">What the card explains. If null, the card is hidden.</param>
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
