namespace Lampway;

// The hero room's example for the showroom, which opens single screens for developers.
public partial class HeroScene
{
    const int FirstStrangerOfSample = (int)HeroType.Elduin;

    /// <summary>Prepares the showroom's example: a player halfway through the campaign, with many runes and all but the last heroes.</summary>
    public override object? Sample
    {
        get
        {
            var user = BaseUser.Instance;
            UsualPlayer.GrowUpTo(map: 10);
            RewardUtils.AddData([new BaseItem(0, 2500, ItemType.Ruby), new BaseItem(0, 8000, ItemType.Topaz)], isSaveData: false, "sample");
            foreach (var place in Enumerable.Range(0, 36))
                user.Accessories.RuneData.AddRune(new RuneItem((RuneType)(place % (int)RuneType.None), star: place / 9 + 1, level: place % 4 * RuneGlow.LevelsOfLook));
            foreach (var hero in user.InfoData.Heroes)
            {
                hero.SetUnlock(hero.Id < FirstStrangerOfSample);
                if (hero.IsUnlock)
                    continue;

                user.Accessories.RuneData.ClearHeroRunes(hero.Id);
                hero.SetLevel(1);
                hero.ResetAllLevelSkill();
            }
            BaseData.Instance.UpdateCacheHero(-1);
            return null;
        }
    }
}
