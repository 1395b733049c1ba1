/*
 * Links one hero to his controls: presses, selection, health, experience and the wait for his
 * revival. The hero must be assigned before Init, which hides the portrait if there is none and
 * otherwise sets up the skill and buy-back buttons too. A press selects the hero, and his
 * HeroSelected event then asks the UIManager to open this portrait. While it is open it listens
 * for the chosen target and passes that point to the hero. Availability, set by UpdateDead,
 * decides whether a press selects or is refused.
 */
namespace Lampway;

/// <summary>A hero's portrait, which shows his health and level. While it is selected, the next tap on the map tells him where to go.</summary>
public class HeroButton : Component, UIGameplay
{
    /// <summary>A hero's health bar is red, on his portrait and on the map, while he has less than this share of his full health.</summary>
    public const float LowHealth = .3f;

    public Sprite heroIcon = null!;
    public Image frame = null!, healthBar = null!, expBar = null!;
    public Picture healthyFill = null!, woundedFill = null!;
    public Text level = null!;
    public Node face = null!, badge = null!, goFocus = null!;
    public SkillCooldown mask = null!;
    public HeldSign lockGo = null!;
    public SoundClip? refusal;
    public SkillButton mySkill = null!;
    public BuyBackHeroItemUI buyBack = null!;

    Func<bool>? _isStunned;
    bool _isAvailable, _isSelected;
    /// <summary>
    /// The level last written on the portrait, 0 before the first writing.
    /// </summary>
    int _level;

    public BaseHero? myHero
    {
        get;
        set
        {
            // The old hero's events are released before the field changes, so assigning null is
            // enough to detach the portrait.
            field?.HeroSelected -= HandleHeroSelected;
            field?.OnExpChange -= HandleOnUpExp;
            field = value;
            field?.HeroSelected += HandleHeroSelected;
            field?.OnExpChange += HandleOnUpExp;
        }
    }

    bool UIGameplay.IsOpen => _isSelected;

    BaseHero Hero => myHero!;

    public void Init()
    {
        Node.Active = myHero != null;
        if (myHero == null)
            return;

        mySkill.Init(Hero, Hero.skillModule.GetSkillCurrent()?.GetSkillButtonData());
        buyBack.SetHero(Hero, this);
        heroIcon.picture = BaseData.Instance.GetImageFromResources(PathUtils.HeroBattleIcon(Hero.id, Hero.SkinId));
        mask.Clear();
        SetAvailable(true);
        UpdateExpUpLevel();
    }

    public override void Destroyed()
    {
        StopListening();
        myHero = null;
    }

    public void OnPressed()
    {
        if (CheckIsSelect())
            UIManager.Instance.CloseCurrentUI(isFree: true);
        else if (_isAvailable)
            Hero.SelectUnit();
        else
            face.Refuse(refusal);
    }

    public UI_STATE GetUIType() => UI_STATE.TARGET;

    public void Open()
    {
        _isSelected = true;
        goFocus.Active = true;
        frame.Node.Punch(.1f, .3f).RealTime();
        EventManager.TargetDone += HandleTargetDone;
        EventManager.UIStateChanged += Close;
    }

    public void Close()
    {
        // Close can also come from UIStateChanged, so a repeated call must not deselect the hero
        // again.
        if (!_isSelected)
            return;

        _isSelected = false;
        goFocus.Active = false;
        StopListening();
        EventManager.OnDeselectUnit(Hero);
    }

    public bool CheckIsSelect() => _isAvailable && _isSelected;

    [Kept]
    public void TryDeselect()
    {
        if (CheckIsSelect())
            OnPressed();
    }

    /// <param name="healthAmount">The hero's health, as a share of his full health.</param>
    public void UpdateHealthUI(float healthAmount)
    {
        healthBar.fill = healthAmount;
        // A share of exactly .3 still counts as healthy; .29 shows the wounded fill.
        healthBar.picture = healthAmount < LowHealth ? woundedFill : healthyFill;
    }

    public void UpdateExpUpLevel()
    {
        // The first call finds _level at 0, so the badge doesn't jump when the battle's portrait
        // is set up.
        if (_level > 0 && Hero.level > _level)
            badge.Punch(.7f, .6f).RealTime();
        // _level is stored here, before HandleOnUpExp reads it to choose the bar's limits.
        level.Write($"{_level = Hero.level}");
        HandleOnUpExp();
    }

    /// <param name="time">Seconds until the dead hero revives, or 0 when he has.</param>
    public void UpdateDead(float time)
    {
        // The selection ends first, because CheckIsSelect is false for an unavailable hero and a
        // press could no longer close it.
        if (_isSelected)
            UIManager.Instance.CloseCurrentUI(isFree: true);

        SetAvailable(time <= 0);
        if (time > 0)
            mask.Play(time);
        else
            mask.RunOut();
    }

    /// <summary>Returns the seconds until the hero revives, or 0 while he is alive.</summary>
    public float GetCooldownDeadRemain() => _isAvailable ? 0 : mask.SecondsLeft;

    public void UpdateLock() => lockGo.ShowWhile(_isStunned ??= () => Hero.isStun && !Hero.isDead);

    void SetAvailable(bool isAvailable)
    {
        _isAvailable = isAvailable;
        heroIcon.look = frame.look = isAvailable ? Look.Normal : Look.Grey;
        UpdateHealthUI(isAvailable ? 1 : 0);
    }

    void HandleHeroSelected()
    {
        if (_isAvailable && !_isSelected)
            UIManager.Instance.TryOpenUI(this);
    }

    void HandleTargetDone(Vector3 point, bool isSuccess)
    {
        if (isSuccess)
            Hero.HandleOnSelectPosition(MapController.OnMap(point.AsVector2()));
    }

    void HandleOnUpExp()
    {
        var (begin, end) = (StatsUtils.GetExpHeroUpLevel(_level - 1), StatsUtils.GetExpHeroUpLevel(_level));
        // With limits of 100 and 300, 350 experience gives 250 / 200, which is cut to a full bar.
        // Equal limits divide by 1 instead of 0.
        expBar.fill = Math.Clamp((Hero.exp - begin) / Math.Max(end - begin, 1), 0, 1);
    }

    void StopListening()
    {
        EventManager.TargetDone -= HandleTargetDone;
        EventManager.UIStateChanged -= Close;
    }
}
