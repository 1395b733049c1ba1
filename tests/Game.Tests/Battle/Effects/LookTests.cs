using static Lampway.EffectIdConstants;

namespace Lampway.Tests;

public class LookTests : EffectTest
{
    [Test]
    public void A_look_fits_its_wearer_whatever_size_it_was_given_and_goes_with_it([Values(.5f, 3)] float size)
    {
        var boss = Dummy("boss");
        var burn = Put<BurningEffect>(BURNING, boss, 4, it => it.SetSize(size));

        boss.Node.Position = new Vector3(3, 2, 0);
        Pass(.5f);

        var flames = burn.WornParts.First(part => part.place == Worn.Place.Body).Node;
        Assert.That(Vector2.Distance(flames.WorldPosition.AsVector2(), new Vector2(3, 2.7f)), Is.LessThan(Hair));
        Assert.That(flames.WorldScale.X, Is.EqualTo(2.143f).Within(.001));
    }

    [Test]
    public void Signs_stand_side_by_side_one_of_each_and_close_up_when_one_goes()
    {
        var goblin = Dummy("goblin");
        List<DynamicEffect> effects = [.. new[] { INCREASE_DAMAGE_ZANNIA, ARMOR_UP, INCREASE_DAMAGE_ZANNIA }.Select(id => Sample(id, goblin, 4))];
        Assert.That(Signs(), Is.EqualTo([-.15f, .15f]).Within(Hair));

        effects[0].Expire();
        effects[1].Expire();
        Assert.That(Signs(), Is.EqualTo([0f]).Within(Hair));

        IEnumerable<float> Signs() =>
            effects.SelectMany(it => it.WornParts).Where(it => it is { place: Worn.Place.Sign, IsActive: true }).Select(it => it.Node.WorldPosition.X);
    }

    [Test]
    public void A_soul_chain_reaches_from_the_body_to_its_place()
    {
        var goblin = Dummy("goblin");
        var bind = Take<SoulBindEffect>(SOUL_BIND);

        bind.Init(new Vector3(-2, 1, 0), goblin);

        var chain = bind.link.Node.GetBelow<Line>()!;
        Assert.That(Vector2.Distance(Vector2.Transform(chain.from, chain.Node.ToWorld), new Vector2(0, .3f)), Is.LessThan(Hair));
        Assert.That(Vector2.Distance(Vector2.Transform(chain.to, chain.Node.ToWorld), new Vector2(-2, 1)), Is.LessThan(Hair));
        Assert.That(goblin.isStun);
    }

    [Test]
    public void The_collectors_circle_goes_with_him_and_tells_of_the_keepers_that_it_meets()
    {
        var boss = Enemy();
        var hero = Unit<BaseHero>();
        hero.Node.Position = new Vector3(9, 0, 0);
        List<BaseUnit> met = [];
        Put<Enemy27Skill2Effect>(ENEMY_27_MAGIC_AREA, boss, 4, it => it.InitMagicArea(boss, 4, met.Add));
        Pass(.1f);
        Assert.That(met, Is.Empty);

        boss.Node.Position = hero.Position;
        Pass(.1f);
        Assert.That(met, Is.EqualTo([hero]));
    }
}
