namespace Lampway;

/// <summary>Celebrates a victory: the heroes cheer above the window with the result. A special success, such as three stars, adds effects.</summary>
public class Celebration : Component
{
    const float HiddenDepth = 120, RiseSeconds = .35f, SecondsBetweenHeroes = .15f;

    /// <summary>The light behind the window. Its colour depends on the difficulty.</summary>
    public Sprite light = null!;
    public List<Color> lights = [];

    /// <summary>The heroes' figures, in the order in which they appear.</summary>
    public List<UISplashArtHero> hero = [];

    /// <summary>The beaten boss, who is still dizzy.</summary>
    public GuideFigure boss = null!;

    public Node lamp = null!, threeStars = null!, flawless = null!, firstVictory = null!;

    /// <summary>The effects for three stars, no lost life and a first victory, each with whether the battle has earned it.</summary>
    (Node Sight, Func<RewardGamePlayData, bool> IsEarned)[] Feats => field ??=
    [
        (threeStars, static won => MapItem.StarsOf(won.Star, won.Band) == ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR),
        (flawless, static won => won.IsFlawless),
        (firstVictory, static won => won.IsMapUnlocked || won.IsFisrtNightmareWin || won.IsFisrtHellWin),
    ];

    public void Clear()
    {
        foreach (var (sight, _) in Feats)
            sight.Active = false;
        hero.ForEach(static it => it.Node.Active = false);
        boss.Node.Active = lamp.Active = false;
    }

    /// <summary>Starts the celebration. The heroes come up from behind the window.</summary>
    public void Begin(RewardGamePlayData won)
    {
        light.color = lights[(int)won.Band];
        lamp.Active = won is { ListHero.Count: 1, Boss: null };
        if (won.Boss is { } beaten)
        {
            boss.Node.Active = true;
            boss.Show(beaten, isKnown: true);
            boss.puppet.Play(World.Content.Load<BaseEnemy>(PrefabPathUtils.Enemy(beaten))!.clips.stun, loop: true);
        }
        foreach (var (place, (it, fought)) in hero.Zip(won.ListHero).Index())
        {
            it.Node.Active = true;
            it.SetData(fought.Id, BaseUser.Instance.InfoData.GetHeroItem(fought.Id)?.GetSkinSelectedId() ?? 0);
            it.figure.Play(AnimationConstants.CHEER_NAME, loop: true);
            it.figure.Node.Position = new(0, -HiddenDepth, 0);
            it.figure.Node.MoveTo(Vector2.Zero, RiseSeconds).Delay(place * SecondsBetweenHeroes).Ease(Ease.OutBack).RealTime();
        }
    }

    /// <summary>Shows the effects that the battle has earned, such as rays for three stars. Called when the stars have landed.</summary>
    public void ShowFeats(RewardGamePlayData won)
    {
        foreach (var (sight, isEarned) in Feats)
            sight.Active = isEarned(won);
    }
}
