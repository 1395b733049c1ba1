using Lampway.Balance;

namespace Lampway.Tests;

/// <summary>Interrupts every hero at many moments of every skill. Afterwards he must be able to do everything again.</summary>
public class InterruptedHeroTests : HeroTest
{
    /// <summary>How often each interruption hits each skill, at moments spread over <see cref="SpreadSeconds"/>. All heroes together cover every frame.</summary>
    const int Moments = 2;
    const float SpreadSeconds = 2.5f;

    /// <summary>How much shorter the cooldown of his active skill is, to save time.</summary>
    const float Impatience = .99f;

    /// <summary>How long a stun or a similar effect lasts.</summary>
    const float HoldSeconds = .5f;

    static readonly (string What, Action<InterruptedHeroTests> Do)[] Interruptions =
    [
        ("killed", test => test.Fell()),
        ("stunned", _ => StunEffect.Put(Hero, HoldSeconds)),
        ("frozen", _ => EffectSpawner.Take<FrozenEffect>(EffectIdConstants.FROZEN).Init(Hero, HoldSeconds)),
        ("silenced", _ => EffectSpawner.Take<SilentEffect>(EffectIdConstants.SILENT).Init(HoldSeconds, Hero)),
        ("slowed", _ => SlowEffect.Put(Hero, 50, HoldSeconds)),
        ("sent away", _ => Hero.HandleOnSelectPosition(Beside(Bend, -1.5f))),
        ("taken out and put back", test => test.TakeOut()),
        ("asked again", _ => Press(Beside(Bend, -1))),
        ("left by the end of the battle", test => test.End()),
        ("left for a replay", test => test.Replay()),
    ];

    readonly Leavers _leavers = new();
    HeroType _who;
    int _casts;

    /// <summary>Returns all skills that do something. Passive ones that only change numbers aren't on the hero's template.</summary>
    static IEnumerable<TestCaseData> Skills()
    {
        using var world = Startup.NewWorld(new BlindHost(), SettingsStore.InMemory(), seed: 0);
        List<BaseSkillHero> skills = [];
        foreach (var hero in Trial.PlayableHeroes())
        {
            world.Enter();
            world.Content.Template(PrefabPathUtils.Hero((int)hero))!.GetAll(skills, inactive: true);
            for (var slot = 0; slot < skills.Count; slot++)
                yield return new(hero, slot);
        }
    }

    static BaseHero Friend => Controller.Heroes[1];
    static SkillButton Button => UIManager.Instance.GetButtonSkill(Hero.id)!;

    [TestCaseSource(nameof(Skills))]
    public void Comes_back_whole_whatever_interrupts_him(HeroType who, int slot)
    {
        _who = who;
        Enter();

        var mistakes = new List<string>();
        var begun = 0;
        for (var i = 0; i < Interruptions.Length * Moments; i++)
        {
            // Multiples of the golden ratio spread the moments evenly, however many there are.
            var seconds = ((int)who * 4 + slot + i * 48) * .618034f % 1 * SpreadSeconds;
            var (what, interrupt) = Interruptions[i / Moments];
            begun += Provoke(slot, Beside(Bend, Hero.CanRanger && i % Moments > 0 ? 2.6f : 1)) ? 1 : 0;
            Player.Step(seconds);
            interrupt(this);
            if (Mistake() is not { } mistake)
                continue;

            mistakes.Add($"{who}, {what} {seconds:0.00} s into his skill {slot}, {mistake}");
            Restart();
            Enter();
        }
        Assert.That(mistakes, Is.Empty);
        Assert.That(begun, Is.Positive, "The skill never began");
    }

    /// <summary>Starts a battle with the trained hero, and a friend who only receives what the hero's skills give.</summary>
    void Enter()
    {
        StartServices();
        var friend = _who == HeroType.Lucius ? HeroType.Daena : HeroType.Lucius;
        Train(_who, skillLevel: 3);
        Train(friend, skillLevel: 0);
        BeginAt(Bend, _who, friend);
        Begun();
    }

    static void Train(HeroType hero, int skillLevel)
    {
        var item = BaseUser.Instance.InfoData.GetHeroItem((int)hero)!;
        item.SetLevel(10);
        item.Actives.Concat(item.Passives).ToList().ForEach(skill => skill.level = skillLevel);
    }

    void Replay()
    {
        var last = Controller;
        Train(_who, skillLevel: 3);
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        StepUntil(() => GameController.IsReady && Controller != last, atMost: 5);
        foreach (var hero in Controller.Heroes)
            hero.Node.WorldPosition = hero.movementModule.RallyPoint = Bend;
        Settle();
        Begun();
    }

    void Begun()
    {
        Friend.SetDetectRange(false);
        Friend.SetImportal(true);
        EventManager.HeroSkill += _ => _casts++;
        Assert.That(_leavers.Check(), Is.Empty);
    }

    /// <summary>Surrounds him with enemies, so that any skill that waits for something begins. False if this one doesn't.</summary>
    bool Provoke(int slot, Vector3 crowd)
    {
        Post(crowd).maxDamage = 30;
        for (var i = 1; i < 5; i++)
            Post(Beside(crowd, i * -.1f), health: i * i * 10);

        var skill = Hero.skillModule.GetSkill(slot)!;
        if (slot == 0)
            Press(crowd);
        else if (skill.myType == AutoSkillType.ACTIVE)
            skill.StopCooldown();
        else
            return true;

        // Looks for the clip too, because Daena can use her three arrows while she goes on shooting.
        return Happens(() => !Hero.skillModule.IsPlaySkillFinish || Hero.IsSkeletonName(AnimationConstants.SKILL_PASSIVE_NAME), atMost: 4);
    }

    string? Mistake()
    {
        Clear();
        if (!Happens(() => Hero is { isStun: false, isSilent: false, movementModule.IsMove: false, skillModule: { skillActiveReady: false, IsPlaySkillFinish: true } }, atMost: 8))
            return "is never free again";
        Hero.CooldownReducePercent = 0;

        // He gets no order here, because an order would free him from many states in which he could be stuck.
        var foe = Post(Beside(Hero.movementModule.RallyPoint, .7f));
        if (!Happens(() => foe.HealthPercent < 1, atMost: 5))
            return "fights nobody";
        if (!Hero.IsVisible || Hero.Node.Layer != LayerConstants.ALLY)
            return "isn't seen";

        Hero.HandleOnSelectPosition(Bend);
        if (!Happens(() => Apart(Hero.Position, Bend) < .05f, atMost: 4))
            return "doesn't walk where he is sent";
        if (!Happens(() => Button.IsAvailable, atMost: 3))
            return "waits for his cooldown for ever";

        var casts = _casts;
        Press(Beside(Bend, 1));
        if (!Happens(() => _casts > casts, atMost: 3))
            return "doesn't cast again";

        Clear();
        return Fell();
    }

    static void Press(Vector3 aim)
    {
        Hero.CooldownReducePercent = Impatience;
        Button.OnPressed();
        UIManager.Instance.TapAt(aim);
    }

    /// <summary>Kills him. Returns effects that he or his friend should have lost with that, or null.</summary>
    string? Fell()
    {
        Kill(Hero);
        Happens(() => Hero.isDead, atMost: 10);
        var mistakes = _leavers.Check().ToList();
        Player.Step(HoldSeconds);
        mistakes.AddRange(_leavers.Check());
        if (!Happens(() => Leavers.Debt(Friend) == null, atMost: 12))
            mistakes.Add($"leaves his friend with {Leavers.Debt(Friend)}");
        Hero.Revive();
        return mistakes.Concat(_leavers.Check()).FirstOrDefault();
    }

    void TakeOut()
    {
        HeroSpawner.Instance.PushHero(Hero);
        Player.Step(HoldSeconds);
        HeroSpawner.Instance.GetHero(Hero.id)!.Node.Active = true;
        Hero.InitHero(isFirst: false);
    }

    void End()
    {
        Controller.UpdateUI(isVictory: true);
        Player.Step(3);
        Replay();
    }

    static void Clear() => Enemies<BaseEnemy>().ForEach(enemy => enemy.PushEnemy());
}
