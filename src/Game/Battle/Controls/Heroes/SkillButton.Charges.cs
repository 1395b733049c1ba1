namespace Lampway;

// The skill button's charges: each use of the skill takes one, and each cooldown brings one back. So far, every skill has only one.
public partial class SkillButton
{
    public SkillCooldown skillCooldown = null!;
    public Node stack = null!;
    public Text stackLb = null!;
    public SoundClip readySound = null!;

    double _refillsAt;

    public bool IsAvailable { get; private set; }
    public int Charges { get; private set; }

    int MostCharges => Math.Max((int)Data!.Value.stack, 1);
    Action OnRefilled => field ??= Refill;
    Action OnPaused => field ??= OfferNextCharge;
    float SecondsToRefill => (float)(_refillsAt - World.Clock.Now);

    /// <summary>Takes a charge. Called when the hero really starts the skill, not when the player orders it.</summary>
    public void CompleteSkill()
    {
        if (Data == null)
            return;

        if (_order == Order.Aiming)
            UIManager.Instance.myUIState = UI_STATE.FREE;
        Close();

        // The cooldown counts as it is at this moment, with everything that shortens it.
        var data = Skill.GetSkillButtonData();
        Data = data;
        if (Charges == MostCharges)
            RefillIn(data.cooldown);
        SetCharges(Charges - 1, isAvailable: false);

        if (Charges > 0)
        {
            skillCooldown.Play(data.time_stack, isUsable: true);
            InvokeProxy.Iinvoke.Invoke(this, OnPaused, data.time_stack);
            return;
        }

        skillCooldown.Play(SecondsToRefill);
        _hero.UseAllSkillStack();
    }

    /// <param name="time">Seconds until the dead hero revives with all charges, or 0 when he has.</param>
    public void UpdateDead(float time)
    {
        if (Data == null)
            return;

        if (_order != Order.None)
            CancelSkill();
        Recharge(isAvailable: time <= 0);
        if (time > 0)
            skillCooldown.Play(time);
        else
            skillCooldown.RunOut();
    }

    [Kept] public float GetfillAmoundCurrent() => skillCooldown.Fill;

    /// <summary>Shortens the wait for the next charge to that many seconds. The given share of the button is dark at first.</summary>
    public void UpdateTimeCooldownRemain(float cooldown, float fillAmount)
    {
        if (Data == null || Charges == MostCharges)
            return;

        RefillIn(cooldown);
        skillCooldown.Play(cooldown, fillAmount, isUsable: Charges > 0);
    }

    void Recharge(bool isAvailable)
    {
        InvokeProxy.Iinvoke.DropInvoke(this);
        SetCharges(MostCharges, isAvailable);
    }

    /// <summary>Brings back a charge after that many seconds. Never at once, because the charge that it replaces may not have been taken yet.</summary>
    void RefillIn(float seconds)
    {
        _refillsAt = World.Clock.Now + seconds;
        InvokeProxy.Iinvoke.Invoke(this, OnRefilled, Math.Max(seconds, float.Epsilon));
    }

    void Refill()
    {
        if (Charges == 0)
            SoundManager.Play(readySound);
        SetCharges(Charges + 1, IsAvailable || Charges == 0);
        if (Charges < MostCharges)
            RefillIn(Data!.Value.cooldown);
        ShowRefill();
    }

    /// <summary>Allows the next charge to be used, after the short pause. If the skill needs a place, usually starts to aim it.</summary>
    void OfferNextCharge()
    {
        SetCharges(Charges, isAvailable: true);
        ShowRefill();
        if (_order == Order.None && Skill.moveToUse && _hero.CheckCanAutoSelectSkill())
            Aim();
    }

    void ShowRefill()
    {
        if (Charges < MostCharges)
            skillCooldown.Play(SecondsToRefill, SecondsToRefill / Data!.Value.cooldown, isUsable: true);
    }

    void SetCharges(int charges, bool isAvailable)
    {
        Charges = Math.Max(charges, 0);
        IsAvailable = isAvailable;
        stack.Active = MostCharges > 1;
        myImage.look = frame.look = Charges > 0 && (isAvailable || !_hero.isDead) ? Look.Normal : Look.Grey;
        stackLb.Write($"{Charges}");
    }
}
