namespace Lampway;

/// <summary>Not used by the game. Shows how the player can get a hero whom they don't have. Closes when they press one of the prices.</summary>
[Kept]
public class BuyHeroPopupScene : SceneController
{
    public Text lbName = null!, contentText = null!, lbDetails = null!;
    public Puppet figure = null!;
    public UnlockButtonUI unlock = null!;

    public override object? Sample
    {
        get
        {
            UsualPlayer.GrowUpTo(map: 10);
            BaseUser.Instance.InfoData.GetHeroItem((int)HeroType.Gale)!.SetUnlock(false);
            return (int)HeroType.Gale;
        }
    }

    public static void Offer(int heroId) => SceneManager.Instance.PopUpOnce(SceneNameConstants.BUY_HERO_POPUP, heroId);

    public override void OnSet(object? data)
    {
        var heroId = (int)data!;
        lbName.text = LocalizeUtils.GetHeroName(heroId);
        contentText.text = LocalizeUtils.GetFormattedText(LocalizeKey.UNLOCK_HERO_NOTICE, lbName.text);
        lbDetails.key = LocalizeKey.HERO_DETAILS + heroId;
        figure.skin = BaseData.Instance.HomeData.GetSplashArt(heroId)!.assets[0];
        figure.look = BaseUser.Instance.InfoData.GetHeroItem(heroId)!.IsReadyToJoin ? Look.Normal : Look.Grey;
        unlock.SetData(heroId);
    }
}
