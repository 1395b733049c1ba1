namespace Lampway;

/// <summary>Whatever fights: a tower and its crew, a soldier, a hero, an enemy. Its stats, hits, effects and clips have a file each.</summary>
public partial class BaseUnit : PooledObject, IStunAble, IRootingAble
{
    public int cost;
    public string myName = "";
    public Picture? myIcon, myAvatar;
    public List<UnitType> myType = [];
    public UnitSize mySize;

    /// <summary>Two units in melee stand the sum of theirs apart.</summary>
    public float distanceAttack = 0.3f;

    /// <summary>From its feet to the middle of its body, and to the top of its head.</summary>
    public Vector3 effectPoint, effectHeadPoint;

    public BaseUnit? target;

    /// <summary>In the order in which they were noticed.</summary>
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

    /// <summary>Whom it fights, near or far.</summary>
    public virtual BaseUnit? Opponent => target;

    public Vector3 Position => Node.WorldPosition;
    public Vector3 EffectPoint => Position + effectPoint;
    public Vector3 EffectHeadPoint => Position + effectHeadPoint;
    [Kept] public Vector3 EffectUnderPoint => Position;

    /// <summary>From where it stands to where its figure is drawn: a thing for the eye alone.</summary>
    public Vector3 DrawnAside => _aside?.by ?? Vector3.Zero;

    [Kept] public bool IsRooting { get => isRooting; set => isRooting = value; }
    [Kept] public bool IsTaunt { get => isTaunt; set => isTaunt = value; }

    /// <summary>Unlike <see cref="Stun"/> and <see cref="RemoveStun"/>, it calls <see cref="OnStunned"/> or <see cref="OnStunExpired"/>.</summary>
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

    /// <summary>Counts on whenever it leaves the field: whoever holds a unit from a pool can tell that it is another one by now.</summary>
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

    /// <summary>Each time it enters the battle, also from its pool.</summary>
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

    /// <summary>An immortal unit can only be healed.</summary>
    public void SetImportal(bool importal)
    {
        isImportal = importal;
        if (!importal)
            _immortalTimer.Stop();
    }

    /// <summary>For so many seconds from now, however long it was to last before, and at least for a tick.</summary>
    [Kept]
    public void SetImportal(float time)
    {
        _immortalTimer.Stop();
        isImportal = true;
        _immortalSeconds = time;
        _immortalTimer = Run(_immortality);
    }

    public virtual void SetLayer(int layer) => Node.Layer = layer;

    /// <summary>Hides it from all sensors, or shows it to them again.</summary>
    public virtual void SetUnitDetectAttack(bool value)
    {
        if (Node.Layer != LayerConstants.DEFAULT)
            _layerPrevious = Node.Layer;
        Node.Layer = value ? _layerPrevious : LayerConstants.DEFAULT;
    }

    /// <summary>No sensor notices it for so many seconds from now.</summary>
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

    /// <summary>Counts the living in sight, from its target on; if there aren't so many, it is the target.</summary>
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

    /// <summary>Where it walks to when that unit taunts it.</summary>
    public virtual Vector3 GetCombatPointTaunt(BaseUnit target) => Vector3.Zero;

    /// <summary>Where it is drawn, and so what it wears: a keeper stands out in front of those who throng round his feet.</summary>
    public virtual Vector3 GetEffectPosition() => Position - new Vector3(0, 0, myAnimSkeleton?.nearer ?? 0);

    /// <summary>Where it will stand in so many seconds.</summary>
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

    /// <summary>It is called once at the beginning of every attack, however often it was registered.</summary>
    public void RegisterListenStartAttackEvent(Action? callback)
    {
        if (callback != null)
            _startAttackEvent.PutLast(callback);
    }

    public void IgnorStartAttackEvent(Action callback) => _startAttackEvent -= callback;

    public void HandleOnStartAttack() => _startAttackEvent.Raise();

    /// <summary>One skill at a time waits to take the place of the next attack.</summary>
    public void RegisterListenStartAttackSkillEvent(Action? callback) => _startAttackSkillEvent = callback ?? _startAttackSkillEvent;

    public void IgnorStartAttackSkillEvent() => _startAttackSkillEvent = null;

    public bool CheckCanSkillAttack() => _startAttackSkillEvent != null;

    public void HandleOnStartSkillAttack()
    {
        _startAttackSkillEvent?.Invoke();
        _startAttackSkillEvent = null;
    }

    /// <summary>No delayed call, or a unit that cancels all of those would stay immortal.</summary>
    IEnumerable<Wait> Immortality()
    {
        yield return Wait.Seconds(_immortalSeconds);
        isImportal = false;
    }
}
