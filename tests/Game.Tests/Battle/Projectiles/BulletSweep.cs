using static Lampway.BulletIdConstants;

namespace Lampway.Tests;

/// <summary>One loop over every bullet there is.</summary>
public class BulletSweep : ShotTest
{
    List<BaseBullet> Templates => [.. World.Content.TemplateNames.Where(it => it.StartsWith("Bullets/bullet_")).Select(it => World.Content.Load<BaseBullet>(it)!)];

    [Test]
    public void Every_template_bears_the_id_of_its_file_and_that_has_a_name()
    {
        foreach (var bullet in Templates)
            Assert.That(World.Content.Load<BaseBullet>(PrefabPathUtils.Bullet(bullet.id)), Is.SameAs(bullet));
        Assert.That(Templates.Select(it => it.id), Is.SubsetOf(typeof(BulletIdConstants).GetFields().Select(it => it.GetRawConstantValue())));
    }

    [Test]
    public void Every_shot_hits_and_goes_back_to_the_pool()
    {
        StartServices();
        foreach (var template in Templates)
        {
            var target = Enemy(3, pace: .5f);
            if (!Launch(template, target))
                continue;

            Player.Step(1.5f);
            Assert.That((target.health, BulletsOut), Is.EqualTo((template is DeadArrow ? 0f : 90f, 0)), template.Node.Name);
            target.Node.Destroy();
        }
    }

    [Test]
    public void A_hundred_shots_in_the_air_allocate_nothing()
    {
        StartServices();
        var (target, dodger) = (Enemy(3), Enemy(-3));
        dodger.SetUnitDetectAttack(false);
        target.SetImportal(true);
        dodger.SetImportal(true);
        BaseBullet[] templates = [.. new[] { ARCHER_ARROW, LuciusBullet, MAGE_BALL, GOLEM_BULLET }.Select(id => World.Content.Load<BaseBullet>(PrefabPathUtils.Bullet(id))!)];

        void Volley()
        {
            for (var i = 0; i < 100; i++)
                Launch(templates[i % templates.Length], i % 3 == 0 ? dodger : target);
            for (var tick = 0; tick < 90; tick++)
                World.Tick(1 / 30f);
        }

        Assert.That(LeastGarbageOf(Volley, rounds: 5), Is.Zero);
    }

    /// <summary>False for one that isn't shot at a single unit.</summary>
    bool Launch(BaseBullet template, BaseUnit target)
    {
        var bullet = BulletSpawner.Take(template, Vector3.UnitY);
        switch (bullet)
        {
            case Arrow it: it.Init(10, .4f, Tower, target, null, 2); break;
            case MagicBall it: it.Init(10, Tower, target, null, 0); break;
            case BallBullet it: it.Init(10, 10, DamageType.MAGIC, Vector3.UnitY, Tower, target, null); break;
            case RockGolem it: it.Init(10, Tower, target, region: 1); break;
            default: bullet.PushBulletToPool(); return false;
        }
        return true;
    }
}
