namespace Lampway;

/// <summary>
/// Buys a fallen hero back: the first press asks, the second pays. The price falls with the seconds that he would stay away; while it is too
/// high, the button is grey.
/// </summary>
public class BuyBackHeroItemUI : Component, UIGameplay
{
    const float PriceSeconds = .5f;

    /// <summary>Shown while he is dead.</summary>
    public Node activeGo = null!;

    /// <summary>Shown while he can't be bought back, and while the next press pays.</summary>
    public Node blockGo = null!, confirm = null!;

    public Text goldLb = null!;
    public SoundClip? paid, refusal;

    BaseHero? _hero;
    HeroButton? _portrait;
    float _secondsSinceWritten;
    bool _couldBuy;

    public bool IsOpen => confirm.Active;

    static BuyBackHeroService Service => BuyBackHeroService.Instance;

    float SecondsLeft => _portrait!.GetCooldownDeadRemain();

    public void SetHero(BaseHero hero, HeroButton portrait) => (_hero, _portrait) = (hero, portrait);

    public void RefreshData(float deltaTime)
    {
        if (_hero == null)
            return;

        var isNew = _hero.isDead && !activeGo.Active;
        activeGo.Active = _hero.isDead;
        var canBuy = Service.CanBuyBack(_hero, SecondsLeft);
        blockGo.Active = !canBuy;
        if (!canBuy)
            Close();

        // A number that changes ten times a second can't be read.
        _secondsSinceWritten += deltaTime;
        if (isNew || (canBuy && !_couldBuy) || _secondsSinceWritten >= PriceSeconds)
        {
            goldLb.Write($"{(int)MathF.Round(Service.PriceOf(_hero, SecondsLeft))}");
            _secondsSinceWritten = 0;
        }
        _couldBuy = canBuy;
    }

    public void OnClickBtn()
    {
        if (_hero == null || !Service.CanBuyBack(_hero, SecondsLeft))
            activeGo.Refuse(refusal);
        else if (IsOpen)
            Buy(_hero);
        else
            UIManager.Instance.TryOpenUI(this);
    }

    public UI_STATE GetUIType() => UI_STATE.SOFT;

    public void Open()
    {
        EventManager.OnDeselectUnit(UIManager.Instance.currentUnit);
        confirm.Active = true;
        activeGo.Punch(.1f, .3f).RealTime();
    }

    public void Close() => confirm.Active = false;

    void Buy(BaseHero hero)
    {
        UIManager.Instance.CloseCurrentUI(isFree: true);
        Service.BuyBack(hero, SecondsLeft);
        SoundManager.Instance.PlaySound(paid);
        RefreshData(0);
    }
}
