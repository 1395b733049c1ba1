namespace Lampway;

/// <summary>AUTO: the hero uses the skill by himself. CONTROL: the player uses it with its button.</summary>
public enum SkillType { AUTO, CONTROL }

/// <summary>For skills that a hero uses by himself. ACTIVE: replaces an attack. PASSIVE: works without that.</summary>
public enum AutoSkillType { PASSIVE, ACTIVE }

/// <summary>One of a hero's skills, at the level that it has for the whole battle.</summary>
public class BaseSkillHero : Component
{
    public BaseHero myHero = null!;
    public SkillType typeSkill;
    public AutoSkillType myType;

    /// <summary>True if the player aims the skill at a point. False if it is used at once, where the hero stands.</summary>
    public bool moveToUse = true;

    Action _beReady = null!;
    Action<string> _onClipEvent = null!;
    double _readyAt;

    public ISkillData? skillData { get; private set; }

    /// <summary>The skill's row in its table; -1 if the hero hasn't learned it.</summary>
    public int Level { get; private set; } = -1;

    /// <summary>Column "range" of the skill's table, or 0. For most active skills, how close to the aimed point he must be; 0 for anywhere.</summary>
    public float range { get; protected set; }

    /// <summary>The radius of the circle, or half the width of the strip, that an active skill strikes. With 0, aiming shows no mark.</summary>
    public virtual float region => 0;

    /// <summary>True if the skill strikes round the hero himself, wherever the player aims.</summary>
    public virtual bool IsAroundHero => false;

    /// <summary>The length of the strip hit by the skill, from the hero on; 0 for a circle. The strip is twice <see cref="region"/> wide.</summary>
    public virtual float lineLength => 0;

    /// <summary>The seconds from the start of an active skill until it strikes or, if that is earlier, chooses its victims.</summary>
    public virtual float SecondsToBlow => 0;

    /// <summary>When the last use of the active skill strikes or chooses its victims, in seconds of the world's clock.</summary>
    public double LandsAt { get; protected set; }

    /// <summary>The cooldown in seconds, as in the table.</summary>
    public float m_cooldown { get; private set; }

    /// <summary>The cooldown in seconds, shortened by the bonuses that the hero has now.</summary>
    public float cooldown => StatsUtils.CalculateReduceSkillCooldown(m_cooldown, myHero.CooldownReducePercent);

    public float CooldownLeft => IsReady ? 0 : (float)Math.Max(_readyAt - World.Clock.Now, 0);
    public bool IsReady { get; set; }

    /// <summary>The point at which the skill was last aimed.</summary>
    public Vector3 SkillPosition { get; private set; }

    public override void Created()
    {
        _beReady = () => IsReady = true;
        _onClipEvent = HandleTriggerEvent;
    }

    public virtual void SetDataAllLevel(ISkillData? data) => skillData = data;

    public virtual void SetData(int level)
    {
        Level = level;
        IsReady = level >= 0;
        myHero.onTriggerAnimation -= _onClipEvent;
        if (!IsReady)
            return;

        myHero.onTriggerAnimation += _onClipEvent;
        m_cooldown = NumberIfAny("cooldown");
        range = NumberIfAny("range");
    }

    public virtual bool CheckCondition() => IsReady && myHero.CheckCanUseSkill();

    /// <summary>Uses the skill at a point that the player has chosen.</summary>
    public virtual void PlaySkill(Vector3 position)
    {
        EventManager.OnHeroSkill(myHero);
        SkillPosition = position;
    }

    /// <summary>Lets the hero use the skill by himself.</summary>
    public virtual void PlaySkill() => SkillPosition = (myHero.target ?? myHero).Position;

    public virtual SkillButtonData GetSkillButtonData() => new(cooldown);

    /// <summary>Starts a cooldown. Replaces one that is still running.</summary>
    public virtual void StartCooldown(float seconds)
    {
        IsReady = false;
        _readyAt = World.Clock.Now + seconds;
        InvokeProxy.Iinvoke.Invoke(this, _beReady, seconds);
    }

    public virtual void StopCooldown()
    {
        InvokeProxy.Iinvoke.CancelInvoke(this, _beReady);
        IsReady = true;
    }

    /// <summary>Shortens a cooldown that is running, but leaves a last moment of it. Does nothing while the hero is dead.</summary>
    public void ReduceCooldown(float seconds)
    {
        if (CooldownLeft <= StatsUtils.MIN_SKILL_COOLDOWN_REDUCE || seconds <= 0 || myHero.isDead)
            return;

        var left = StatsUtils.ClampSkillCooldownReduction(CooldownLeft - seconds);
        StartCooldown(left);
        if (myHero.skillModule.GetSkillCurrent() == this)
            myHero.skillModule.btnSkillUI?.UpdateTimeCooldownRemain(left, left / cooldown);
    }

    /// <summary>Called for each event in the hero's clips, if the skill is learned.</summary>
    protected virtual void HandleTriggerEvent(string eventName) { }

    /// <summary>Plays the clip. Until it is over, the hero doesn't attack and, if this is his active skill, takes no orders.</summary>
    protected void Perform(AnimationType animation, SoundType sound) => Perform(myHero.GetAnimationName(animation), sound);

    /// <inheritdoc cref="Perform(AnimationType, SoundType)"/>
    protected void Perform(string clip, SoundType sound)
    {
        myHero.soundModule?.PlaySound(sound);
        Perform(clip);
    }

    /// <inheritdoc cref="Perform(AnimationType, SoundType)"/>
    protected void Perform(string clip, float speed = 1)
    {
        myHero.animationModule.PlayOnce(clip, speed);
        myHero.skillModule.BeginPlaying(myHero.GetDurationAnim(clip) / speed, isActive: typeSkill == SkillType.CONTROL);
    }

    /// <summary>Plays the clip while the hero goes on attacking. Sped up if needed, so that his next attack doesn't cut it off.</summary>
    protected void PerformInPassing(string clip, SoundType sound)
    {
        myHero.soundModule?.PlaySound(sound);
        myHero.animationModule.PlayOnce(clip, Math.Max(1, myHero.animationModule.SecondsFor(clip) / StatsUtils.ClampAttackSpeed(myHero.attackSpeed)));
    }

    /// <inheritdoc cref="SkillNumber.Attack"/>
    protected void Attack(BaseUnit enemy, float damage, DamageType damageType, AttackType attackType) =>
        SkillNumber.Attack(new(myHero), enemy, damage, damageType, attackType);

    /// <inheritdoc cref="SkillNumber.Hurt"/>
    protected void Hurt(BaseUnit enemy, float damage, DamageType damageType, AttackType attackType) =>
        SkillNumber.Hurt(new(myHero), enemy, damage, damageType, attackType);

    /// <summary>Calls onFound for living enemies in the circle, or entering it within that many seconds. Another layer finds other units.</summary>
    protected static void FindAround(Vector3 place, float radius, Action<BaseUnit> onFound, int layer = LayerConstants.ENEMY_ONLY, float seconds = 0.2f, int atMost = 0) =>
        CircleColliderBullet.FindAround(place, radius, onFound, layer, seconds, atMost);

    float NumberIfAny(string column) => skillData?.IsExistParam(column) == true ? skillData.GetParam(column, Level, isPercent: false) : 0;
}

/// <summary>A hero's skill whose table has its own class. Read a column at the current level like this: <c>data.damage[Level]</c>.</summary>
public abstract class BaseSkillHero<T> : BaseSkillHero where T : UnitSkillData
{
    protected T data { get => field!; private set; }

    protected override IEnumerable<string> Mistakes()
    {
        if (!typeof(T).Name.StartsWith($"{(HeroType)myHero.id}SkillData"))
            yield return $"{GetType().Name} is no skill of {(HeroType)myHero.id}";
    }

    public override void SetDataAllLevel(ISkillData? data)
    {
        this.data = (T)data!;
        base.SetDataAllLevel(data);
    }
}

/// <summary>The skill on a hero's button. The player uses it at a point, and then it cools down.</summary>
public abstract class ActiveSkillHero<T> : BaseSkillHero<T> where T : CooldownSkillData
{
    public override void PlaySkill(Vector3 position)
    {
        base.PlaySkill(position);
        Perform(AnimationType.SKILL0, SoundType.SKILL0);
        StartCooldown(cooldown);
        LandsAt = World.Clock.Now + SecondsToBlow;
    }

    /// <summary>The seconds from the start of the skill until its clip raises that event.</summary>
    protected float SecondsTo(string clipEvent) => myHero.animationModule.SecondsTo(clipEvent, myHero.GetAnimationName(AnimationType.SKILL0));
}

/// <summary>A skill that can replace an attack whenever it has cooled down.</summary>
/// <param name="isReadyAtOnce">If false, the skill first has to cool down when the battle begins.</param>
public abstract class RecurringSkillHero<T>(AnimationType animation, SoundType sound, bool isReadyAtOnce = false) : BaseSkillHero<T> where T : CooldownSkillData
{
    public override void SetData(int level)
    {
        base.SetData(level);
        if (IsReady && !isReadyAtOnce)
            StartCooldown(cooldown);
    }

    public override void PlaySkill()
    {
        base.PlaySkill();
        Perform(animation, sound);
        StartCooldown(cooldown);
    }
}
