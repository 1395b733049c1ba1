namespace Lampway;

/// <summary>Shows testers the tournament's buff for heroes. It can't be bought or changed, and no battle counts it.</summary>
public class TournamentHeroScene : SceneController
{
    public TournamentHeroUI heroes = null!;

    /// <summary>Prepares the showroom's example: two heroes deal more damage, and the player can pay for the next level.</summary>
    public override object? Sample
    {
        get
        {
            var user = BaseUser.Instance;
            foreach (var hero in new[] { HeroType.Lucius, HeroType.Daena })
                user.TournamentUserData.HeroesBuff[(int)hero] = 1;
            user.TournamentUserData.StatsBuff[(int)StatType.DAMAGE] = 3;
            user.MoneyData.Topaz = 5000;
            return null;
        }
    }

    public override void OnSet(object? data) => heroes.SetData(
        onClickHeroBanned: static () => Tell(LocalizeKey.HERO_BANNED_NAME, LocalizeKey.HERO_BANNED_NONE),
        onClickHeroBuff: static () => Tell(LocalizeKey.BUFF_HEROES, LocalizeKey.BUFF_HEROES_RULE));

    static void Tell(string title, string text) => PopUpUtils.ShowNotifyRequirePopup(LocalizeUtils.GetText(title), LocalizeUtils.GetText(text));
}
