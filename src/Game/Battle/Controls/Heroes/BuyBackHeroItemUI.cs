namespace Lampway;

/// <summary>Buys a fallen hero back. The price falls with the seconds that he would stay away; while it is too high, the button is grey.</summary>
public class BuyBackHeroItemUI : Component
{
    const float PriceSeconds = .5f;

    /// <summary>
    /// It comes up under a finger that may be about to use his skill, and gives way under one that wants to buy. For so long that finger does neither.
    /// </summary>
    const float GuardSeconds = .8f;

    /// <summary>Shown while he is dead.</summary>
    public Node activeGo = null!;

    /// <summary>Shown while he can't be bought back.</summary>
    public Node blockGo = null!;

    public Text goldLb = null!;
    public SoundClip? paid, refusal;

    BaseHero? _hero;
    HeroButton? _portrait;
    float _secondsSinceWritten;
    double _opensAt, _givesWayAt;
    bool _couldBuy;

    static BuyBackHeroService Service => BuyBackHeroService.Instance;

    float SecondsLeft => _portrait!.GetCooldownDeadRemain();

    public void SetHero(BaseHero hero, HeroButton portrait) => (_hero, _portrait) = (hero, portrait);

    public void RefreshData(float deltaTime)
    {
        if (_hero == null)
            return;

        var isNew = _hero.isDead && !activeGo.Active;
        if (_hero.isDead)
            _givesWayAt = World.Clock.RealNow + GuardSeconds;
        activeGo.Active = _hero.isDead || World.Clock.RealNow < _givesWayAt;
        if (isNew)
            _opensAt = World.Clock.RealNow + GuardSeconds;

        var canBuy = Service.CanBuyBack(_hero, SecondsLeft);
        blockGo.Active = !canBuy;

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
        if (_hero == null || World.Clock.RealNow < _opensAt || !Service.BuyBack(_hero, SecondsLeft))
        {
            activeGo.Refuse(refusal);
            return;
        }

        _givesWayAt = 0;
        SoundManager.Instance.PlaySound(paid);
        RefreshData(0);
    }
}
