namespace Lampway;

// A hero's stats are fixed when the battle begins. A level gained in it heals him, but only makes him stronger from the next battle on.
public partial class BaseHero
{
    public Signal OnExpChange = new();

    public int level { get; set; }

    /// <summary>All experience that the hero has ever earned, and how much he needs for the next level.</summary>
    public float exp { get; set; }
    public float exp_up_level { get; set; }

    /// <summary>After how many seconds without a fight the hero begins to rest.</summary>
    public float timeCooldownRally => dataModule.BaseHeroData?.cooldownRegenRate ?? 0;

    /// <summary>The hero's speed on long ways, if he can fly or ride there.</summary>
    public float moveSpeedFast => dataModule.Stats.MoveSpeedFast;

    /// <summary>Reports the hero's new level. The profile only gets it when the battle is over.</summary>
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
