namespace Lampway;

/// <summary>Under Repair: each time Graldur revives, he has more health, for the rest of the battle. That he revives sooner is already in his stats.</summary>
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
