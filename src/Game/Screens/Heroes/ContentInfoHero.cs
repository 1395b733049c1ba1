namespace Lampway;

/// <summary>The hero room's tab with all of a hero's stats: what is added to the hero's own ones, and how these compare with other heroes.</summary>
public class ContentInfoHero : ITabContentHeroInfo
{
    public Text title = null!, textPower = null!;

    public HeroStat lbHp = null!, lbAtkMax = null!, lbRangeAttack = null!, lbDef = null!, lbRes = null!, lbAtkSpd = null!, lbAtkRange = null!,
        lbCritRate = null!, lbCritDamage = null!, lbHpRegen = null!, lbLifeSteal = null!, lbMoveSpd = null!, lbRespawnTime = null!, lbCooldownReduction = null!;

    BaseHeroCacheData _total = null!, _base = null!;

    /// <summary>The heroes' stats at the shown hero's level, without any bonus. The bars compare the shown hero with them.</summary>
    List<BaseHeroCacheData> _heroes = [];

    public override void SetData(int heroId)
    {
        if (BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, heroId) is not { } hero)
            return;

        var info = BaseUser.Instance.InfoData;
        title.key = LocalizeKey.HERO_ROLE + heroId;
        textPower.text = $"{DataUtils.GetCombatPowerHero(heroId)}";
        _total = hero.Total;
        _base = hero[CacheType.Base];
        _heroes = [.. info.GetListHero().Select(it => BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, it.Id)!.CalculateBaseStats(info.GetLevelHero(heroId)))];

        Show(lbHp, it => it.Health);
        Show(lbDef, it => it.Armor);
        Show(lbRes, it => it.Resistance);
        Show(lbHpRegen, it => it.HpRegen);
        ShowRange(lbAtkMax, it => it.MinDamage, it => it.MaxDamage);
        ShowRange(lbRangeAttack, it => it.MinRangedDamage, it => it.MaxRangedDamage);

        Show(lbAtkSpd, it => 1 / it.AttackSpeed, word: DescriptionUtils.GetAttackSpeedText(_total.AttackSpeed));
        Show(lbAtkRange, it => it.AttackRange, word: DescriptionUtils.GetRangeText(_total.AttackRange));
        Show(lbMoveSpd, it => it.MoveSpeed, word: DescriptionUtils.GetMoveText(_total.MoveSpeed));

        Show(lbCritRate, it => it.CritChance * 100, unit: LocalizeUtils.Percent, most: 100);
        Show(lbCritDamage, it => it.CritDamage * 100, unit: LocalizeUtils.Percent);
        Show(lbLifeSteal, it => it.LifeSteal * 100, unit: LocalizeUtils.Percent);
        Show(lbCooldownReduction, it => it.CooldownReductionPercent * 100, unit: LocalizeUtils.Percent);
        Show(lbRespawnTime, it => it.RespawnTime, unit: LocalizeUtils.Seconds, isLessBetter: true);
    }

    /// <param name="most">The highest number that is shown. A higher value is shown as this one.</param>
    void Show(HeroStat stat, Func<BaseHeroCacheData, float> of, Func<string, string>? unit = null, string word = "", bool isLessBetter = false,
        float most = float.MaxValue)
    {
        var total = Math.Min(of(_total), most);
        var gained = Math.Min(isLessBetter ? of(_base) - of(_total) : of(_total) - of(_base), most);
        var bonus = gained >= HeroStat.LeastShown ? (isLessBetter ? "−" : "+") + Written(gained) : "";
        stat.Show(Written(total), bonus, word, ShareOf(of, isLessBetter));

        string Written(float value) => unit?.Invoke(HeroStat.Number(value)) ?? HeroStat.Number(value);
    }

    void ShowRange(HeroStat stat, Func<BaseHeroCacheData, float> least, Func<BaseHeroCacheData, float> most)
    {
        var (from, to) = (least(_total) - least(_base), most(_total) - most(_base));
        stat.Show(Range(least(_total), most(_total)), from >= HeroStat.LeastShown ? "+" + Range(from, to) : "", word: "", ShareOf(most, isLessBetter: false));
    }

    static string Range(float from, float to) => LocalizeUtils.Range(HeroStat.Number(from), HeroStat.Number(to));

    /// <summary>Where the hero's value lies, without bonuses, between the worst (0) and the best (1) of all heroes. Null if all are equal.</summary>
    float? ShareOf(Func<BaseHeroCacheData, float> of, bool isLessBetter)
    {
        var (least, most) = (_heroes.Min(of), _heroes.Max(of));
        if (most - least < HeroStat.LeastShown)
            return null;

        var share = (of(_base) - least) / (most - least);
        return isLessBetter ? 1 - share : share;
    }
}

/// <summary>One of a hero's stats: its value, how much is added to the hero's own, and a bar, green if the hero compares well with others.</summary>
public class HeroStat : Component
{
    public const float LeastShown = .005f;

    const float StrongFrom = .6f, LeastBar = .06f;

    public Text value = null!;
    public Node bar = null!;
    public Image fill = null!;
    public Picture strong = null!, usual = null!;

    public static string Number(float value) => value.ToString("0.00", Languages.Numbers);

    public void Show(string text, string bonus, string word, float? share)
    {
        value.text = text + (bonus != "" ? $" <color=green>({bonus})</color>" : "") + (word != "" ? $" ({word})" : "");
        bar.Active = share != null;
        fill.fill = Math.Max(share ?? 0, LeastBar);
        fill.picture = share >= StrongFrom ? strong : usual;
    }
}
