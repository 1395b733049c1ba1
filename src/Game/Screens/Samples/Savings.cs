namespace Lampway;

/// <summary>
/// How a regular player grows between two battles: of all that he earns he lays a share aside for each kind of wish, and takes what the
/// menus offer as soon as its share can pay for it.
/// </summary>
public sealed class Savings
{
    const float ShareForNodes = .3f, ShareForHeroes = .5f;   // runes get the rest

    /// <summary>He pays for a level that costs no more than this part of what he has saved for heroes: the others must be earned.</summary>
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

    /// <summary>Each new point goes to the skill that lags behind, of equals to the active one.</summary>
    public static void TrainSkills(HeroItem hero)
    {
        var skills = Enumerable.Range(0, hero.Actives.Count + hero.Passives.Count).ToList();
        while (skills.FindAll(skill => hero.GetTrainingLimit(skill) == TrainingLimit.None) is { Count: > 0 } open)
            hero.GetSkill(open.MinBy(skill => hero.GetSkill(skill).level)).level++;
        hero.KeepSkills();
    }

    /// <summary>They join in the order of their prices.</summary>
    static HeroItem? NextHero =>
        Info.GetListHero().Where(hero => hero is { IsUnlock: false, JoiningPrice: not null, MapToWinFirst: null }).MinBy(hero => hero.JoiningPrice!.Quantity);

    /// <summary>The cheapest first; but for power-ups, which don't help in every battle, only what the stars alone open.</summary>
    static UpgradeNode? NextNode(float gems) =>
        (from kind in Enum.GetValues<StarType>()
         from node in Info.GetNodes(kind)
         where node.Hurdle == UpgradeHurdle.None && node.Gems <= (kind == StarType.HARD ? 0 : gems)
         select (UpgradeNode?)node).MinBy(node => node!.Value.Gems);

    /// <summary>He pays for all of them together, and then they count.</summary>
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
