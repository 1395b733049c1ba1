namespace Lampway;

/// <summary>Fixed levels for heroes. Row 0: for battles in which the player tries a hero. Row 1: for heroes lent to the player at feasts.</summary>
public class TrialHeroData(Row row) : BaseItemData(row)
{
    public readonly int HeroLevel = row.Int("hero_level", or: 0);
    public readonly int SkillLevel = row.Int("skill_level", or: 0);
    public readonly int MapId = row.Int("map_id", or: 0);   // row 0: the map of the battle, one of the tournament's
    public readonly int Health = row.Int("health", or: 0);  // row 0: how many flames (lives) the player has
    public readonly int StartGold = row.Int("start_gold", or: 0);
}

public sealed class TrialHeroDataLoader : DataLoader
{
    public TextFile trialHero = null!;

    public override void LoadData() => Register(LocalDataType.TrialHero, trialHero, row => new TrialHeroData(row));
}
