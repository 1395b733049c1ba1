namespace Lampway.Tests;

/// <summary>Checks every effect of the game.</summary>
public class EffectSweep : FightTest
{
    /// <summary>The one effect without a look, because it is only used as part of others.</summary>
    const int Unseen = EffectIdConstants.AFFECT_STAT_NONE_EFFECT;

    static IEnumerable<int> Ids => EffectSamples.Ids;

    [Test]
    public void Every_id_has_its_template_and_every_template_its_id() => Assert.That(
        World.Content.TemplateNames.Where(World.Content.Has<BaseEffect>).Select(name => (name, World.Content.Load<BaseEffect>(name)!.id)),
        Is.EquivalentTo(Ids.Select(id => (PrefabPathUtils.Effect(id), id))));

    [Test]
    public void Each_is_seen_and_looks_like_no_other()
    {
        StartServices();
        var goblin = Dummy("goblin");
        var tower = Unit<BaseTower>();
        var source = Unit<BaseHero>();
        source.Node.Position = Vector3.UnitX;

        var looks = Ids.ToLookup(id => LookOf(id, id == EffectIdConstants.CELESTIAL_AURA_INSTANCE ? tower : goblin, source));

        Assert.That(looks[""], Is.EqualTo([Unseen]));
        Assert.That(looks.Where(alike => alike.Count() > 1), Is.Empty);
    }

    [Test]
    public void Nothing_on_the_ground_lies_over_the_warning_of_a_blow()
    {
        var warnings = Ids.ToLookup(id => World.Content.Load<BaseEffect>(PrefabPathUtils.Effect(id)) is ThreatMark);
        var lowest = warnings[true].SelectMany(GroundOrders).Min();
        Assert.That(warnings[false].Where(id => GroundOrders(id).Exists(order => order >= lowest)), Is.Empty);

        List<int> GroundOrders(int id)
        {
            List<Visual> visuals = [];
            World.Content.Load<BaseEffect>(PrefabPathUtils.Effect(id))!.Node.GetAll(visuals);
            return [.. visuals.Where(it => it.sortingLayer == "ground").Select(it => it.order)];
        }
    }

    [Test]
    public void Each_goes_back_to_the_pool_by_itself()
    {
        StartServices();
        var source = Unit<BaseHero>();
        foreach (var id in Ids)
            EffectSamples.Put(id, Unit<BaseTower>(it => it.maxHealth = 1000), source, seconds: 1);

        Player.Step(6);

        Assert.That(EffectSpawner.Instance.Node.Children.Where(it => it.Active), Is.Empty);
    }

    [Test]
    public void Keys_and_buttons_lead_through_the_gallery_and_it_tells_what_an_effect_does()
    {
        Assert.That(Showroom.Show(World, EffectsGallery.Scene), Is.Null);
        var gallery = Player.Find<EffectsGallery>();

        Player.Press(Key.Right);
        Player.Press(Key.Right);
        Player.Screen.Tap("next");
        Player.Step(.1f);
        Assert.That((gallery.ShownId, gallery.heading.text), Is.EqualTo((EffectIdConstants.SLOW, "Slowed")));
        Assert.That(gallery.changes[0].text, Is.EqualTo("Move speed −0.24"));

        Player.Press(Key.Up);
        Player.Press(Key.Up);
        Assert.That(gallery.ShownId, Is.GreaterThan(400), "Going back from the first effect should lead to the last");
    }

    /// <summary>Describes the pictures that an effect shows, with their colours.</summary>
    string LookOf(int id, BaseUnit target, BaseUnit source)
    {
        EffectSpawner.Instance.PushAllEffectActive();
        target.Init();
        List<Visual> visuals = [];
        EffectSamples.Put(id, target, source, seconds: 3).Node.GetAll(visuals);
        return string.Join('\n', visuals.Select(it => it switch
        {
            Sprite sprite => $"{sprite.picture?.Name} {it.color}",
            Particles particles => $"{particles.picture?.Name} {it.color} {string.Join(' ', particles.colors)}",
            _ => $"{it.GetType().Name} {it.color}",
        }));
    }
}
