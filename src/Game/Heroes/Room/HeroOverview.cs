namespace Lampway;

/// <summary>A hero at a glance: how strong he is, what he can do, and for one whom the player hasn't got, how to get him.</summary>
public class HeroOverview : Component
{
    public Text textPower = null!;

    public void SetData(int heroId) => textPower.text = $"{DataUtils.GetCombatPowerHero(heroId)}";
}
