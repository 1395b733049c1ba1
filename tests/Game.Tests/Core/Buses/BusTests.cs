/*
 * Tests the three ways in which the game passes news around: the static events of EventManager,
 * the numbered events of EventDispatcher and the named notifications of NotificationCenter.
 * Listeners write what reaches them into _heard, and each test compares that list, usually with
 * its order. Much of it concerns listeners that are added, removed, destroyed or failing while a
 * post is under way. The last test covers the lifetime of the single EventDispatcher itself.
 */
namespace Lampway.Tests;

public class BusTests : GameTest
{
    readonly List<string> _heard = [];

    static EventDispatcher Dispatcher => EventDispatcher.Instance;
    static NotificationCenter Center => NotificationCenter.DefaultCenter;

    /// <summary>
    /// NUnit by default uses one fixture object for all its tests, so the list would otherwise keep
    /// the entries of the test before.
    /// </summary>
    [SetUp]
    public void Forget() => _heard.Clear();

    [Test]
    public void Each_life_of_an_enemy_ends_once()
    {
        var enemy = new Node("goblin").Add<BaseEnemy>();
        EventManager.UnitKillAnEnemy += (_, _) => _heard.Add("killed");

        for (var life = 0; life < 2; life++)
        {
            // The spawn opens a new life, in which only the first of the two kills counts. Two
            // lives give 2 entries, not 4.
            EventManager.OnNewEnemySpawned(enemy);
            EventManager.OnUnitKillAnEnemy(enemy, null);
            EventManager.OnUnitKillAnEnemy(enemy, null);
        }

        Assert.That(_heard, Has.Count.EqualTo(2));
    }

    [Test]
    public void The_end_of_a_battle_takes_its_own_listeners_and_leaves_those_of_the_whole_run()
    {
        EventManager.NewWaveStarted += _ => _heard.Add("wave");
        EventManager.RallyDone += (_, _) => _heard.Add("rally");
        EventManager.Rally2Done += (_, _) => _heard.Add("second rally");
        EventManager.FinishGame += _ => _heard.Add("finish");
        EventManager.OnNewDay += () => _heard.Add("day");

        // Drops the listeners of NewWaveStarted and RallyDone but keeps those of Rally2Done,
        // FinishGame and OnNewDay.
        EventManager.ResetDelegate();
        EventManager.OnNewWaveStarted(1);
        EventManager.OnRallyDone(default, true);
        EventManager.OnRally2Done(default, true);
        EventManager.OnFinishGame(true);
        EventManager.NewDay();

        Assert.That(_heard, Is.EqualTo(["second rally", "finish", "day"]));
    }

    [Test]
    public void A_numbered_event_reaches_those_who_listened_when_it_began_and_still_do()
    {
        Array.ForEach<Action<Component, object?>>([A, B, C], listener => Dispatcher.RegisterListener(EventID.ReloadShop, listener));

        Dispatcher.PostEvent(EventID.ReloadShop, 1);
        Dispatcher.PostEvent(EventID.ReloadShop, 2);

        // In the first post A runs, removes itself and C and adds a new listener; B still hears
        // it, C no longer does, and the new one has to wait. The second post therefore reaches B
        // and then the new listener.
        Assert.That(_heard, Is.EqualTo(["a1", "b1", "b2", "d2"]));

        void A(Component sender, object? value)
        {
            _heard.Add($"a{value}");
            Dispatcher.RemoveListener(EventID.ReloadShop, A);
            Dispatcher.RemoveListener(EventID.ReloadShop, C);
            Dispatcher.RegisterListener(EventID.ReloadShop, (_, value) => _heard.Add($"d{value}"));
        }
        void B(Component sender, object? value) => _heard.Add($"b{value}");
        void C(Component sender, object? value) => _heard.Add($"c{value}");
    }

    [Test]
    public void A_listener_or_an_observer_that_fails_is_logged_once_and_stops_no_other()
    {
        Dispatcher.RegisterListener(EventID.ReloadShop, (_, _) => throw new InvalidOperationException("deaf"));
        Dispatcher.RegisterListener(EventID.ReloadShop, (_, _) => _heard.Add("listener"));
        Center.AddObserver(Widget(), "Update", _ => throw new InvalidOperationException("blind"));
        Center.AddObserver(Widget(), "Update", _ => _heard.Add("observer"));

        // The second round shows that a failure neither stops the others later on nor adds another
        // report.
        for (var i = 0; i < 2; i++)
        {
            Dispatcher.PostEvent(EventID.ReloadShop);
            Center.PostNotification(null, "Update");
        }

        Assert.That(_heard, Is.EqualTo(["listener", "observer", "listener", "observer"]));
        ExpectReport("Error when PostEvent : ReloadShop, message : deaf");
        ExpectReport("blind");
    }

    [Test]
    public void An_event_without_a_sender_reaches_nobody_and_one_without_listeners_warns_once()
    {
        Dispatcher.RegisterListener(EventID.ReloadShop, (_, _) => _heard.Add("listener"));
        var gone = Widget();
        gone.Node.Destroy();

        // The sender's node is destroyed, so the registered listener must not be called and the
        // missing sender is reported instead.
        gone.PostEvent(EventID.ReloadShop);
        Dispatcher.PostEvent(EventID.NextOnlineSecond);
        Dispatcher.PostEvent(EventID.NextOnlineSecond);

        Assert.That(_heard, Is.Empty);
        ExpectReport("ReloadShop, sender = null");
        ExpectReport("NextOnlineSecond, no listener for this event");
    }

    [Test]
    public void Observers_may_come_go_and_vanish_during_a_post()
    {
        Component first = Widget(), removed = Widget(), destroyed = Widget(), twice = Widget();
        // Added first and so called first: it changes the list while the post is still running.
        // The removed and the destroyed observer must then be skipped, and the one added here must
        // not hear this post.
        Center.AddObserver(first, "Update", _ =>
        {
            Center.RemoveObserver(removed, "Update");
            destroyed.Node.Destroy();
            Center.AddObserver(Widget(), "Update", _ => _heard.Add("late"));
        });
        Center.AddObserver(removed, "Update", _ => _heard.Add("removed"));
        Center.AddObserver(destroyed, "Update", _ => _heard.Add("destroyed"));
        Center.AddObserver(twice, "Update", _ => _heard.Add("twice"));
        // The same component under the same name again, which must not make it hear the post
        // twice.
        Center.AddObserver(twice, "Update", _ => _heard.Add("twice"));

        // This variant delivers only with the next tick, hence the empty list just below.
        Center.PostNotificationOnMT(null, "Update");
        Assert.That(_heard, Is.Empty);
        Tick();

        Assert.That(_heard, Is.EqualTo(["twice"]));
    }

    [Test]
    public void A_badge_is_told_to_its_dot_and_then_to_the_groups()
    {
        // Extra is registered before Quest but must be told after it, so the order comes from the
        // post and not from the registration. The shop's observer must hear nothing.
        foreach (var name in new[] { "UpdateBadgeExtra", "UpdateBadgeQuest", "UpdateBadgeShop" })
            Center.AddObserver(Widget(), name, told => _heard.Add($"{told.name} {told.data!["type"]} {told.data["count"]}"));

        Center.PostNotificationBadge(BadgeType.Quest, 3);

        Assert.That(_heard, Is.EqualTo(["UpdateBadgeQuest Quest 3", "UpdateBadgeExtra Quest 3"]));
    }

    [Test]
    public void A_single_component_outlives_scenes_refuses_a_twin_and_is_made_anew_when_it_is_gone()
    {
        var first = Dispatcher;
        var twin = new Node("twin").Add<EventDispatcher>();
        World.Load("SceneEmpty", alone: true);
        // Gives the second instance time to be removed while the first lives on, although its
        // scene was replaced.
        Tick(2);
        Assert.That((Dispatcher, twin.Exists()), Is.EqualTo((first, false)));

        first.Node.Destroy();
        // Must be checked before Dispatcher is read again, since that read creates the new
        // instance.
        Assert.That(EventDispatcher.IsNull);
        Assert.That(Dispatcher.Exists());
    }

    /// <summary>
    /// Each observer gets a node of its own, so a test can destroy one without touching the others.
    /// </summary>
    static Group Widget() => new Node("widget").Add<Group>();
}
