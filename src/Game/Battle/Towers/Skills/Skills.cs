namespace Lampway;

/// <summary>How one skill stands on one tower or soldier: how far it is bought, and whether it has cooled down.</summary>
public class Skills
{
    public const int NotBought = -1;

    public BaseSkill skill = null!;
    public int level = NotBought;
    public bool isReady = true;

    Signal _onReady = new();
    Component? _caller;

    Action Ready => field ??= ReadyForSkill;

    public bool CheckUnlocked() => level > NotBought;

    /// <summary>As new: not bought, and with no cooldown or listener of its last owner's life.</summary>
    public void Reset()
    {
        CancelCooldown();
        level = NotBought;
        isReady = true;
        _onReady.Clear();
    }

    /// <summary>Its owner leaves play, and it is never ready again. The level stays: what is still in the air may go by it.</summary>
    public void Retire()
    {
        CancelCooldown();
        isReady = false;
    }

    /// <summary>From now, however long it still had to wait.</summary>
    /// <param name="caller">Owns the delayed call.</param>
    public void StartCooldown(Component caller, float time)
    {
        CancelCooldown();
        isReady = false;
        _caller = caller;
        InvokeProxy.Iinvoke.Invoke(caller, Ready, time);
    }

    public void ReadyForSkill()
    {
        isReady = true;
        _onReady.Raise();
    }

    /// <summary>It is held once. If the skill is ready now, all listeners hear so at once.</summary>
    public void RegisterListenReadySkillEvent(Action? listener)
    {
        if (listener == null)
            return;

        _onReady.PutLast(listener);
        if (isReady)
            _onReady.Raise();
    }

    [Kept] public void IgnorReadySkillEvent(Action listener) => _onReady -= listener;

    void CancelCooldown()
    {
        if (_caller != null)
            InvokeProxy.Iinvoke.CancelInvoke(_caller, Ready);
    }
}
