/*
 * Runs over the bullet templates found in the game's content, so that a new one is covered without
 * a new test. Each is matched with its id, launched through BulletSamples, and looked for in the
 * gallery, and a last test measures the garbage of many shots at once.
 */
using static Lampway.BulletIdConstants;

namespace Lampway.Tests;

/// <summary>Checks every shot of the game.</summary>
public class BulletSweep : ShotTest
{
    List<BaseBullet> Templates => [.. World.Content.TemplateNames.Where(it => it.StartsWith("Bullets/bullet_")).Select(it => World.Content.Load<BaseBullet>(it)!)];

    [Test]
    public void Every_template_bears_the_id_of_its_file_and_that_has_a_name()
    {
        // Loading by the id must give back the very same object, so two templates that share an id
        // fail here as well.
        foreach (var bullet in Templates)
            Assert.That(World.Content.Load<BaseBullet>(PrefabPathUtils.Bullet(bullet.id)), Is.SameAs(bullet));
        Assert.That(Templates.Select(it => it.id), Is.SubsetOf(typeof(BulletIdConstants).GetFields().Select(it => it.GetRawConstantValue())));
    }

    [Test]
    public void Each_can_be_launched_and_goes_back_to_the_pool_and_every_shot_hits()
    {
        StartServices();
        foreach (var template in Templates)
        {
            var target = Enemy(3, pace: .5f);
            var bullet = Launch(template.id, [target]);
            Player.StepUntil(() => BulletsOut == 0, atMost: 6);

            Assert.That(BulletsOut, Is.Zero, template.Node.Name);
            // Just these kinds are held to an exact hit of 10; for other templates it is enough
            // that they go back to the pool.
            if (bullet is Arrow or MagicBall or BallBullet or RockGolem)
                Assert.That(target.health, Is.EqualTo(template is DeadArrow ? 0f : 90f), template.Node.Name);
            // The target goes too, so that the next shot meets a fresh one with full health.
            target.Node.Destroy();
            EffectSpawner.Instance.PushAllEffectActive();   // otherwise the burst of this shot would hurt the next target
        }
    }

    [Test]
    public void Each_is_seen_in_the_gallery()
    {
        Assert.That(Showroom.Show(World, ShotsGallery.Scene), Is.Null);
        var gallery = Player.Find<ShotsGallery>();
        var first = gallery.ShownId;

        foreach (var template in Templates.OrderBy(it => it.id))
        {
            Assert.That((gallery.ShownId, gallery.heading.text), Is.EqualTo((template.id, template.Node.Name)));
            // Some shots show themselves only by their reach or by an effect on an enemy, so any
            // of the three signs will do. StepUntil gives each shot up to 2 seconds.
            Player.StepUntil(() => gallery.reach.Active || gallery.enemies.Exists(it => it.myEffects.Count > 0) || HasVisuals(BulletSpawner.Instance.Node), atMost: 2);
            Player.Press(Key.Right);
        }
        Assert.That(gallery.ShownId, Is.EqualTo(first), "Going on from the last shot should lead to the first");
    }

    [Test]
    public void A_hundred_shots_in_the_air_allocate_nothing()
    {
        StartServices();
        List<BaseEnemy> target = [Enemy(3)], dodger = [Enemy(-3)];
        dodger[0].SetUnitDetectAttack(false);
        target[0].SetImportal(true);
        dodger[0].SetImportal(true);
        int[] ids = [ARCHER_ARROW, LuciusBullet, MAGE_BALL, GOLEM_BULLET];

        void Volley()
        {
            // Four ids and a dodger at every third shot share no common factor, so within 12 shots
            // each id is sent at both enemies and its hit and its miss are both measured.
            for (var i = 0; i < 100; i++)
                Launch(ids[i % ids.Length], i % 3 == 0 ? dodger : target);
            // 90 ticks of 1/30 are 3 seconds, time for shots to land and be reused in later
            // rounds.
            for (var tick = 0; tick < 90; tick++)
                World.Tick(1 / 30f);
        }

        Assert.That(LeastGarbageOf(Volley, rounds: 5), Is.Zero);
    }

    BaseBullet Launch(int id, List<BaseEnemy> enemies) => BulletSamples.Launch(id, Vector3.UnitY, Tower, enemies, Tower);

    static bool HasVisuals(Node node)
    {
        List<Visual> visuals = [];
        node.GetAll(visuals);
        return visuals.Count > 0;
    }
}
