namespace Lampway;

/// <summary>Spends a simulated player's gems on upgrades and heroes, as regular players do between battles. Those for runes are only saved.</summary>
public sealed class Savings
{
    const float ShareForNodes = .3f;    // the share of earned gems that a simulated player saves for upgrades
    const float ShareForHeroes = .5f;   // the share of earned gems that a simulated player saves for heroes and their levels

    /// <summary>The simulated player buys a hero's next level if it costs at most this share of the gems saved for heroes.</summary>
    const float SmallChange = .05f;

    float _forNodes, _forHeroes;

    public float ForRunes { get; set; }

    static Info Info => BaseUser.Instance.InfoData;

    public void Spend(int earned)
    {
        _forNodes += earned * ShareForNodes;
        _forHeroes += earned * ShareForHeroes;
        ForRunes += earned * (1 - ShareForNodes - ShareForHeroes);

        RaiseNodes();
        while (NextHero is { JoiningPrice: { } price } hero && price.Quantity <= _forHeroes && hero.Join())
            _forHeroes -= price.Quantity;
        foreach (var hero in Info.GetListHero().Where(hero => hero.IsUnlock))
            Train(hero);
    }

    /// <summary>Gives each new point to the skill with the lowest level. If several are equal, the active skill comes first.</summary>
    public static void TrainSkills(HeroItem hero)
    {
        var skills = Enumerable.Range(0, hero.Actives.Count + hero.Passives.Count).ToList();
        while (skills.FindAll(skill => hero.GetTrainingLimit(skill) == TrainingLimit.None) is { Count: > 0 } open)
            hero.GetSkill(open.MinBy(skill => hero.GetSkill(skill).level)).level++;
        hero.KeepSkills();
    }

    /// <summary>The cheapest hero that can join now.</summary>
    static HeroItem? NextHero =>
        Info.GetListHero().Where(hero => hero is { IsUnlock: false, JoiningPrice: not null, MapToWinFirst: null }).MinBy(hero => hero.JoiningPrice!.Quantity);

    /// <summary>The cheapest upgrade for which these gems are enough. Upgrades of power-ups only count if they are free.</summary>
    static UpgradeNode? NextNode(float gems) =>
        (from kind in Enum.GetValues<StarType>()
         from node in Info.GetNodes(kind)
         where node.Hurdle == UpgradeHurdle.None && node.Gems <= (kind == StarType.HARD ? 0 : gems)
         select (UpgradeNode?)node).MinBy(node => node!.Value.Gems);

    /// <summary>Buys upgrades while the gems saved for them last. Pays for all of them together, then applies them.</summary>
    void RaiseNodes()
    {
        var gems = 0;
        var kinds = new HashSet<StarType>();
        while (NextNode(_forNodes - gems) is { } node)
        {
            gems += node.Gems;
            kinds.Add(node.Kind);
            node.Raise();
        }
        _forNodes -= gems;
        RewardUtils.AddSpentData(new BaseItem(0, gems, ItemType.Ruby), isSaveData: false, "upgrades");
        foreach (var kind in kinds)
            Info.ApplyUpgrades(kind);
    }

    void Train(HeroItem hero)
    {
        while (hero.GetLevelPrice() is { } price && price.Quantity <= _forHeroes * SmallChange && hero.BuyLevel(hero.Level + 1))
            _forHeroes -= price.Quantity;
        TrainSkills(hero);
    }
}
