namespace Lampway.Tests;

public class TowerLifeTests : TowerTest
{
    [Test]
    public void Every_template_stands_in_its_row_with_its_skills([Range(0, 3)] int family)
    {
        var templates = BaseData.Instance.GetAllPrefabData<BaseTower>(Enum.Parse<PrefabDataType>($"{(TowerType)family}"))!;

        Assert.That(templates.Select(it => (it.id, it.GetTowerId())), Is.EqualTo(Enumerable.Range(0, 6).Select(row => (family, row))));
        foreach (var tower in templates)
        {
            Assert.That(tower, Is.SameAs(World.Content.Load<BaseTower>(PrefabPathUtils.Tower(family, tower.level, tower.branch))));
            Assert.That(tower.mySkills.Select(it => it.skill),
                Is.EqualTo(DataStorage.Instance.skillData.Skip(family * 6 + tower.branch * 2).Take(tower.level == 3 ? 2 : 0)));
        }
    }

    [Test]
    public void Each_battle_goes_by_the_upgrades_of_its_day_and_no_discount_is_taken_twice()
    {
        var plain = NextBattle();
        var trees = BaseUser.Instance.InfoData;
        foreach (var tree in new[] { trees.GetTowerUpgrade(UpgradeType.Archer), trees.GetTowerUpgradePurple(UpgradeType.Archer) })
        {
            tree.Level = 5;
            tree.itemLevels = [1, 1, 1, 1, 1];
        }

        var upgraded = NextBattle();
        Assert.That(upgraded.Damage, Is.GreaterThan(plain.Damage));
        Assert.That(upgraded.Cost, Is.LessThan(plain.Cost));
        Assert.That(upgraded.Skill, Is.LessThan(plain.Skill));
        Assert.That(NextBattle(), Is.EqualTo(upgraded));

        trees.ResetUpgrade();
        Assert.That(NextBattle(), Is.EqualTo(plain));

        static Numbers NextBattle()
        {
            TowerSpawner.Instance.Node.Destroy();
            var tower = Preview(TowerType.Archer, row: 3);
            return new(tower.minRangedDamage, tower.cost, tower.mySkills[0].skill.GetPrice(0));
        }
    }

    [Test]
    public void A_menu_shows_a_tower_as_it_is_now_and_a_battle_keeps_the_numbers_it_began_with()
    {
        var tree = BaseUser.Instance.InfoData.GetTowerUpgrade(UpgradeType.Archer);
        tree.itemLevels = [1, 1, 1, 1, 1];
        var plain = Damage();

        tree.Level = 5;
        var upgraded = Damage();
        Preview(TowerType.Archer);
        tree.Level = 0;

        Assert.That(upgraded, Is.GreaterThan(plain));
        Assert.That(Damage(), Is.EqualTo(upgraded));

        static float Damage() => BaseData.Instance.GetPrefabData<BaseTower>(PrefabDataType.Archer, 0)!.minRangedDamage;
    }

    [Test]
    public void A_preview_is_a_ghost_that_does_nothing_and_once_built_sees_who_was_there()
    {
        var foe = Foe(1);
        var tower = Preview(TowerType.Archer, row: 3);
        Player.Step(3);
        Assert.That(foe.health, Is.EqualTo(Endless));
        Assert.That(tower.canAttack, Is.False);
        Assert.That(tower.myLook!.ghost.IsActive);

        tower.InitTower(new Node("spot").Add<TowerPointController>());
        Player.Step(2);
        Assert.That(foe.health, Is.LessThan(Endless));
        Assert.That(tower.myLook.ghost.IsActive, Is.False);
        Assert.That(tower.myLook.animator.enabled, Is.False);
        Assert.That(new TapFinder(World).At(new(0, 1.8f)), Is.SameAs(tower), "A tap on the roof should find the tower");
    }

    [Test]
    public void An_upgrade_takes_over_the_spot()
    {
        var old = Build(TowerType.Mage, row: 2, x: 3);
        var spot = old.myPoint!;

        old.OnUpgrade(branch: 1);

        var next = spot.myTower!;
        Assert.That(next, Is.InstanceOf<DarkBishopTower>());
        Assert.That(next.Position.X, Is.EqualTo(3));
        Assert.That(next.myPoint, Is.SameAs(spot));
        Assert.That(next.canAttack);
        Assert.That(TowerSpawner.Instance.TowersActive, Is.EqualTo([next]));
        Assert.That(old.IsActive, Is.False);
    }

    [Test]
    public void An_arrow_lands_though_its_tower_is_sold()
    {
        var tower = Build(TowerType.Archer);
        var hits = HitsOn(Foe(2));
        Player.StepUntil(() => BulletSpawner.Instance.Count > 0, atMost: 1);

        tower.OnSell();
        Player.Step(5);

        Assert.That(hits, Has.Count.EqualTo(1));
        Assert.That(BulletSpawner.Instance.Count, Is.Zero);
        Assert.That(EffectSpawner.Instance.Count, Is.Zero);
    }

    [Test]
    public void Sold_in_mid_attack_and_built_elsewhere_it_has_forgotten_its_enemy([Values(TowerType.Archer, TowerType.Mage, TowerType.Golem)] TowerType family)
    {
        var tower = Build(family);
        var old = Foe(2);
        Player.StepUntil(() => tower.Shooter.target != null, atMost: 1);
        tower.OnSell();
        TowerSpawner.Instance.PushTower(tower);

        Assert.That(Build(family, x: -6), Is.SameAs(tower));
        Assert.That(Preview(family), Is.Not.SameAs(tower), "A tower that was returned twice should come back only once");
        Player.Step(4);
        Assert.That(old.health, Is.EqualTo(Endless));

        var near = Foe(-5);
        Player.Step(3);
        Assert.That(near.health, Is.LessThan(Endless));
    }

    sealed record Numbers(float Damage, int Cost, int Skill);
}
