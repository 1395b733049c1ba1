namespace Lampway;

// His numbers are fixed as he takes the field. A level gained there heals him, and makes him stronger from the next battle on.
public partial class BaseHero
{
    public Signal OnExpChange = new();

    public int level { get; set; }

    /// <summary>All that he ever earned, and above how much his level ends.</summary>
    public float exp { get; set; }
    public float exp_up_level { get; set; }

    /// <summary>The seconds of peace after which he rests.</summary>
    public float timeCooldownRally => dataModule.BaseHeroData?.cooldownRegenRate ?? 0;

    /// <summary>For those who have a faster way to go far.</summary>
    public float moveSpeedFast => dataModule.Stats.MoveSpeedFast;

    /// <summary>Tells of his new levels. The player's own record gets them only when the battle is over.</summary>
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
