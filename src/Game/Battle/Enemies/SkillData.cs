namespace Lampway;

/// <summary>One level of a skill. What each number means is up to the skill; one that its table leaves out is 0.</summary>
public class SkillData(SkillAllLevelData levels, int index)
{
    public readonly float Cooldown = levels.At("cooldown", index);           // seconds between two uses
    public readonly float Cooldown1 = levels.At("cooldown1", index);
    public readonly float Cooldown2 = levels.At("cooldown2", index);
    public readonly float Value = levels.At("value", index);                 // damage, health or a count
    public readonly float Value1 = levels.At("value1", index);
    public readonly float Value2 = levels.At("value2", index);
    public readonly float MaxValue = levels.At("max_value", index);
    public readonly float ValuePerTime = levels.At("value_per_time", index); // damage a tick
    public readonly float TimePerTime = levels.At("time_per_time", index);   // seconds between two ticks
    public readonly float Range = levels.At("range", index);                 // units
    public readonly float Time = levels.At("time", index);                   // seconds
    public readonly float Time1 = levels.At("time1", index);
    public readonly float Region = levels.At("region", index);               // a radius
    public readonly float Region1 = levels.At("region1", index);
    public readonly float Ratio = levels.At("ratio", index) * 0.01f;         // written as 25, read as 0.25
    public readonly float Ratio1 = levels.At("ratio1", index) * 0.01f;
    public readonly float Ratio2 = levels.At("ratio2", index) * 0.01f;
    public readonly float Stack = levels.At("stack", index);
    public readonly float TimeStack = levels.At("time_stack", index);
    public readonly float Active = levels.At("active", index);
    public readonly DamageType DamageType = (DamageType)levels.At("damage_type", index);
}
