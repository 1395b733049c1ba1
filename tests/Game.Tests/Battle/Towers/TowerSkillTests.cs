/*
 * Checks when towers use, announce and forget their skills, and how a cooldown is counted. Skilled
 * builds a tower and swaps its skills for two ToldSkills, which write each call with their slot's
 * number into _told; the tests then compare that list with the expected order. Forget empties it
 * before each test. Time moves only through Player, so a test decides exactly which cooldowns can
 * end.
 */
namespace Lampway.Tests;

public class TowerSkillTests : TowerTest
{
    /// <summary>
    /// Longer than the 12 seconds that a tower is watched after its purchases, so a skill can be
    /// used only once there.
    /// </summary>
    const float Cooldown = 30;

    readonly List<string> _told = [];

    [SetUp]
    public void Forget() => _told.Clear();

    /// <summary>
    /// The digit is the skill's slot. A slot without "used" isn't spent as an attack, as slot 0 of
    /// row 4 for archers and mages, and only the golem's rows 3 and 5 go on to "triggered".
    /// </summary>
    [TestCase(TowerType.Archer, 3, "bought0 bought1 used0 used1")]
    [TestCase(TowerType.Archer, 4, "bought0 bought1 used1")]
    [TestCase(TowerType.Archer, 5, "bought0 bought1 used0")]
    [TestCase(TowerType.Mage, 3, "bought0 bought1 used0 used1")]
    [TestCase(TowerType.Mage, 4, "bought0 bought1 used1")]
    [TestCase(TowerType.Mage, 5, "bought0 bought1 used0")]
    [TestCase(TowerType.Golem, 3, "bought0 bought1 used0 triggered0 used1 triggered1")]
    [TestCase(TowerType.Golem, 4, "bought1 used0 used1")]
    [TestCase(TowerType.Golem, 5, "bought0 bought1 used0 triggered0 used1 triggered1")]
    public void Skills_that_are_bought_take_the_place_of_an_attack_each(TowerType family, int row, string told)
    {
        var tower = Skilled(family, row);
        // The foe is within reach all the time, so the silence of the first four seconds means
        // that skills which weren't bought are not used.
        var hits = HitsOn(Foe(2, 2));
        Player.Step(4);
        Assert.That(_told, Is.Empty);

        tower.OnUpgradeSkill(0);
        tower.OnUpgradeSkill(1);
        Player.Step(8);
        // Drops the hits up to here. The ones that follow come after both skills were spent, and
        // so prove that the tower went back to plain attacks.
        hits.Clear();
        Player.Step(4);
        tower.OnSell();

        Assert.That(string.Join(' ', _told), Is.EqualTo(told + " sold0 sold1"));
        Assert.That(hits, Is.Not.Empty);
    }

    [Test]
    public void A_skill_has_three_levels_and_the_next_tower_from_the_pool_none()
    {
        var tower = Skilled(TowerType.Mage, 3);
        var tracker = tower.mySkills[1];
        var readies = 0;
        // Four purchases, of which the last must neither raise the level nor reach the skill.
        for (var i = 0; i < 4; i++)
            tower.OnUpgradeSkill(1);
        Assert.That(tower.GetSkillLevel(1), Is.EqualTo(3));
        Assert.That(_told, Is.EqualTo(["bought1", "bought1", "bought1"]));

        // Leaves a cooldown of one second and a listener behind, both of which the sale has to
        // clear.
        tracker.StartCooldown(tower.GetTowerSkill(1)!, 1);
        tracker.RegisterListenReadySkillEvent(() => readies++);
        tower.OnSell();
        // The pool hands out the tower that was just sold, so the variables from before the sale
        // show the new tower's state.
        Build(TowerType.Mage, 3);
        Assert.That(tower.GetSkillLevel(1), Is.Zero);
        Assert.That(tracker.isReady);
        // The tracker is ready, but at level 0 there is no skill to use.
        Assert.That(tower.IsSkillReady(1), Is.False);

        // The old cooldown would end after 1 second, the new one after 3. At 2 seconds only a
        // leftover of the old one could make the tracker ready; at 4 it is ready rightly, and the
        // listener from before the sale has heard nothing.
        tracker.StartCooldown(tower, 3);
        Player.Step(2);
        Assert.That(tracker.isReady, Is.False, "A cooldown from before the sale shouldn't end the new one");
        Player.Step(2);
        Assert.That((tracker.isReady, readies), Is.EqualTo((true, 0)));
    }

    [Test]
    public void A_sold_towers_skill_hears_of_it_while_its_circle_still_knows_who_is_inside_and_is_never_ready_again()
    {
        var foe = Foe(1);
        var sold = new List<BaseUnit>();
        var tower = Skilled(TowerType.Mage, 3);
        // The circle hangs below the tower and the foe stands 1 away, inside its radius of 2. The
        // list of those inside is copied at the moment of the sale, since it may be empty
        // afterwards.
        var circle = new Node("circle", tower.Node) { Layer = LayerConstants.ENEMY_ONLY }.Add<RangeUnit>();
        circle.Node.Add<CircleShape>().radius = 2;
        ((ToldSkill)tower.GetTowerSkill(0)!).Tell = what => sold.AddRange(what == "sold" ? circle.listUnitDetect : []);
        tower.OnUpgradeSkill(0);
        tower.OnUpgradeSkill(1);
        tower.GetTowerSkill(1)!.StartCooldown();
        // Gives the circle time to notice the foe.
        Player.Step(.1f);

        tower.OnSell();
        Assert.That(sold, Is.EqualTo([foe]));

        // One second more than the cooldown of slot 1, which would be over now if the sale hadn't
        // ended it. Slot 0 was bought and never used.
        Player.Step(Cooldown + 1);
        Assert.That(tower.IsSkillReady(0), Is.False);
        Assert.That(tower.IsSkillReady(1), Is.False);
    }

    [Test]
    public void A_cooldown_counts_from_its_last_start_and_is_told_once()
    {
        var owner = Foe(0);
        var tracker = new Skills();
        var readies = 0;
        Action listener = () => readies++;
        tracker.StartCooldown(owner, 2);
        tracker.RegisterListenReadySkillEvent(listener);
        tracker.RegisterListenReadySkillEvent(listener);
        Player.Step(1.5f);
        // Restarts at 1.5 seconds, so the end moves from 2 to 3.5. The check at 3 seconds lies
        // between the two.
        tracker.StartCooldown(owner, 2);
        Player.Step(1.5f);
        Assert.That((tracker.isReady, readies), Is.EqualTo((false, 0)));

        // A cooldown of 0 ends within the call. The listener was registered twice but is told
        // once.
        tracker.StartCooldown(owner, 0);
        Assert.That((tracker.isReady, readies), Is.EqualTo((true, 1)));
        Player.Step(3);
        tracker.RegisterListenReadySkillEvent(listener);
        Assert.That(readies, Is.EqualTo(2), "Whoever begins to listen to a ready skill should be told at once, and nobody else again");
    }

    [Test]
    public void A_waiting_skill_shot_replaces_one_arrow()
    {
        var tower = Build(TowerType.Archer);
        var hits = HitsOn(Foe(2));
        var attacks = 0;
        tower.RegisterListenStartAttackEvent(() => attacks++);
        tower.RegisterListenStartAttackSkillEvent(() => _told.Add("shot"));

        Player.StepUntil(() => attacks == 3, atMost: 5);
        // Stops the tower after its third attack, and the 2 seconds let the arrows in flight land.
        // Three attacks make two hits, because the waiting shot took the place of one arrow and
        // this listener does no damage.
        tower.canAttack = false;
        Player.Step(2);

        Assert.That(_told, Is.EqualTo(["shot"]));
        Assert.That(hits, Has.Count.EqualTo(2));
    }

    [Test]
    public void A_trappers_skill_that_spends_itself_as_the_turn_begins_leaves_a_plain_shot()
    {
        var tower = Skilled(TowerType.Archer, 5);
        var hits = HitsOn(Foe(2));
        tower.OnUpgradeSkill(0);
        // Puts the skill on cooldown in the very moment the attack begins. The tower must then
        // still shoot, and "used0" must not appear.
        tower.RegisterListenStartAttackEvent(tower.GetTowerSkill(0)!.StartCooldown);

        Player.StepUntil(() => hits.Count > 0, atMost: 3);

        Assert.That(_told, Is.EqualTo(["bought0"]));
    }

    /// <summary>Builds a tower whose skills are replaced by ones that report each call.</summary>
    RangedTower Skilled(TowerType family, int row) => Build(family, row, change: tower =>
    {
        // Build runs this before InitTower, so the tower is set up with the replacements. The
        // order in which they are added decides their slots.
        while (tower.Node.Get<TowerSkill>() is { } own)
            tower.Node.Remove(own);
        foreach (var index in new[] { 0, 1 })
            tower.Node.Add<ToldSkill>().Tell = what => _told.Add(what + index);
    });

    sealed class ToldSkill : TowerSkill<BaseSkill>
    {
        public Action<string> Tell { get; set; } = _ => { };

        public override void OnUpgrade() => Tell("bought");
        public override void Trigger() => Tell("triggered");
        public override void OnSell() => Tell("sold");
        public override void StartCooldown() => Skills.StartCooldown(this, Cooldown);

        /// <summary>
        /// Starts the cooldown itself, as otherwise the skill would stay ready and be used at every
        /// turn.
        /// </summary>
        public override void Utilize()
        {
            StartCooldown();
            Tell("used");
        }
    }
}
