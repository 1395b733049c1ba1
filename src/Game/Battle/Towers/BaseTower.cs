namespace Lampway;

/// <summary>What stands on a build spot, and is upgraded and sold there. Until it is put into play it is only a preview, and does nothing.</summary>
public partial class BaseTower : BaseUnit, IUpdateRangedAttack
{
    /// <summary>Its crew speaks up once the hammers have fallen silent.</summary>
    const float VoiceDelaySeconds = .7f;

    /// <summary>Levels count from 0; only the last has more branches than one.</summary>
    public int level, branch;

    /// <summary>The templates that it can become: those of its family's next level, by their branch.</summary>
    public BaseTower[] nextLevelTower = [];
    public int sellValue;
    public bool unsellable;

    /// <summary>How far from it its soldiers may be sent: now, and when it is built.</summary>
    public float rallyRange, maxRallyRange;

    public TowerPointController? myPoint;
    public TowerLook? myLook;
    [Authored] public TowerSound BuildTowerVoices = new();

    protected virtual TowerPerks Perks => field ??= new(this);

    /// <summary>Its row in its family's table.</summary>
    public int GetTowerId() => level + branch;

    /// <summary>As levels name it that forbid it.</summary>
    public TowerInfo Info => new(id, level, branch);

    public override void Created()
    {
        base.Created();
        if (myLook != null)
            effectHeadPoint = new(0, myLook.Height, 0);
    }

    /// <summary>As it comes from the pool: it shows what would stand here.</summary>
    public override void PoolReset()
    {
        myPoint = null;
        myLook?.ShowGhost();
    }

    /// <summary>Puts it into play, as the tower of that spot.</summary>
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

    /// <summary>The next stage takes its place, and becomes its spot's tower.</summary>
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

    /// <summary>It leaves play, sold or replaced.</summary>
    public virtual void OnInactive()
    {
        SellSkills();
        Perks.End();
        SetLayer(LayerConstants.DEFAULT);
        TowerSpawner.Instance.PushTower(this);
        RemoveAllEffect();   // not before: while it stands, the next halo takes over from the last
        TowerSpawner.Instance.StandingChanged.Raise();
    }

    public void PlayBuildVoice() => Say(BuildTowerVoices);

    public virtual int GetCost() => cost;
    public virtual int GetSellCost() => sellValue;

    public virtual bool CheckCanShowRangeTower() => true;
    public virtual void UpdateRanged(float attackRange) => this.attackRange = attackRange;

    public override void SelectUnit() => myPoint?.OnPressed();
    public override string GetUnitTagKey() => $"tower/tower_tag_{id}";

    /// <summary>The family's own part of being put into play. The skills, which may need it, begin afterwards.</summary>
    protected virtual void SubInitTower() { }

    /// <summary>Puts its successor into play, while it still stands itself.</summary>
    protected virtual void HandOverTo(BaseTower next) => next.InitTower(myPoint!);

    static void Say(TowerSound voices) => SoundManager.Instance.PlayVoiceSound(voices.GetClip(-1));
}

/// <summary>A unit whose sensor follows its range.</summary>
[Kept]
public interface IUpdateRangedAttack
{
    void UpdateRanged(float attackRange);
}

public class TowerSound() : SoundSet(ratio: 100);
