namespace Lampway;

// A hero's levels. One that he gains in battle heals him fully, but doesn't make him stronger in that battle.
public partial class BaseHero
{
    public Signal OnExpChange = new();

    public int level { get; set; }

    /// <summary>The hero's total experience, which counts on from level to level.</summary>
    public float exp { get; set; }

    /// <summary>The total experience above which the hero reaches the next level.</summary>
    public float exp_up_level { get; set; }

    /// <summary>How many seconds the hero must stand idle before he begins to rest, which heals him.</summary>
    public float timeCooldownRally => dataModule.BaseHeroData?.cooldownRegenRate ?? 0;

    /// <summary>How fast Azarish flies, and Graldur rides his sledge, over long ways, in world units per second. Others don't use this.</summary>
    public float moveSpeedFast => dataModule.Stats.MoveSpeedFast;

    /// <summary>What the event HeroLevelUp reports in a battle: the hero with his new level, which the profile doesn't have yet.</summary>
    HeroItem Risen => field ??= new() { Id = id };

    bool CanLevelUp => level < LockScene.Instance.LimitMaxLevelHero;

    public void GainExp(float amount)
    {
        if (isDead || !CanLevelUp)
            return;

        var before = level;
        exp += amount;
        while (exp > exp_up_level && CanLevelUp)
            exp_up_level = StatsUtils.GetExpHeroUpLevel(++level);
        if (level > before)
            LevelUp();
        OnExpChange.Raise();
    }

    protected virtual void LoadData()
    {
        skillModule.LoadSkill();
        dataModule.Load();
        _perks.Load(dataModule.BaseHeroData);
    }

    void LevelUp()
    {
        SetHealth(maxHealth, 0);
        Glow();
        soundModule?.PlaySound(SoundType.LEVEL_UP);
        btnHeroUI?.UpdateExpUpLevel();
        if (dataModule.OwnItem is not { } item)
            return;

        Risen.Level = level;
        Risen.Exp = item.Exp;
        this.PostEvent(EventID.HeroLevelUp, Risen);
    }
}
