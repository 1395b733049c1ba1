namespace Lampway;

/// <summary>Under Repair: each revival adds to Graldur's full health. <see cref="GraldurSkillData2"/> works out how much sooner he revives.</summary>
public class GraldurSkill2 : BaseSkillHero<GraldurSkillData2>
{
    /// <summary>Shown when Graldur revives.</summary>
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
