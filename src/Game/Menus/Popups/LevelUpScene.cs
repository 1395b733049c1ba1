namespace Lampway;

/// <summary>Heroes that have reached the highest level.</summary>
public sealed record HeroLevelUpData(IReadOnlyList<HeroItem> heroes);

/// <summary>Runes that can't be enhanced any further.</summary>
public sealed record RuneLevelUpData(IReadOnlyList<RuneItem> Runes);

/// <summary>Congratulates the player on heroes or runes that have reached the highest level.</summary>
public class LevelUpScene : SceneController
{
    const float SecondsToRejoice = 1;

    /// <summary>The places for heroes that have reached the highest level: as many as a team has heroes.</summary>
    public List<HeroLevelUpItemUI> hero = [];
    public List<RuneItemUI> rune = [];

    public Text lbTitle = null!, lbText = null!;

    public override object? Sample => new HeroLevelUpData(
        [.. new[] { HeroType.Lucius, HeroType.Daena, HeroType.Gale }.Select(hero => new HeroItem { Id = (int)hero, Level = LockScene.Instance.LimitMaxLevelHero })]);

    public override void OnSet(object? data)
    {
        var heroes = (data as HeroLevelUpData)?.heroes ?? [];
        var runes = (data as RuneLevelUpData)?.Runes ?? [];
        (lbTitle.key, lbText.key) = runes.Count > 0 ? (LocalizeKey.RUNE_PERFECT, LocalizeKey.RUNE_PERFECT_TEXT) : (LocalizeKey.HERO_PERFECT, LocalizeKey.HERO_PERFECT_TEXT);
        foreach (var (place, slot) in hero.Index())
            slot.SetData(heroes.ElementAtOrDefault(place));
        foreach (var (place, slot) in rune.Index())
        {
            slot.Node.Active = place < runes.Count;
            slot.SetData(runes.ElementAtOrDefault(place));
        }
        Run(RatingService.AskAfter(SecondsToRejoice, runes.Count > 0 ? RatingType.RUNE_ENHANCE : RatingType.HERO_UP_LEVEL));
    }
}

public class HeroLevelUpItemUI : Component
{
    public Puppet figure = null!;
    public Text lbName = null!, level = null!;

    public void SetData(HeroItem? hero)
    {
        Node.Active = hero != null;
        if (hero == null)
            return;

        lbName.text = LocalizeUtils.GetHeroName(hero.Id);
        level.text = $"{hero.Level}";
        var art = BaseData.Instance.HomeData.GetSplashArt(hero.Id)!;
        figure.skin = art.GetAsset(hero.GetSkinSelectedId()) ?? art.assets[0];
        figure.Play(AnimationConstants.CHEER_NAME, loop: true, track: 1);
    }
}
