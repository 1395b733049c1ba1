namespace Lampway;

/// <summary>A hero who is only lent to the player. Row 0 is for the trial battle. Row 1 is for the guests at feasts, and only its levels are used.</summary>
public class TrialHeroData(Row row) : BaseItemData(row)
{
    public readonly int HeroLevel = row.Int("hero_level", or: 0);
    public readonly int SkillLevel = row.Int("skill_level", or: 0);
    public readonly int MapId = row.Int("map_id", or: 0);   // a map of the tournament
    public readonly int Health = row.Int("health", or: 0);  // how many flames the player has
    public readonly int StartGold = row.Int("start_gold", or: 0);
}

public sealed class TrialHeroDataLoader : DataLoader
{
    public TextFile trialHero = null!;

    public override void LoadData() => Register(LocalDataType.TrialHero, trialHero, row => new TrialHeroData(row));
}
