namespace Lampway;

/// <summary>Something that an enemy does in place of an attack whenever it has cooled down, or else by a rule of its own.</summary>
public class BaseSkillEnemy : Component
{
    public enum SKILL_TYPE { ACTIVE, PASSIVE }

    public BaseEnemy enemy = null!;

    /// <summary>The enemy itself only ever chooses an active one.</summary>
    public SKILL_TYPE skillType;
    public bool isReady;

    IEnumerable<Wait>? _ending;
    Routine _routineSkill;
    float _timeOut;

    /// <summary>Its row in the table: one for each difficulty.</summary>
    public int Level => data.Level;

    // A skill that got no numbers is never ready.
    SkillData data { get => field!; set; }

    Action Ready => field ??= SetReady;
    Action HandBack => field ??= () =>
    {
        enemy.canAttack = true;
        enemy.readyToAttack = true;
        enemy.UpdateAIState();
    };

    /// <summary>Each time its enemy enters the battle.</summary>
    public virtual void SetData(SkillData data)
    {
        this.data = data;
        isReady = true;
    }

    /// <summary>For its table; none if it reads no table.</summary>
    public virtual SkillAllLevelData? NewRecord() => null;

    /// <summary>For a shot that reads them itself.</summary>
    public SkillData GetData() => data;

    /// <summary>Nothing of this life reaches into the next.</summary>
    public override void Deactivated() => InvokeProxy.Iinvoke.DropInvoke(this);

    public virtual bool CheckCondition() => isReady && enemy.CheckCanSkill();

    public virtual void PlaySkill() => StartCooldown();

    /// <summary>The seconds until its enemy does anything else.</summary>
    public virtual float GetDurationSkill() => enemy.attackSpeed;

    public virtual void StartCooldown()
    {
        isReady = false;
        InvokeProxy.Iinvoke.Invoke(this, Ready, data.Cooldown);
    }

    public virtual void SetReady() => isReady = true;

    /// <summary>By a rule of its own, in place of the cooldown that is running.</summary>
    public void SetReady(bool ready)
    {
        isReady = ready;
        InvokeProxy.Iinvoke.CancelInvoke(this, Ready);
    }

    /// <summary>After so many seconds its enemy fights or walks on.</summary>
    [Kept] public void EndSkill(float timeOut) => InvokeProxy.Iinvoke.Invoke(this, HandBack, timeOut);

    /// <summary>The same, but as soon as the clip is over if that is sooner. Its enemy begins no attack before the time is out.</summary>
    [Kept]
    public void StartEndSkillRoutine(float timeOut)
    {
        _routineSkill.Stop();
        _timeOut = timeOut;
        _routineSkill = Run(_ending ??= IEEndSkill());
    }

    IEnumerable<Wait> IEEndSkill()
    {
        yield return Wait.NextTick;
        enemy.SetReadyAttack(_timeOut);
        var elapsed = World.Clock.Delta;
        for (; elapsed < _timeOut && !enemy.IsAnimating(enemy.clips.idle); elapsed += World.Clock.Delta)
            yield return Wait.NextTick;

        enemy.canAttack |= elapsed >= enemy.attackSpeed;
        enemy.UpdateAIState();
    }
}

/// <summary>The same with a record of its own, which it reads at its level: <c>data.damage[Level]</c>.</summary>
public abstract class BaseSkillEnemy<T> : BaseSkillEnemy where T : SkillAllLevelData
{
    public T data { get => field!; private set; }

    protected override IEnumerable<string> Mistakes()
    {
        List<BaseSkillEnemy> skills = [];
        enemy.Node.GetAll(skills);
        if (EnemyDataLoader.OwnRecord(enemy.id, skills.IndexOf(this)) is { } record and not T)
            yield return $"{GetType().Name} can't read {record.GetType().Name}, which enemy {enemy.id} has for this skill";
    }

    public override SkillAllLevelData NewRecord() => Activator.CreateInstance<T>();

    public override void SetData(SkillData data)
    {
        this.data = (T)data.Levels;
        base.SetData(data);
    }
}
