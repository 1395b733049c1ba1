namespace Lampway;

/// <summary>
/// The button of a hero's active skill. Once it is pressed, the player's next tap on the map chooses the place for the skill.
/// Its charges are in a separate file.
/// </summary>
public partial class SkillButton : Component, ISkillButton
{
    /// <summary>The player's order to use the skill: none, still being aimed, or given to the hero, who may first have to come into range.</summary>
    enum Order { None, Aiming, Given }

    /// <summary>For how many seconds at most a pointer on the button shows the card that explains the skill. Later, it would hide the map.</summary>
    const float ReadingSeconds = 8;

    static readonly PerWorld<Listeners> All = new(() => new());

    public Image myImage = null!, frame = null!;
    public Node face = null!, selectedGo = null!;
    public HeldSign lockGo = null!;
    public SoundClip? refusal;
    public Button button = null!;
    public TipCard card = null!;

    /// <summary>The template of the mark that shows what the skill would hit. Its copy lies on the battle's ground.</summary>
    public AimMark aimMark = null!;

    BaseHero _hero = null!;
    AimMark _mark = null!;
    Func<bool>? _isHeld;
    Order _order;
    double _readUntil;

    /// <summary>Called when the aiming of a skill begins. Listeners must remove themselves.</summary>
    public static event Action<BaseSkillHero> OnSelected { add => All.Value.Selected += value; remove => All.Value.Selected -= value; }

    /// <summary>Called with the button when the aiming of its skill begins.</summary>
    [Kept] public static event Action<SkillButton> OnButtonPressed { add => All.Value.Pressed += value; remove => All.Value.Pressed -= value; }

    /// <summary>The skill's cooldown and charges. Null if the hero has no active skill.</summary>
    public SkillButtonData? Data { get; private set; }

    BaseSkillHero Skill => _hero.skillModule.GetSkillCurrent()!;
    EventManager.ControlEvent1 OnPointGiven => field ??= HandleTargetDone;
    EventManager.NoParamEvent OnStateChanged => field ??= StopAiming;
    bool IsHeld => _hero.isStun || _hero.isSilent;

    public void Init(BaseHero hero, SkillButtonData? data)
    {
        _hero = hero;
        Data = data;
        SetCanSkill(true);
        if (data == null)
            return;

        myImage.picture = BaseData.Instance.GetImageFromResources(PathUtils.HeroSkillIcon(hero.id, 0));
        skillCooldown.Clear();
        Recharge(isAvailable: true);
        _mark ??= aimMark.Node.Copy(hero.Node.Parent).Get<AimMark>()!;
    }

    public override void Step()
    {
        if (!button.IsPointedAt)
            _readUntil = World.Clock.RealNow + ReadingSeconds;
        else if (_order != Order.None)
            _readUntil = 0;
        card.Show(button.IsPointedAt && World.Clock.RealNow < _readUntil ? Skill : null);
    }

    public override void Destroyed() => StopListening();

    public void SetCanSkill(bool canSkill) => Node.Active = canSkill && Data != null;

    public void OnPressed()
    {
        _readUntil = 0;
        if (!IsAvailable || IsHeld)
            face.Refuse(refusal);
        else if (_hero.skillModule.canSkill && !Skill.moveToUse)
            CastAt(_hero.Position);
        else if (_order != Order.None)
            CancelSkill();
        else if (_hero.skillModule.canSkill)
            Aim();
    }

    public bool CheckIsSelect() => _order != Order.None;

    [Kept]
    public void TryDeselect()
    {
        if (CheckIsSelect())
            OnPressed();
    }

    /// <summary>Cancels the player's order to use the skill, or its aiming. No charge is lost.</summary>
    public void CancelSkill()
    {
        var wasAiming = _order == Order.Aiming;
        StopAiming();
        _hero.CancelSkill();

        // If the point is already given, the next tap may belong to another control.
        if (wasAiming)
            UIManager.Instance.myUIState = UI_STATE.FREE;
    }

    public void UpdateLock()
    {
        selectedGo.Active = false;
        lockGo.ShowWhile(_isHeld ??= () => IsHeld && !_hero.isDead);
    }

    void Aim()
    {
        var manager = UIManager.Instance;
        manager.CloseCurrentUI(isFree: false);
        EventManager.OnDeselectUnit(manager.currentUnit);

        // This also ends the aiming of every other button.
        manager.myUIState = UI_STATE.TARGET;

        _order = Order.Aiming;
        selectedGo.Active = true;
        EventManager.TargetDone += OnPointGiven;
        EventManager.UIStateChanged += OnStateChanged;
        SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.SKILL_SELECT);
        _hero.SelectSkillHero();
        _mark.Follow(Skill);
        All.Value.Selected.Raise(Skill);
        All.Value.Pressed.Raise(this);
    }

    /// <summary>Tries to order the skill at the tapped point.</summary>
    /// <param name="isSuccess">False if the point isn't allowed. <see cref="UIManager"/> then ends the aiming.</param>
    void HandleTargetDone(Vector3 point, bool isSuccess)
    {
        if (!isSuccess)
            return;

        StopListening();
        if (IsHeld)
        {
            // The point is lost. Once the hero is free again, the next press only resets the button.
            _order = Order.Given;
            _mark.Leave();
            face.Refuse(refusal);
            return;
        }

        _mark.Stay(point);
        CastAt(point);
    }

    void CastAt(Vector3 point)
    {
        _order = Order.Given;
        _hero.Skill(point);

        // A hero who is still busy with the last charge takes no order, so the button must not wait for him.
        if (!_hero.skillModule.skillActiveReady)
            StopAiming();
    }

    void StopAiming()
    {
        if (_order == Order.Aiming)
            _hero.CancelSelectSkillHero();
        if (_order != Order.None)
            _mark.Leave();
        Close();
    }

    void Close()
    {
        _order = Order.None;
        selectedGo.Active = false;
        StopListening();
    }

    void StopListening()
    {
        EventManager.TargetDone -= OnPointGiven;
        EventManager.UIStateChanged -= OnStateChanged;
    }

    sealed class Listeners
    {
        public Signal<BaseSkillHero> Selected = new();
        public Signal<SkillButton> Pressed = new();
    }
}
