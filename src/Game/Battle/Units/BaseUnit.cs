namespace Lampway;

/// <summary>Anything that fights: a tower or its crew, a soldier, a hero or an enemy. Other files have its stats, hits, effects and clips.</summary>
public partial class BaseUnit : PooledObject, IStunAble, IRootingAble
{
    public int cost;
    public string myName = "";
    public Picture? myIcon, myAvatar;
    public List<UnitType> myType = [];
    public UnitSize mySize;

    /// <summary>The unit's part of the distance between two units in melee, in world units.</summary>
    public float distanceAttack = 0.3f;

    /// <summary>The offset from the unit's feet to the middle of its body.</summary>
    public Vector3 effectPoint;

    /// <summary>The offset from the unit's feet to the top of its head.</summary>
    public Vector3 effectHeadPoint;

    public BaseUnit? target;

    /// <summary>The opponents in sight, in the order in which they were noticed. Always empty for heroes, and for enemies who can't shoot.</summary>
    public readonly List<BaseUnit> enemyInSight = [];

    public bool canAttack, isDead, isStun, isSilent, isRooting, isTaunt, isImportal;
    public Signal<bool> onSilent = new();

    Aside? _aside;
    Signal _startAttackEvent = new();
    Action? _startAttackSkillEvent;
    Action _beDetectable = null!;
    IEnumerable<Wait> _immortality = null!;
    Routine _immortalTimer;
    float _immortalSeconds;
    int _layerPrevious;

    public virtual string MyName { get => myName; set => myName = value; }

    public bool IsDead => isDead || health <= 0;
    public virtual bool IsValidTarget => !IsDead;
    public bool IsBoss => IsType(UnitType.BOSS);

    /// <summary>The enemy that the unit fights, in melee or from afar. Null if there is none.</summary>
    public virtual BaseUnit? Opponent => target;

    public Vector3 Position => Node.WorldPosition;
    public Vector3 EffectPoint => Position + effectPoint;
    public Vector3 EffectHeadPoint => Position + effectHeadPoint;
    [Kept] public Vector3 EffectUnderPoint => Position;

    /// <summary>The offset from the unit's real position to where its figure is drawn. Counts for display and taps, not for the rules.</summary>
    public Vector3 DrawnAside => _aside?.by ?? Vector3.Zero;

    [Kept] public bool IsRooting { get => isRooting; set => isRooting = value; }
    [Kept] public bool IsTaunt { get => isTaunt; set => isTaunt = value; }

    /// <summary>True while the unit is stunned. Setting this calls `OnStunned` or `OnStunExpired`; `Stun` and `RemoveStun` don't.</summary>
    public bool IsStun
    {
        get => isStun;
        set
        {
            isStun = value;
            if (value)
                OnStunned();
            else
                OnStunExpired();
        }
    }

    public bool IsSilent
    {
        get => isSilent;
        set => onSilent.Raise(isSilent = value);
    }

    /// <summary>Goes up whenever the unit's object is switched off, as when it enters its pool. So callers can tell that it was reused.</summary>
    public int Life { get; private set; }

    public override void Created()
    {
        _immortality = Immortality();
        _beDetectable = () => SetUnitDetectAttack(true);
        _refuseDebuffs = HandleOnNewEffectAdded;
        _aside = Node.Get<Aside>();
        ListenToHits();
        ListenToFigure();
    }

    /// <summary>Prepares the unit for the battle: when it enters, also from its pool, and when it revives.</summary>
    public virtual void Init()
    {
        EndLeftOverEffects();
        ResetStats();
        enemyInSight.Clear();
        canAttack = true;
        isDead = false;
        IsStun = false;
        IsSilent = false;
        Light = Color.White;
        SetImportal(false);
        ResetHits();
    }

    public void Reset() => canAttack = false;

    public override void Deactivated() => Life++;

    public override void Destroyed()
    {
        onTriggerAnimation.Clear();
        onStartAnimation.Clear();
    }

    public bool IsType(UnitType type) => myType.Contains(type);

    public virtual void Stun(float time) => isStun = true;
    public virtual void RemoveStun() => isStun = false;
    public virtual void Rooting(float time) => isRooting = true;
    public virtual void RemoveRooting() => isRooting = false;

    public virtual void OnStunned() { }
    public virtual void OnStunExpired() { }
    public virtual void OnCancelCombat() { }
    [Kept] public virtual void OnHideAllObjEffect() { }

    /// <summary>Makes the unit immortal or mortal. Hits don't hurt an immortal unit, but it can be healed.</summary>
    public void SetImportal(bool importal)
    {
        isImportal = importal;
        if (!importal)
            _immortalTimer.Stop();
    }

    /// <summary>Makes the unit immortal for that many seconds from now, whatever time it had left. Lasts at least one tick. Not used.</summary>
    [Kept]
    public void SetImportal(float time)
    {
        _immortalTimer.Stop();
        isImportal = true;
        _immortalSeconds = time;
        _immortalTimer = Run(_immortality);
    }

    public virtual void SetLayer(int layer) => Node.Layer = layer;

    /// <summary>Lets sensors notice the unit, or hides it from them.</summary>
    public virtual void SetUnitDetectAttack(bool value)
    {
        if (Node.Layer != LayerConstants.DEFAULT)
            _layerPrevious = Node.Layer;
        Node.Layer = value ? _layerPrevious : LayerConstants.DEFAULT;
    }

    /// <summary>Hides the unit from all sensors for that many seconds.</summary>
    public virtual void SetUnitDeteckAttack(float time)
    {
        SetUnitDetectAttack(false);
        InvokeProxy.Iinvoke.CancelInvoke(this, _beDetectable);
        InvokeProxy.Iinvoke.Invoke(this, _beDetectable, time);
    }

    public void SetUnitDeteckAttackImmediately()
    {
        InvokeProxy.Iinvoke.CancelInvoke(this, _beDetectable);
        SetUnitDetectAttack(true);
    }

    /// <summary>Finds a living enemy in sight by its number, counted from the target (0) on. If there are too few, the target. Not used.</summary>
    [Kept]
    public virtual BaseUnit? FindEnemyDectected(int index)
    {
        for (var i = enemyInSight.IndexOf(target!); i >= 0 && i < enemyInSight.Count; i++)
        {
            if (enemyInSight[i].Exists() && !enemyInSight[i].isDead && index-- == 0)
                return enemyInSight[i];
        }
        return target;
    }

    [Kept] public virtual bool IsTarget(BaseUnit? unit) => target == unit;
    public virtual bool CanTarget() => true;
    [Kept] public virtual bool CanGetSoul() => true;

    /// <summary>Returns where a soldier (`target`) stands to fight this enemy at the place to which a taunt pulls it. Only for enemies.</summary>
    public virtual Vector3 GetCombatPointTaunt(BaseUnit target) => Vector3.Zero;

    /// <summary>The unit's feet, from which the places of its effects are measured, at the depth of its figure.</summary>
    public virtual Vector3 GetEffectPosition() => Position - new Vector3(0, 0, myAnimSkeleton?.nearer ?? 0);

    /// <summary>About where a hero or an enemy will be in that many seconds if nothing stops it. For other units, where they are now.</summary>
    public virtual Vector3 GetFuturePosition(float time) => Position;

    public virtual Vector3 GetEffectPointFuturePosition(float time) => GetFuturePosition(time) + effectPoint;

    public virtual void SelectUnit()
    {
        if (isDead || UIManager.Instance.isLock)
            return;

        EventManager.OnSelectUnit(this);
        UIManager.Instance.myUIState = UI_STATE.SELECT;
    }

    public virtual string GetUnitTagKey() => $"{id}";

    public string GetUnitTag() => LocalizeUtils.GetText(GetUnitTagKey());

    /// <summary>Registers a callback for when a tower that shoots begins an attack. Registered several times, it is still called once.</summary>
    public void RegisterListenStartAttackEvent(Action? callback)
    {
        if (callback != null)
            _startAttackEvent.PutLast(callback);
    }

    public void IgnorStartAttackEvent(Action callback) => _startAttackEvent -= callback;

    public void HandleOnStartAttack() => _startAttackEvent.Raise();

    /// <summary>Registers a skill that replaces the next shot of an archer tower. A skill that was still waiting for that is dropped.</summary>
    public void RegisterListenStartAttackSkillEvent(Action? callback) => _startAttackSkillEvent = callback ?? _startAttackSkillEvent;

    public void IgnorStartAttackSkillEvent() => _startAttackSkillEvent = null;

    public bool CheckCanSkillAttack() => _startAttackSkillEvent != null;

    public void HandleOnStartSkillAttack()
    {
        _startAttackSkillEvent?.Invoke();
        _startAttackSkillEvent = null;
    }

    /// <summary>Ends the immortality after its time. Not a delayed call, because a unit that cancels all of those would stay immortal.</summary>
    IEnumerable<Wait> Immortality()
    {
        yield return Wait.Seconds(_immortalSeconds);
        isImportal = false;
    }
}
