namespace Lampway;

/// <summary>The health bar over a soldier, an enemy or a boss.</summary>
public class HealthBarModule : Component
{
    /// <summary>The scale of ordinary units' bars, which are less striking than those of a boss or the selected unit.</summary>
    static readonly Vector2 ManysSize = new(.8f, .65f);

    /// <summary>The opacity of the background of ordinary units' bars. For a boss or the selected unit, it is 1.</summary>
    const float ManysOpacity = .45f;

    /// <summary>The whole bar, which is shown or hidden.</summary>
    public Node healthBarFrame = null!;
    public Image back = null!;
    public Image healthBar = null!;
    public Text? hpText;

    public void Show() => healthBarFrame.Active = true;
    public void Hide() => healthBarFrame.Active = false;

    /// <summary>Makes the bar of a boss or the selected unit stand out. All others are small, thin and pale, because they come in crowds.</summary>
    public void StandOut(bool isStrong)
    {
        healthBarFrame.Scale = isStrong ? Vector2.One : ManysSize;
        back.color = Color.White with { A = isStrong ? 1 : ManysOpacity };
    }

    /// <summary>Updates the bar of an ordinary unit, which is only visible while the unit is alive and hurt.</summary>
    public void SetMinionHp(float hp, float maxHp) => ShowIf(hp != maxHp, hp, maxHp);

    /// <summary>Updates a boss's bar, which is visible as long as the boss lives and shows its health as a number.</summary>
    public void SetBossHp(float hp, float maxHp)
    {
        if (ShowIf(true, hp, maxHp))
            hpText?.Write($"{(long)hp}");
    }

    /// <summary>Fills the bar from empty to full in that many seconds, while the number counts up.</summary>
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
