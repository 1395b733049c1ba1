namespace Lampway;

/// <summary>Under Repair: each time he returns with more health, for the rest of the battle. That he returns sooner is in his stats.</summary>
public class GraldurSkill2 : BaseSkillHero<GraldurSkillData2>
{
    /// <summary>Seen when he returns.</summary>
    public BaseEffect repairs = null!;

    public override void Created()
    {
        base.Created();
        myHero.OnHeroRevive += HandleOnRevive;
    }

    void HandleOnRevive(BaseHero hero)
    {
        if (!IsReady)
            return;

        hero.AddHealth(data.healthBonus[Level]);
        EffectSpawner.Show(repairs, hero.Position);
    }
}
