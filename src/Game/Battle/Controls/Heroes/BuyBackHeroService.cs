namespace Lampway;

/// <summary>Lets the player buy back dead heroes for gold. Each purchase makes the next one in the same battle more expensive.</summary>
public class BuyBackHeroService : Singleton<BuyBackHeroService>
{
    public int BuyBackNumber { get; private set; }

    public void SetBuyBackNumber(int number) => BuyBackNumber = number;
    public void ResetBuyBackNumber() => SetBuyBackNumber(0);

    /// <summary>Returns the price in gold for a hero who would revive by himself after that many seconds.</summary>
    public float PriceOf(BaseHero hero, float secondsLeft) => GamePlayUtils.GetGoldSpentBuyBack(hero.level, BuyBackNumber, secondsLeft);

    /// <summary>True if the hero is still dead, the player has more gold than the price, and the battle hasn't ended.</summary>
    public bool CanBuyBack(BaseHero hero, float secondsLeft) =>
        hero.isDead && secondsLeft > 0 && !GameController.isEndGame && PriceOf(hero, secondsLeft) < GameData.Instance.Gold;

    /// <summary>Revives the hero at once and takes the gold. Returns false, and does nothing, if the player can't buy him back now.</summary>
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
