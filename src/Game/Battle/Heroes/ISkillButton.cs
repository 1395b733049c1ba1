namespace Lampway;

/// <summary>The button of a hero's active skill, as the hero knows it.</summary>
public interface ISkillButton
{
    /// <summary>Whether there is a skill to show at all.</summary>
    void SetCanSkill(bool canSkill);

    /// <summary>Whether the player is aiming the skill, or the hero is on his way to cast it.</summary>
    bool CheckIsSelect();

    void CancelSkill();

    /// <summary>The cast has begun, and with it the cooldown.</summary>
    void CompleteSkill();

    void UpdateTimeCooldownRemain(float cooldown, float fillAmount);

    /// <summary>He was stunned or silenced.</summary>
    void UpdateLock();

    /// <summary>The seconds until he returns; 0 when he has.</summary>
    void UpdateDead(float time);
}
