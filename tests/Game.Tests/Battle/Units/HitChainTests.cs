using static Lampway.AttackType;
using static Lampway.DamageType;

namespace Lampway.Tests;

/// <summary>The attacker always hits critically, for half as much damage again. The victim has 100 health, and armour that halves a hit.</summary>
public class HitChainTests : UnitTest
{
    readonly List<string> _told = [];
    BaseUnit _attacker = null!, _victim = null!;

    public enum Entry { Attack, GetAttacked, TakeDamageEvent, TakeDamage }

    string Told => string.Join(", ", _told);

    [SetUp]
    public void Meet()
    {
        _told.Clear();
        _attacker = Unit<BaseHero>(it =>
        {
            it.maxCritChance = 1;
            it.maxCritDamage = .5f;
            it.OnAttack += Note("attack");
            it.OnCrit += Note("crit");
            it.OnDealDamage += Note("dealt");
            it.OnKill += Note("kill");
        });
        _victim = Unit<BaseEnemy>(it =>
        {
            it.maxArmor = 100;
            it.OnGetAttacked += Note("attacked");
            it.OnTakeDamage += Note("take");
            it.OnGetKilled += Note("killed");
        });
    }

    [TestCase(Entry.Attack, 40, 70, "attack 40, crit 60, attacked 60, take 60, dealt 30")]
    [TestCase(Entry.Attack, 200, 0, "attack 200, crit 300, attacked 300, take 300, dealt 100, killed 100, kill 100")]
    [TestCase(Entry.GetAttacked, 40, 80, "attacked 40, take 40, dealt 20")]
    [TestCase(Entry.TakeDamageEvent, 40, 80, "take 40, dealt 20")]
    [TestCase(Entry.TakeDamageEvent, 300, 0, "take 300, dealt 100, killed 100, kill 100")]
    [TestCase(Entry.TakeDamage, 40, 80, "")]
    [TestCase(Entry.TakeDamage, 300, 0, "")]
    public void A_hit_is_told_from_where_it_enters(Entry entry, float damage, float health, string told)
    {
        Send(entry, damage);

        Assert.That((_victim.health, Told), Is.EqualTo((health, told)));
    }

    [TestCase(Entry.Attack, "attack 40, crit 60, attacked 60")]
    [TestCase(Entry.GetAttacked, "attacked 40")]
    [TestCase(Entry.TakeDamageEvent, "take 40")]
    public void A_hit_on_the_dead_deals_nothing_and_kills_nobody(Entry entry, string told)
    {
        Kill(_victim);
        _told.Clear();

        Send(entry, 40);

        Assert.That(Told, Is.EqualTo(told));
    }

    [Test]
    public void An_attacker_that_is_gone_is_told_nothing()
    {
        _attacker.Node.Destroy();

        Send(Entry.GetAttacked, 300);

        Assert.That(Told, Is.EqualTo("attacked 300, take 300, killed 100"));
    }

    [Test]
    public void A_heal_can_be_critical_and_is_told_as_the_health_it_gave()
    {
        _victim.health = 50;

        _attacker.EventAttack(-40, DIRECT, OTHER, _attacker, _victim);

        Assert.That(Told, Is.EqualTo("attack -40, crit -60, attacked -60, take -60, dealt -50"));
    }

    [TestCase(0, 0, 0)]
    [TestCase(.25f, 70, 130)]
    public void So_many_of_400_hits_are_critical_and_each_shows_a_word_over_the_attacker(float chance, int least, int most)
    {
        var crits = 0;
        _attacker.critChance = chance;
        _attacker.Node.WorldPosition = new(2, 1, 0);
        _attacker.OnCrit += _ => crits++;
        _victim.SetImportal(true);

        for (var i = 0; i < 400; i++)
            Send(Entry.Attack, 40);

        Assert.That(crits, Is.InRange(least, most));
        Assert.That(Words().Select(it => it.Node.WorldPosition), Is.EqualTo(Enumerable.Repeat(_attacker.EffectHeadPoint, crits)));
    }

    [TestCase(Entry.GetAttacked, 40, "take 40, dealt 20, attacked 500, take 500, dealt 80, killed 80, kill 80")]
    [TestCase(Entry.GetAttacked, 200, "take 200, dealt 100, attacked 500, killed 100, kill 100")]
    [TestCase(Entry.TakeDamageEvent, 200, "take 200, dealt 100, take 500, killed 0, kill 0")]
    public void With_a_follow_up_hit_a_death_is_told_once(Entry followUp, float damage, string told)
    {
        _attacker.OnDealDamage += hit =>
        {
            if (_told.Count == 2)
                Send(followUp, 500);
        };

        Send(Entry.TakeDamageEvent, damage);

        Assert.That(Told, Is.EqualTo(told));
    }

    [Test]
    public void A_unit_that_tells_its_own_death_does_not_tell_it_again()
    {
        Kill(_victim);

        _victim.EventGetKilled(100, PHYSICS, RANGED, _attacker, _victim);

        Assert.That(Deaths(), Is.EqualTo(1));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void One_who_gets_up_again_can_be_killed_again(bool beginsAnew)
    {
        Kill(_victim);
        if (beginsAnew)
        {
            _victim.Init();
        }
        else
        {
            _victim.health = 100;
            _victim.isDead = false;
        }

        Hit(_victim, 30);
        Assert.That((_victim.health, Deaths()), Is.EqualTo((70, 1)));

        Kill(_victim);
        Assert.That(Deaths(), Is.EqualTo(2));
    }

    [Test]
    public void One_who_only_counts_as_dead_keeps_its_health_and_is_not_killed()
    {
        // Like a boss who changes shape when hit. Init() subscribes the unit's own handler again, so that this one is called first.
        _victim.OnTakeDamage += _ => _victim.isDead = true;
        _victim.Init();

        Send(Entry.TakeDamageEvent, 40);

        Assert.That((_victim.health, Told), Is.EqualTo((100, "take 40")));
    }

    // A stunned victim takes half of the 80 as a second hit, 40, and the armour halves that too.
    [TestCase(true, RANGED, 80, 40, "take 80, dealt 40")]
    [TestCase(false, RANGED, 80, 60, "take 80, dealt 40")]
    [TestCase(true, DAMAGE_BONUS, 80, 60, "take 80, dealt 40")]
    [TestCase(true, RANGED, 0, 90, "take 0, dealt 10")]
    [TestCase(true, RANGED, 160, 0, "take 160, dealt 80, killed 20 bonus, kill 20 bonus")]
    [TestCase(true, RANGED, 200, 0, "take 200, dealt 100, killed 100, kill 100")]
    public void The_stunned_take_their_bonus_as_a_second_silent_hit(bool isStun, AttackType attack, float damage, float health, string told)
    {
        _victim.isStun = isStun;
        _victim.damageBonusStuningPercent = .5f;

        _victim.EventTakeDamage(damage, PHYSICS, attack, _attacker, _victim);

        Assert.That((_victim.health, attack == DAMAGE_BONUS ? Told.Replace(" bonus", "") : Told), Is.EqualTo((health, told)));
    }

    [TestCase(MELEE, MAGIC, TextEffect.TEXT_TYPE.MELEE)]
    [TestCase(OTHER, PHYSICS, TextEffect.TEXT_TYPE.MELEE)]
    [TestCase(RANGED, PHYSICS, TextEffect.TEXT_TYPE.BOW)]
    [TestCase(RANGED, MAGIC, TextEffect.TEXT_TYPE.MAGIC)]
    [TestCase(RANGED, DIRECT, TextEffect.TEXT_TYPE.MELEE)]
    [TestCase(AOE, PHYSICS, null)]
    [TestCase(DAMAGE_OVER_TIME, MAGIC, null)]
    [TestCase(DAMAGE_BONUS, PHYSICS, null)]
    public void About_half_of_the_kills_show_a_word_that_fits_the_weapon(AttackType attack, DamageType type, TextEffect.TEXT_TYPE? word)
    {
        for (var i = 0; i < 100; i++)
        {
            _victim.Init();
            _victim.EventGetAttacked(500, type, attack, _attacker, _victim);
        }

        Assert.That(Words(), Has.Count.InRange(word == null ? 0 : 35, word == null ? 0 : 65));
        Assert.That(Words().Select(it => it.words.Find(kind => kind.keys.Contains(it.word.key))!.type), Is.All.EqualTo(word));
    }

    [TestCase(30, "attack 30")]
    [TestCase(-5, "attack 0")]
    public void A_blow_needs_a_target_and_never_heals(float damage, string told)
    {
        (_attacker.minDamage, _attacker.maxDamage) = (damage, damage);
        _attacker.Attack();
        Assert.That(_told, Is.Empty);

        _attacker.target = _victim;
        _attacker.Attack();
        Assert.That(_told[0], Is.EqualTo(told));
    }

    static List<TextEffect> Words() => Shown<TextEffect>(EffectIdConstants.DEAD_VOICE_EFFECT);

    int Deaths() => _told.Count(it => it.StartsWith("killed"));

    /// <summary>Makes a listener that notes a hit. Subscribed before the unit is created, it is called before the unit passes the hit on.</summary>
    Action<CombatEvent> Note(string name) => hit => _told.Add($"{name} {hit.Damage}{(hit.AttackType == DAMAGE_BONUS ? " bonus" : "")}");

    void Send(Entry entry, float damage)
    {
        switch (entry)
        {
            case Entry.Attack: _attacker.EventAttack(damage, PHYSICS, RANGED, _attacker, _victim); break;
            case Entry.GetAttacked: _victim.EventGetAttacked(damage, PHYSICS, RANGED, _attacker, _victim); break;
            case Entry.TakeDamageEvent: _victim.EventTakeDamage(damage, PHYSICS, RANGED, _attacker, _victim); break;
            default: _victim.TakeDamage(new(damage, PHYSICS, RANGED, _attacker, _victim)); break;
        }
    }
}
