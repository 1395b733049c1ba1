using Lampway.Item;

namespace Lampway.Tests;

/// <summary>Tests that upgrades do in battle what the stage on their screen shows.</summary>
public class UpgradeStageTests : TowerTest
{
    const int Minutes = 60, Highest = ConfigStatics.LimitItemUpgradeLevel;

    static Info Info => BaseUser.Instance.InfoData;

    /// <param name="health">The part of its health that the victim has. Some upgrades only strike wounded enemies once more.</param>
    [TestCase(StarType.NORMAL, TowerType.Archer, 0)]
    [TestCase(StarType.NORMAL, TowerType.Mage, 4)]
    [TestCase(StarType.NORMAL, TowerType.Golem, 1)]
    [TestCase(StarType.CHALLENGE, TowerType.Archer, 1, UpgradeShow.StrawArmor)]
    [TestCase(StarType.CHALLENGE, TowerType.Mage, 4, 0, .4f)]
    [TestCase(StarType.CHALLENGE, TowerType.Golem, 4)]
    public void The_total_is_what_such_a_tower_deals_in_a_minute_once_the_level_is_bought(StarType kind, TowerType family, int place, float defence = 0, float health = 1)
    {
        var node = new UpgradeNode(kind, (int)family, place);
        var promised = UpgradeShow.Of(node).Worth(new UpgradeTrial(node, Highest, isBetter: true));
        for (var level = 0; level < Highest; level++)
            node.Raise();

        var dealt = 0f;
        var foe = Foe(1, health: 10 * Endless);
        foe.armor = defence;
        foe.resistance = defence;
        foe.health = health * foe.maxHealth;
        for (var minute = 0; minute < Minutes; minute++)
        {
            var crits = Preview(family, row: 1).maxCritChance;
            var before = foe.health;
            var tower = Build(family, row: 1, change: it => it.maxCritChance = crits);
            Player.Step(60);
            dealt += before - foe.health;
            tower.OnSell();
        }
        Assert.That(dealt / Minutes, Is.EqualTo(promised).Within(5).Percent);
    }

    [Test]
    public void A_tower_in_the_lamps_light_fights_as_the_stage_shows()
    {
        var node = new UpgradeNode(StarType.HARD, (int)PowerType.Sol, Place: 0);
        var shown = UpgradeShow.Of(node).Fighter(new UpgradeTrial(node, Highest, isBetter: true));
        var tower = Build(TowerType.Archer, row: 1);
        var lamp = new Node("lamp").Add<SolItem>();
        node.Try(Highest, () => lamp.SetData(BaseData.Instance.GetLocalData<SolItemData>(LocalDataType.Item, node.Row)));
        lamp.Init(tower.Position);
        Player.Step(.1f);

        Assert.That(new[] { tower.attackSpeed, tower.minRangedDamage, tower.maxRangedDamage }, Is.EqualTo([shown.Interval, shown.Least, shown.Most]).Within(.001f));
    }

    /// <summary>This must hold whatever other upgrades the player has.</summary>
    [Test]
    public void Each_blow_grows_by_what_the_text_tells([Values(StarType.NORMAL, StarType.CHALLENGE)] StarType kind, [Values] UpgradeType family)
    {
        Info.GetHeroItem((int)HeroType.Lucius)!.Level = 10;
        foreach (var other in Info.GetNodes(StarType.NORMAL))
            other.Raise();

        var node = new UpgradeNode(kind, (int)family, kind == StarType.NORMAL ? 1 : 3);
        var show = UpgradeShow.Of(node);
        var told = node.Effect.ShownOf(node.Place)[0].WrittenAt(Highest);
        var before = show.Fighter(new UpgradeTrial(node, 0, isBetter: false));
        var after = show.Fighter(new UpgradeTrial(node, Highest, isBetter: true));
        Assert.That(after.MeanDamage - before.MeanDamage, Is.EqualTo(show.HasComrades ? 3 * told : told).Within(.001f));
    }

    [Test]
    public void Every_level_of_every_node_shows_a_gain_and_trying_it_changes_nothing([Values] StarType kind)
    {
        List<string> idle = [];
        foreach (var node in Info.GetNodes(kind))
        {
            var show = UpgradeShow.Of(node);
            for (var level = 0; level < Highest; level++)
            {
                var before = new UpgradeTrial(node, level, isBetter: false);
                var after = new UpgradeTrial(node, level + 1, isBetter: true);
                if (show.Measure.Write(show.Worth(before)) == show.Measure.Write(show.Worth(after)))
                    idle.Add($"{node} from level {level}: {show.Measure.Write(show.Worth(after))}");
            }
        }
        Assert.That(idle, Is.Empty);
        Assert.That(Info.GetUpgrades(kind).Select(tree => tree.Level), Is.All.Zero);
    }
}
