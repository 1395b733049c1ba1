namespace Lampway;

/// <summary>
/// The button that revives a dead hero for gold. The price falls with the time until he revives by himself. The button is grey while the gold isn't enough.
/// </summary>
public class BuyBackHeroItemUI : Component
{
    const float PriceSeconds = .5f;

    /// <summary>How long the button ignores presses after it has appeared, in seconds. The player may have meant to press something else.</summary>
    const float GuardSeconds = .5f;

    /// <summary>Shown while the hero is dead, and while the player can't buy him back.</summary>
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

        // The price changes ten times per second. Shown that often, nobody could read it.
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
