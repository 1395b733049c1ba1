namespace Lampway;

/// <summary>
/// The button that revives a dead hero for gold. The sooner he will revive by himself, the lower the price.
/// The button is grey while the gold isn't enough.
/// </summary>
public class BuyBackHeroItemUI : Component
{
    const float PriceSeconds = .5f;

    /// <summary>How many seconds the button to revive a hero for gold refuses presses at first. The player may have meant the portrait.</summary>
    const float GuardSeconds = .5f;

    /// <summary>All that is seen of the button. Shown while the hero is dead.</summary>
    public Node activeGo = null!;

    /// <summary>Makes the button grey. Shown while the player can't buy the hero back.</summary>
    public Node blockGo = null!;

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

        // The price falls all the time. If every change were shown, nobody could read it.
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
