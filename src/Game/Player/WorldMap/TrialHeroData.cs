namespace Lampway;

/// <summary>A hero who is only lent. Row 0 is the trial battle; of row 1, the guest at a feast, only the levels count.</summary>
public class TrialHeroData(Row row) : BaseItemData(row)
{
    public readonly int HeroLevel = row.Int("hero_level", or: 0);
    public readonly int SkillLevel = row.Int("skill_level", or: 0);
    public readonly int MapId = row.Int("map_id", or: 0);   // a stage of the tournament
    public readonly int Health = row.Int("health", or: 0);  // flames
    public readonly int StartGold = row.Int("start_gold", or: 0);
}

public sealed class TrialHeroDataLoader : DataLoader
{
    public TextFile trialHero = null!;

    public override void LoadData() => Register(LocalDataType.TrialHero, trialHero, row => new TrialHeroData(row));
}
