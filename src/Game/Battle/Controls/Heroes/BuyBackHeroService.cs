namespace Lampway;

/// <summary>Counts how often the player has bought back heroes in this battle. Each time makes the next one more expensive.</summary>
public class BuyBackHeroService : Singleton<BuyBackHeroService>
{
    public int BuyBackNumber { get; private set; }

    public void SetBuyBackNumber(int number) => BuyBackNumber = number;
    public void ResetBuyBackNumber() => SetBuyBackNumber(0);

    /// <summary>Returns the price in gold for a hero who would revive by himself after that many seconds.</summary>
    public float PriceOf(BaseHero hero, float secondsLeft) => GamePlayUtils.GetGoldSpentBuyBack(hero.level, BuyBackNumber, secondsLeft);

    /// <summary>True if the hero is still dead and the player has more gold than the price.</summary>
    public bool CanBuyBack(BaseHero hero, float secondsLeft) =>
        hero.isDead && secondsLeft > 0 && !GameController.isEndGame && PriceOf(hero, secondsLeft) < GameData.Instance.Gold;

    /// <summary>Revives the hero at once and takes the gold. Returns false if the player doesn't have enough.</summary>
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
