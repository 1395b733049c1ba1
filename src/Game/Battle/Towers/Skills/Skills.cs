namespace Lampway;

/// <summary>The state of one skill on one tower or soldier: its level, and whether it is ready.</summary>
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

    /// <summary>Resets the skill: it isn't bought, and has no cooldown and no listeners.</summary>
    public void Reset()
    {
        CancelCooldown();
        level = NotBought;
        isReady = true;
        _onReady.Clear();
    }

    /// <summary>Called when the tower leaves play. The skill isn't ready until it is reset, but keeps its level for shots in the air.</summary>
    public void Retire()
    {
        CancelCooldown();
        isReady = false;
    }

    /// <summary>Starts a cooldown of that many seconds. Replaces one that is still running.</summary>
    /// <param name="caller">The component that owns the delayed call.</param>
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

    /// <summary>Adds a listener, called whenever the skill has cooled down. If the skill is ready now, all listeners are called at once.</summary>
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
