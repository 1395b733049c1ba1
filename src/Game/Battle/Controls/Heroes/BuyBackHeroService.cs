namespace Lampway;

/// <summary>Counts how often heroes were bought back in this battle: each time makes the next dearer.</summary>
public class BuyBackHeroService : Singleton<BuyBackHeroService>
{
    public int BuyBackNumber { get; private set; }

    public void SetBuyBackNumber(int number) => BuyBackNumber = number;
    public void ResetBuyBackNumber() => SetBuyBackNumber(0);

    /// <summary>In gold, for one who would return by himself after these seconds.</summary>
    public float PriceOf(BaseHero hero, float secondsLeft) => GamePlayUtils.GetGoldSpentBuyBack(hero.level, BuyBackNumber, secondsLeft);

    /// <summary>The gold must exceed the price, and the hero must still be away.</summary>
    public bool CanBuyBack(BaseHero hero, float secondsLeft) =>
        hero.isDead && secondsLeft > 0 && !GameController.isEndGame && PriceOf(hero, secondsLeft) < GameData.Instance.Gold;

    /// <summary>Has him back at once, if the gold suffices.</summary>
    public bool BuyBack(BaseHero hero, float secondsLeft)
    {
        if (!CanBuyBack(hero, secondsLeft))
            return false;

        GameData.Instance.Gold -= (int)PriceOf(hero, secondsLeft);
        BuyBackNumber++;
        hero.Revive();
        return true;
    }
}
