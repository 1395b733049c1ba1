namespace Lampway.Tests;

public class UpgradeTests : DesignTest
{
    [TestCase(2, 2, ExpectedResult = 4)]
    [TestCase(1, 3, ExpectedResult = 0, Description = "the tree hasn't reached the node")]
    [TestCase(5, 0, ExpectedResult = 0)]
    [TestCase(5, -1, ExpectedResult = 0)]
    [TestCase(5, 9, ExpectedResult = 6)]
    public float A_node_counts_once_its_tree_has_reached_it_and_no_level_throws(int treeLevel, int nodeLevel) =>
        new UpgradeArcherTowerData(Rows("attacks", "2@4@6")[0]).GetAttack(treeLevel, nodeLevel);

    [Test]
    public void Percents_come_as_fractions_and_a_missing_column_as_nothing()
    {
        var tree = new UpgradeMageTowerData(Rows("attack_speed_percents", "5@10@15")[0]);

        Assert.That(Enumerable.Range(1, 3).Select(level => tree.GetAttackSpeedPercent(1, level)), Is.EqualTo([.05f, .1f, .15f]));
        Assert.That(tree.GetRange(5, 5), Is.Zero);
    }

    [TestCase(0, 0, "{0}%", ExpectedResult = "9%", Description = "not bought yet")]
    [TestCase(0, 2, "{0}%", ExpectedResult = "30%", Description = "0.3 times 100 isn't 30")]
    [TestCase(0, 7, "{0}%", ExpectedResult = "30%")]
    [TestCase(0, -1, "{0}%", ExpectedResult = "9%", Description = "an edited profile")]
    [TestCase(4, 2, "{0}% {1} {2}%", ExpectedResult = "8% 62.5 50%")]
    [TestCase(5, 1, "{0}", ExpectedResult = "{0}")]
    [TestCase(-1, 1, "{0}", ExpectedResult = "{0}")]
    public string A_description_shows_the_numbers_as_they_are_written(int node, int level, string text) =>
        new UpgradeGolemPurpleData(Rows("gold_refund_percents,meteor_ranges,meteor_resistance_percents,meteor_damages,meteor_rate_percents", "9@30,1@2,40@50,60@62.5,7@8")[0])
            .GetDescription(node, level, text);

    [Test]
    public void A_text_that_asks_for_too_much_is_told_and_left_empty()
    {
        Assert.That(new UpgradeHeroData(Rows("attacks", "1")[0]).GetDescription(1, 1, "{0} {1}"), Is.Empty);
        ExpectReport("UpgradeHeroData, node 1");
    }

    [TestCase("INCREASE_NUMBER", 1, 9, 45)]
    [TestCase("INCREASE_NUMBER", 0, 8, 45)]
    [TestCase("REDUCE_COOLDOWN", 2, 8, 39)]
    public void A_power_up_gains_only_what_the_rows_kind_says(string kind, int level, int bolts, float cooldown)
    {
        var jar = new JupiterItemData(Rows("cooldown,num_of_meteor,damage,kill_percent", "45,8,90,5")[0]);

        new JupiterUpgradeData(Rows("type,damages,numbers,cooldowns", $"{kind},10@20,1.9@3,4@6")[0]).ApplyUpgrade(jar, level);

        Assert.That(jar.NumOfMeteor, Is.EqualTo(bolts));
        Assert.That(jar.Cooldown, Is.EqualTo(cooldown));
        Assert.That(jar.Damage, Is.EqualTo(90));
    }

    [Test]
    public void Applied_twice_a_node_adds_twice_except_for_the_guardians_damage_per_kill()
    {
        var horn = new AsuraItemData(Rows("time_expire", "25")[0]);
        var nodes = Rows("type,hps,attack_per_skills", "4,,5", "0,100,").Select(row => new AsuraUpgradeData(row)).ToList();

        foreach (var node in nodes.Concat(nodes))
            node.ApplyUpgrade(horn, 1);

        Assert.That((horn.Hp, horn.BonusDamagePerKill), Is.EqualTo((200f, 5f)));
    }

    [Test]
    public void The_seals_last_node_gives_and_shows_two_numbers()
    {
        var seal = new NixItemData(Rows("range,damage,delay_time,number", "1,1,1,1")[0]);
        var node = new NyxUpgradeData(Rows("type,reduce_damage_percents,reduce_damage_times", "4,10@25,3@4")[0]);

        node.ApplyUpgrade(seal, 2);

        Assert.That((seal.ReduceDamagePercent, seal.ReduceTime), Is.EqualTo((.25f, 4f)));
        Assert.That(node.GetDescription(4, 2, "{0} {1}"), Is.EqualTo("25 4"));
    }

    [TestCase(2, ExpectedResult = 7)]
    [TestCase(3, ExpectedResult = 0)]
    public int The_stars_of_a_tree_close_up_over_a_missing_node_and_end_in_0(int node) =>
        new UpgradeItemData(Rows("level_0,level_1,level_3", "1,2,7")[0]).GetStarFromIndex(node);

    [Test]
    public void Prices_and_conditions_beyond_their_lists_are_those_at_the_ends()
    {
        var rules = new UpgradeScriptableObject
        {
            costs = File("towers,powers,purple", "1,2,3", "10,20,30", "100,200,300"),
            conditions = File("towers,powers,purple", "1,2,3", "4@5@6@7,8@9,10@11@12"),
        };

        int[] costs = [rules.GetCost(StarType.NORMAL, 1), rules.GetCost(StarType.HARD, 9), rules.GetCost(StarType.HARD, -1), rules.GetCost((StarType)3, 1)];
        int[] stars = [rules.GetStar(StarType.NORMAL, 1, 2), rules.GetStar(StarType.CHALLENGE, 1, 7), rules.GetStar((StarType)3, 1, 0)];

        Assert.That(costs, Is.EqualTo([10, 200, 2, 0]));
        Assert.That(stars, Is.EqualTo([6, 12, 0]));
    }

    [Test]
    public void A_patrons_rank_gathers_the_privileges_of_its_rows()
    {
        Data.SetLocalData([.. Rows("value,is_ratio", "99,0", "15,1", "15,0").Select(row => new VipBuffItemData(row))], LocalDataType.VipBuffItem);
        var rows = Rows("item_buff_id", "1", "-1", "2");
        var rank = new VipItemData(rows[0]);

        rank.AddData(rows[1]);
        rank.AddData(rows[2]);

        Assert.That(rank.GetBuffsItem().Select(buff => buff!.Value), Is.EqualTo([.15f, 15f]));
    }
}
