namespace Lampway;

/// <summary>A tower on a build spot. Until it is built, it is only a preview and does nothing.</summary>
public partial class BaseTower : BaseUnit, IUpdateRangedAttack
{
    /// <summary>How many seconds a new tower's crew waits before it speaks, so that the sound of the hammers is over.</summary>
    const float VoiceDelaySeconds = .7f;

    /// <summary>`level`: from 0 to 3. `branch`: which specialisation the tower is, from 0; on lower levels always 0.</summary>
    public int level, branch;

    /// <summary>The templates to which this one can be upgraded, by their branch.</summary>
    public BaseTower[] nextLevelTower = [];
    public int sellValue;
    public bool unsellable;

    /// <summary>How far from the tower the player can send its soldiers, in world units.</summary>
    public float rallyRange;

    /// <summary>The <see cref="rallyRange"/> that the tower gets when it is built, in world units.</summary>
    public float maxRallyRange;

    public TowerPointController? myPoint;
    public TowerLook? myLook;
    [Authored] public TowerSound BuildTowerVoices = new();

    protected virtual TowerPerks Perks => field ??= new(this);

    /// <summary>The tower's row in the table of its family.</summary>
    public int GetTowerId() => level + branch;

    /// <summary>The kind of this tower: its family, level and branch.</summary>
    public TowerInfo Info => new(id, level, branch);

    public override void Created()
    {
        base.Created();
        if (myLook != null)
            effectHeadPoint = new(0, myLook.Height, 0);
    }

    /// <summary>Shows the tower as a preview when it comes from its pool.</summary>
    public override void PoolReset()
    {
        myPoint = null;
        myLook?.ShowGhost();
    }

    /// <summary>Puts the tower into play on that build spot.</summary>
    public virtual void InitTower(TowerPointController point)
    {
        Init();
        SetLayer(LayerConstants.TOWER);
        Node.WorldPosition = point.Position;
        myPoint = point;
        point.myTower = this;
        rallyRange = maxRallyRange;
        MyName = LocalizeUtils.GetTowerName(id, GetTowerId());

        myLook?.Build(isUpgrade: level > 0);
        ForgetSkills();
        Perks.Begin(Record);
        SubInitTower();
        InitSkill();
        TowerSpawner.Instance.StandingChanged.Raise();
        InvokeProxy.Iinvoke.Invoke(this, PlayBuildVoice, VoiceDelaySeconds);
    }

    /// <summary>Replaces the tower by its next level, on the same build spot.</summary>
    public virtual void OnUpgrade(int branch)
    {
        var next = TowerSpawner.Instance.GetTower(nextLevelTower[branch]);
        HandOverTo(next);
        next.myLook?.Replace(myLook);
        OnInactive();
    }

    public virtual void OnSell()
    {
        myLook?.Crumble();
        OnInactive();
    }

    /// <summary>Takes the tower out of play when it is sold or replaced.</summary>
    public virtual void OnInactive()
    {
        SellSkills();
        Perks.End();
        SetLayer(LayerConstants.DEFAULT);
        TowerSpawner.Instance.PushTower(this);
        RemoveAllEffect();   // not earlier, because on a standing tower another aura takes over when one ends
        TowerSpawner.Instance.StandingChanged.Raise();
    }

    public void PlayBuildVoice() => Say(BuildTowerVoices);

    public virtual int GetCost() => cost;
    public virtual int GetSellCost() => sellValue;

    public virtual bool CheckCanShowRangeTower() => true;
    public virtual void UpdateRanged(float attackRange) => this.attackRange = attackRange;

    public override void SelectUnit() => myPoint?.OnPressed();
    public override string GetUnitTagKey() => $"tower/tower_tag_{id}";

    /// <summary>Called when the tower is put into play, for what its family adds. The skills begin afterwards, because they may need it.</summary>
    protected virtual void SubInitTower() { }

    /// <summary>Puts the next tower into play while this one still stands.</summary>
    protected virtual void HandOverTo(BaseTower next) => next.InitTower(myPoint!);

    static void Say(TowerSound voices) => SoundManager.Instance.PlayVoiceSound(voices.GetClip(-1));
}

/// <summary>A unit that can be given another attack range. Not used.</summary>
[Kept]
public interface IUpdateRangedAttack
{
    void UpdateRanged(float attackRange);
}

public class TowerSound() : SoundSet(ratio: 100);
