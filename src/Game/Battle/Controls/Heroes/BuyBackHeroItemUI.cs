namespace Lampway;

/// <summary>Buys a fallen hero back. The price falls with the seconds that he would stay away; while it is too high, the button is grey.</summary>
public class BuyBackHeroItemUI : Component
{
    const float PriceSeconds = .5f;

    /// <summary>It comes up under a finger that may be about to do something else. For so long that finger buys nothing.</summary>
    const float GuardSeconds = .5f;

    /// <summary>Shown while he is dead, and while he can't be bought back.</summary>
    public Node activeGo = null!, blockGo = null!;

    public Text goldLb = null!;
    public SoundClip? paid, refusal;

    BaseHero? _hero;
    HeroButton? _portrait;
    float _secondsSinceWritten;
    double _opensAt;
    bool _couldBuy;

    static BuyBackHeroService Service => BuyBackHeroService.Instance;

    float SecondsLeft => _portrait!.GetCooldownDeadRemain();

    public void SetHero(BaseHero hero, HeroButton portrait)
    {
        _hero = hero;
        _portrait = portrait;
    }

    public void RefreshData(float deltaTime)
    {
        if (_hero == null)
            return;

        var isNew = _hero.isDead && !activeGo.Active;
        activeGo.Active = _hero.isDead;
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

        SoundManager.Instance.PlaySound(paid);
        RefreshData(0);
    }
}
