namespace Lampway;

/// <summary>Lets the player revive dead heroes for gold in tournament battles. A button on a dead hero's portrait shows the price.</summary>
public class BuyBackHeroController : Component
{
    const float TIME_UPDATE_REFRESH = .1f;

    public List<HeroButton> portraits = [];

    public override void Activated()
    {
        BuyBackHeroService.Instance.ResetBuyBackNumber();
        var isOpen = StartGameData.selectedMode == GameMode.TOURNAMENT;
        foreach (var portrait in portraits)
            portrait.buyBack.Node.Active = isOpen;
        if (isOpen)
            Run(KeepFresh());
    }

    IEnumerable<Wait> KeepFresh()
    {
        while (true)
        {
            foreach (var portrait in portraits)
                portrait.buyBack.RefreshData(TIME_UPDATE_REFRESH);
            yield return Wait.Seconds(TIME_UPDATE_REFRESH);
        }
    }
}
