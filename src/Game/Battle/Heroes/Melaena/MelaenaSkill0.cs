namespace Lampway;

/// <summary>A great bell falls where the player aims. It hurts, stuns and marks enemies. After some hits, a mark bursts and hurts again.</summary>
public class MelaenaSkill0 : ActiveSkillHero<MelaenaSkillData0>
{
    const float SecondsToCall = 0.36f, BellSeconds = 1.733f;

    public MelaenaSkillActiveEffect bell = null!;

    public override float region => bell.rangeUnit.GetRange();
    public override float SecondsToBlow => SecondsToCall + MelaenaSkillActiveEffect.DELAY_IMPACT;

    Action OnCalled => field ??= DropBell;

    public override void PlaySkill(Vector3 position)
    {
        base.PlaySkill(position);

        // A delayed call instead of the clip's event, so that the bell falls even if Melaena dies.
        InvokeProxy.Iinvoke.Invoke(this, OnCalled, SecondsToCall);
    }

    void DropBell()
    {
        var falling = EffectSpawner.Take<MelaenaSkillActiveEffect>(bell.id);
        falling.SetEffectData(data.damageMagic[Level] + myHero.maxHealth * data.healthPercent[Level], data.durationStun[Level], data.stackMark[Level],
            data.durationMark[Level], data.damagePhysic[Level], data.maxHpPercent[Level], BellSeconds, SkillPosition, myHero);
        falling.Init();
    }
}
