namespace Lampway;

/// <summary>The bar over a soldier, an enemy or a boss.</summary>
public class HealthBarModule : Component
{
    /// <summary>A bar with less looks empty, over one who still lives.</summary>
    public const float LeastFill = .08f;

    /// <summary>What is shown and hidden.</summary>
    public Node healthBarFrame = null!;
    public Image healthBar = null!;
    public Text? hpText;

    public void Show() => healthBarFrame.Active = true;
    public void Hide() => healthBarFrame.Active = false;

    /// <summary>Shown only while the unit is alive and, unless <paramref name="evenUnhurt"/>, hurt.</summary>
    public void SetMinionHp(float hp, float maxHp, bool evenUnhurt = false) => ShowIf(evenUnhurt || hp != maxHp, hp, maxHp);

    /// <summary>Shown as long as the boss lives, with its health as a number.</summary>
    public void SetBossHp(float hp, float maxHp)
    {
        if (ShowIf(true, hp, maxHp))
            hpText?.Write($"{(long)hp}");
    }

    /// <summary>Fills up from nothing within so many seconds, and the number counts along.</summary>
    public void ShowHpRegen(float timeRegen, float maxHp)
    {
        healthBar.fill = 0;
        hpText?.text = "";
        Show();
        healthBar.FillTo(1, timeRegen).OnStep(() => hpText?.Write($"{MathF.Round(healthBar.fill * maxHp)}")).OnDone(() => hpText?.Write($"{maxHp}"));
    }

    bool ShowIf(bool isWanted, float hp, float maxHp)
    {
        healthBarFrame.Active = isWanted && hp > 0 && maxHp > 0;
        if (healthBarFrame.Active)
            healthBar.fill = Math.Max(hp / maxHp, LeastFill);
        return healthBarFrame.Active;
    }
}
