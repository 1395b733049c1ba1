namespace Lampway;

/// <summary>In a tournament battle, whoever has fallen can be bought back with gold. A button beside his portrait says for how much.</summary>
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
