namespace Lampway;

/// <summary>Compound Interest: a <see cref="BurningEffect"/> on an enemy near Azarish adds to his gauge. Once full, it gives strong shots.</summary>
public class AzarishSkill3 : BaseSkillHero<AzarishSkillData3>
{
    const float MAX_STACK = 100, FlightSeconds = 0.35f, AfterglowSeconds = 0.1f;

    public RangeUnit debtors = null!;
    public StackBar gauge = null!;

    /// <summary>Shown on Azarish while he lives and has strong shots left.</summary>
    public Node ready = null!;

    public SoundClip fullSound = null!;

    /// <summary>The strong shot for each of Azarish's outfits.</summary>
    public List<BulletSkill3Azarish> shots = [];

    int _shotsFired;

    Action<Component, object?> OnBurn => field ??= (_, unit) => HandleStack((BaseUnit)unit!);
    Action<BaseUnit?> OnArrived => field ??= _ => myHero.OnHeroDealDamageAttack.Raise();

    public float StackCurrent { get; private set; }

    /// <summary>While Azarish is dead, hides the sign that he has strong shots. He still has them when he revives.</summary>
    public override void Created()
    {
        base.Created();
        myHero.OnGetKilled += _ => ready.Active = false;
        myHero.OnHeroRevive += _ => ready.Active = IsReady;
    }

    public override void SetData(int level)
    {
        base.SetData(level);
        gauge.SetMaxStack(IsReady ? MAX_STACK : 0);
        Fill(0);
        debtors.SetRange(range);
    }

    public override void Activated() => EventDispatcher.Instance.RegisterListener(EventID.OnBurnUnit, OnBurn);

    public override void Deactivated() => EventDispatcher.StopListening(EventID.OnBurnUnit, OnBurn);

    /// <summary>Shoots a strong shot instead of a plain one. Returns false if Azarish has none.</summary>
    public bool TryShoot(BaseUnit enemy)
    {
        if (!IsReady)
            return false;

        BulletSpawner.Take(myHero.ForSkin(shots), myHero.FirePoint)
            .Init(data.damage[Level] + myHero.resistance * data.percentConvertResist[Level], FlightSeconds, myHero, enemy, OnArrived, AfterglowSeconds);
        if (++_shotsFired >= data.limitBullet[Level])
            Fill(0);
        return true;
    }

    void HandleStack(BaseUnit unit)
    {
        if (Level >= 0 && StackCurrent < MAX_STACK && !myHero.isDead && debtors.listUnitDetect.Contains(unit))
            Fill(StackCurrent + data.stack[Level]);
    }

    void Fill(float stack)
    {
        StackCurrent = stack;
        IsReady = stack >= MAX_STACK;
        ready.Active = IsReady;
        _shotsFired = 0;
        gauge.SetStack(stack);
        if (IsReady)
            SoundManager.Play(fullSound);
    }
}
