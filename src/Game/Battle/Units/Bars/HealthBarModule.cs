namespace Lampway;

/// <summary>The bar over a soldier, an enemy or a boss.</summary>
public class HealthBarModule : Component
{
    /// <summary>How the bar of one of many looks beside that of one who matters: so much smaller, and what he has lost hides no face.</summary>
    static readonly Vector2 ManysSize = new(.8f, .65f);
    const float ManysOpacity = .45f;

    /// <summary>What is shown and hidden.</summary>
    public Node healthBarFrame = null!;
    public Image back = null!;
    public Image healthBar = null!;
    public Text? hpText;

    public void Show() => healthBarFrame.Active = true;
    public void Hide() => healthBarFrame.Active = false;

    /// <summary>That of a boss, or of whoever is selected, stands out; all others are small, thin and pale, since they come in crowds.</summary>
    public void StandOut(bool isStrong)
    {
        healthBarFrame.Scale = isStrong ? Vector2.One : ManysSize;
        back.color = Color.White with { A = isStrong ? 1 : ManysOpacity };
    }

    /// <summary>Shown only while the unit is alive and hurt.</summary>
    public void SetMinionHp(float hp, float maxHp) => ShowIf(hp != maxHp, hp, maxHp);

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
            healthBar.fill = hp / maxHp;
        return healthBarFrame.Active;
    }
}
