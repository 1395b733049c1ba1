namespace Lampway;

/// <summary>A skill of an enemy. Most replace an attack when their cooldown is over. Others have their own rule for when they are used.</summary>
public class BaseSkillEnemy : Component
{
    public enum SKILL_TYPE { ACTIVE, PASSIVE }

    public BaseEnemy enemy = null!;

    /// <summary>When the enemy could attack, it may use an ACTIVE skill instead. PASSIVE skills work by themselves.</summary>
    public SKILL_TYPE skillType;
    public bool isReady;

    IEnumerable<Wait>? _ending;
    Routine _routineSkill;
    float _timeOut;

    /// <summary>The row of the skill's table that counts, from 0. There is one for each difficulty.</summary>
    public int Level => data.Level;

    // The skill's numbers and its level. Null if it got none; then it is never ready.
    SkillData data { get => field!; set; }

    Action Ready => field ??= SetReady;
    Action HandBack => field ??= () =>
    {
        enemy.canAttack = true;
        enemy.readyToAttack = true;
        enemy.UpdateAIState();
    };

    /// <summary>Sets the skill's numbers and makes it ready, unless a subclass lets it wait. Called each time its enemy enters the battle.</summary>
    public virtual void SetData(SkillData data)
    {
        this.data = data;
        isReady = true;
    }

    /// <summary>Creates the record that will read the skill's table. Null if the skill has no type of record of its own.</summary>
    public virtual SkillAllLevelData? NewRecord() => null;

    /// <summary>Returns the skill's numbers. Not used.</summary>
    public SkillData GetData() => data;

    /// <summary>Cancels all delayed calls. The enemy's object may be reused, and they would affect the next enemy.</summary>
    public override void Deactivated() => InvokeProxy.Iinvoke.DropInvoke(this);

    public virtual bool CheckCondition() => isReady && enemy.CheckCanSkill();

    public virtual void PlaySkill() => StartCooldown();

    /// <summary>Seconds from the start of the skill until the enemy can attack again, if nothing slows or interrupts it.</summary>
    public virtual float GetDurationSkill() => enemy.attackSpeed;

    public virtual void StartCooldown()
    {
        isReady = false;
        InvokeProxy.Iinvoke.Invoke(this, Ready, data.Cooldown);
    }

    public virtual void SetReady() => isReady = true;

    /// <summary>Makes the skill ready or not ready, and cancels a running cooldown.</summary>
    public void SetReady(bool ready)
    {
        isReady = ready;
        InvokeProxy.Iinvoke.CancelInvoke(this, Ready);
    }

    /// <summary>Lets the enemy fight or walk on after that many seconds.</summary>
    [Kept] public void EndSkill(float timeOut) => InvokeProxy.Iinvoke.Invoke(this, HandBack, timeOut);

    /// <summary>Like <see cref="EndSkill"/>, but the enemy can walk on as soon as its clip is over. In a fight, it waits for the full time.</summary>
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

/// <summary>A skill with its own type of record. It reads the value for its level: <c>data.damage[Level]</c>.</summary>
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
