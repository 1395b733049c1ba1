namespace Lampway;

/// <summary>What a hero knows of the button for his active skill.</summary>
public interface ISkillButton
{
    /// <summary>Shows the button, or hides it if the hero has no such skill.</summary>
    void SetCanSkill(bool canSkill);

    /// <summary>True if the player is aiming the skill, or the hero is on his way to use it.</summary>
    bool CheckIsSelect();

    void CancelSkill();

    /// <summary>Called when the hero begins the skill, and with it the cooldown.</summary>
    void CompleteSkill();

    void UpdateTimeCooldownRemain(float cooldown, float fillAmount);

    /// <summary>Called when the hero was stunned or silenced.</summary>
    void UpdateLock();

    /// <summary>Called when the hero dies, with the seconds until he revives, and with 0 when he has.</summary>
    void UpdateDead(float time);
}
