namespace Lampway;

/// <summary>What a hero knows of the button for his active skill.</summary>
public interface ISkillButton
{
    /// <summary>Shows or hides the button.</summary>
    void SetCanSkill(bool canSkill);

    /// <summary>True while the player aims the skill, and then until the hero begins it or the order is cancelled.</summary>
    bool CheckIsSelect();

    void CancelSkill();

    /// <summary>Called when the hero begins the skill, and with it the cooldown.</summary>
    void CompleteSkill();

    void UpdateTimeCooldownRemain(float cooldown, float fillAmount);

    /// <summary>Shows the button as locked until the hero's stun or silence is over.</summary>
    void UpdateLock();

    /// <summary>Called when the hero dies, with the seconds until he revives, and called with 0 when he has revived.</summary>
    void UpdateDead(float time);
}
