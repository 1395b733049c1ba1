namespace Lampway;

/// <summary>Whether the hero uses it by himself, or the player casts it from its button.</summary>
public enum SkillType { AUTO, CONTROL }

/// <summary>Of those that he uses by himself: whether it only reacts to what happens, or takes the place of an attack.</summary>
public enum AutoSkillType { PASSIVE, ACTIVE }

/// <summary>One of a hero's skills, at the level that it has for the whole battle.</summary>
public class BaseSkillHero : Component
{
    public BaseHero myHero = null!;
    public SkillType typeSkill;
    public AutoSkillType myType;

    /// <summary>The player aims it at a point; else it is cast at once, where he stands.</summary>
    public bool moveToUse = true;

    Action _beReady = null!;
    Action<string> _onClipEvent = null!;
    double _readyAt;

    public ISkillData? skillData { get; private set; }

    /// <summary>Its row in the table; -1 if it isn't learned.</summary>
    public int Level { get; private set; } = -1;

    /// <summary>From how far he casts it; 0 means from anywhere.</summary>
    public float range { get; protected set; }

    /// <summary>How far round its point it reaches, which the player sees while aiming; 0 if it strikes no circle there.</summary>
    public virtual float region => 0;

    /// <summary>That circle lies round the hero himself, wherever the player aims.</summary>
    public virtual bool IsAroundHero => false;

    /// <summary>How far from the hero it runs, if it strikes all between him and its point and beyond: a strip of twice its <see cref="region"/>.</summary>
    public virtual float lineLength => 0;

    /// <summary>From the cast until its blow lands.</summary>
    public virtual float SecondsToBlow => 0;

    /// <summary>When the blow of the last cast lands.</summary>
    public double LandsAt { get; protected set; }

    /// <summary>Seconds, as in the table.</summary>
    public float m_cooldown { get; private set; }

    /// <summary>The same, shortened by what the hero has now.</summary>
    public float cooldown => StatsUtils.CalculateReduceSkillCooldown(m_cooldown, myHero.CooldownReducePercent);

    public float CooldownLeft => IsReady ? 0 : (float)Math.Max(_readyAt - World.Clock.Now, 0);
    public bool IsReady { get; set; }

    /// <summary>Where it was last cast.</summary>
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

    /// <summary>The player's cast.</summary>
    public virtual void PlaySkill(Vector3 position)
    {
        EventManager.OnHeroSkill(myHero);
        SkillPosition = position;
    }

    /// <summary>The hero's own, at his opponent.</summary>
    public virtual void PlaySkill() => SkillPosition = (myHero.target ?? myHero).Position;

    public virtual SkillButtonData GetSkillButtonData() => new(cooldown);

    /// <summary>In place of a cooldown that is running.</summary>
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

    /// <summary>Takes so many seconds off a running cooldown, but for a last moment. Only the skill on the button moves its ring.</summary>
    public void ReduceCooldown(float seconds)
    {
        if (CooldownLeft <= StatsUtils.MIN_SKILL_COOLDOWN_REDUCE || seconds <= 0 || myHero.isDead)
            return;

        var left = StatsUtils.ClampSkillCooldownReduction(CooldownLeft - seconds);
        StartCooldown(left);
        if (myHero.skillModule.GetSkillCurrent() == this)
            myHero.skillModule.btnSkillUI?.UpdateTimeCooldownRemain(left, left / cooldown);
    }

    /// <summary>Hears the events of the hero's clips, once it is learned.</summary>
    protected virtual void HandleTriggerEvent(string eventName) { }

    /// <summary>The hero plays that clip and does nothing else meanwhile.</summary>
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

    /// <summary>The hero attacks on meanwhile: the clip is sped up just enough to be over before his next attack, which would cut it off.</summary>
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

    /// <summary>Tells of all the living who stand in that circle, or step into it within a moment.</summary>
    protected static void FindAround(Vector3 place, float radius, Action<BaseUnit> onFound, int layer = LayerConstants.ENEMY_ONLY, float seconds = 0.2f, int atMost = 0) =>
        CircleColliderBullet.FindAround(place, radius, onFound, layer, seconds, atMost);

    float NumberIfAny(string column) => skillData?.IsExistParam(column) == true ? skillData.GetParam(column, Level, isPercent: false) : 0;
}

/// <summary>The same with a record of its own, which it reads at its level: <c>data.damage[Level]</c>.</summary>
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

/// <summary>The skill on his button: he casts it at a point, and it cools down.</summary>
public abstract class ActiveSkillHero<T> : BaseSkillHero<T> where T : CooldownSkillData
{
    public override void PlaySkill(Vector3 position)
    {
        base.PlaySkill(position);
        Perform(AnimationType.SKILL0, SoundType.SKILL0);
        StartCooldown(cooldown);
        LandsAt = World.Clock.Now + SecondsToBlow;
    }

    /// <summary>From the cast until his clip says so.</summary>
    protected float SecondsTo(string clipEvent) => myHero.animationModule.SecondsTo(clipEvent, myHero.GetAnimationName(AnimationType.SKILL0));
}

/// <summary>One that takes the place of an attack whenever it has cooled down.</summary>
/// <param name="isReadyAtOnce">Else the first comes a full cooldown into the battle.</param>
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
