namespace Lampway;

/// <summary>A tower whose soldiers the player can send to another place.</summary>
public interface HasUnitTower
{
    void HandleOnRallyDone(Vector3 position, bool isSuccess);

    /// <summary>Stops waiting for the player to choose a new place for the soldiers.</summary>
    void HandleOnRallyCancel();
}

/// <summary>A tower that keeps a few soldiers on the road, and replaces the dead, one at a time. Its stats are those of each soldier.</summary>
public class BarrackTower : BaseTower, HasUnitTower, IUpdateStatChange
{
    const float DoorOpenSeconds = 1;

    static readonly Vector2 Doorstep = new(0, -.2f);

    public int numOfSoldier = 3, soldierId;

    /// <summary>How many seconds after a new soldier the barracks can train the next. A new or upgraded barracks gets all at once.</summary>
    public float timeTrainNewSoldier;

    public Puppet? door;
    public SoundClip? rallySound, recruitSound;

    /// <summary>The changes that the tower now passes on to its soldiers. New ones get them too, because all lose a change when it ends.</summary>
    readonly Dictionary<StatType, StatChange> _changes = [];
    readonly TowerRallyModule _flag = new();

    public TowerTrainTroopModule<Soldier> trainModule { get => field ??= new(numOfSoldier); private set; }

    public List<Soldier> Troops => trainModule.Troops;
    public Vector3 rallyPoint => _flag.rallyPoint;

    Action Ready => field ??= ReadyToTrain;
    Action Shut => field ??= () => door?.Play("close");
    Action<CombatEvent> ClaimKill => field ??= hit => OnKill.Raise(hit);
    Action<CombatEvent> Fallen => field ??= _ => Perks.StrengthenComrades();

    protected override BarrackPerks Perks => field ??= new(this);

    public override void InitBaseTowerData(BaseUnitData data, int levelUpgrade, int levelUpgradeStarPurple)
    {
        base.InitBaseTowerData(data, levelUpgrade, levelUpgradeStarPurple);
        soldierId = ((BarrackTowerData)data).SoldierId;
    }

    public override void OnInactive()
    {
        foreach (var soldier in Troops)
            Discharge(soldier).OnSell();
        Troops.Clear();
        _flag.Reset();
        HandleOnRallyCancel();
        door?.Play(AnimationConstants.IDLE);
        base.OnInactive();
    }

    /// <summary>Called when the body of a dead soldier has left the field.</summary>
    public void OnSoldierGetKilled(Soldier soldier)
    {
        Troops.Remove(Discharge(soldier));
        TrainIfReady();
    }

    public void HandleOnRallyDone(Vector3 position, bool isSuccess)
    {
        if (!isSuccess)
            return;

        _flag.Rally(position);
        foreach (var soldier in Troops)
            soldier.SetNewRallyPoint(rallyPoint);
        SoundManager.Instance.PlaySound(rallySound);
    }

    public void HandleOnRallyCancel()
    {
        EventManager.RallyDone -= HandleOnRallyDone;
        EventManager.UIStateChanged -= HandleOnRallyCancel;
    }

    public void UpdateStatChange(StatType statType, StatChange changes)
    {
        _changes[statType] = _changes.GetValueOrDefault(statType) + changes;
        foreach (var soldier in Troops)
        {
            if (!soldier.isDead)
                soldier.ChangeStat(statType, changes);
        }
    }

    public override bool CheckCanShowRangeTower() => false;
    public override void UpdateRanged(float attackRange) { }

    protected override IEnumerable<string> Mistakes() =>
        maxRallyRange <= 0 || timeTrainNewSoldier <= 0 ? ["maxRallyRange and timeTrainNewSoldier must be above 0"] : base.Mistakes();

    protected override void SubInitTower()
    {
        if (!_flag.isRally)
            _flag.Rally(myPoint!.defaultPos);
        trainModule = new(numOfSoldier) { ignore_armor_resistance_percent = Perks.IgnoredDefence };
        _changes.Clear();
        for (var i = Troops.Count; i < numOfSoldier; i++)
            TrainNewSoldier();
    }

    /// <summary>Puts the next barracks into play, with the same flag. Its soldiers take over the places and fights of the living old ones.</summary>
    protected override void HandOverTo(BaseTower next)
    {
        var successor = (BarrackTower)next;
        successor._flag.Rally(rallyPoint);
        base.HandOverTo(next);
        foreach (var old in Troops)
        {
            successor.SoldierAt(old.soldierRallyModule.id)?.OnUpgradeFrom(old);
            Discharge(old).OnReplaced();
        }
        Troops.Clear();
    }

    protected override void OnSkillUpgraded(int index)
    {
        foreach (var soldier in Troops)
            soldier.UpgradeSkill(index, mySkills[index].level);
    }

    void ReadyToTrain()
    {
        trainModule.IsNewTroopReady = true;
        TrainIfReady();
    }

    void TrainIfReady()
    {
        if (!trainModule.CanTrainTroop)
            return;

        TrainNewSoldier();
        SoundManager.Instance.PlaySound(recruitSound);
    }

    void TrainNewSoldier()
    {
        if (SoldierSpawner.Instance.GetSoldier(soldierId) is not { } soldier)
            return;

        soldier.Node.WorldPosition = MapController.OnMap(Position.AsVector2() + Doorstep);
        soldier.Init(this, rallyPoint, FreeSlot());
        soldier.armorPenetrate = soldier.resistancePenetrade = trainModule.ignore_armor_resistance_percent;
        for (var i = 0; i < mySkills.Count; i++)
            soldier.UpgradeSkill(i, mySkills[i].level);
        foreach (var (stat, change) in _changes)
            soldier.ChangeStat(stat, change);
        soldier.OnKill += ClaimKill;
        soldier.OnGetKilled += Fallen;
        trainModule.AddTroop(soldier);

        InvokeProxy.Iinvoke.Invoke(this, Ready, timeTrainNewSoldier);
        door?.Play("open");
        InvokeProxy.Iinvoke.Invoke(this, Shut, DoorOpenSeconds);
    }

    /// <summary>Stops listening to a soldier, which another barracks may get from the pool. Returns the same soldier.</summary>
    Soldier Discharge(Soldier soldier)
    {
        soldier.OnKill -= ClaimKill;
        soldier.OnGetKilled -= Fallen;
        return soldier;
    }

    int FreeSlot()
    {
        var slot = 0;
        while (SoldierAt(slot) != null)
            slot++;
        return slot;
    }

    Soldier? SoldierAt(int slot)
    {
        foreach (var soldier in Troops)
        {
            if (soldier.soldierRallyModule.id == slot)
                return soldier;
        }
        return null;
    }
}
