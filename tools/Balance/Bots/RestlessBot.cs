/*
 * Each call of Move makes one random action out of the seeded dice, with no regard to whether it
 * is sensible or possible. Move first gets rid of any other screen, then picks a spot, a hero
 * button and a place, and hands them to Disturb or DoAnything. Adding, removing or reordering a
 * roll changes everything that a seed plays afterwards.
 */
namespace Lampway.Balance;

/// <summary>Tries to provoke errors: buys, sells, calls waves, pauses, taps anywhere on the screen, and interrupts heroes while they use their skills.</summary>
public sealed class RestlessBot(int seed) : Bot(seed)
{
    static readonly string[] Choices = ["archer", "barracks", "mage", "golem", "upgrade", "branch0", "branch1", "branch2", "skill0", "skill1"];

    static World World => World.Current;

    public override void Move()
    {
        // Closes popups instead of tapping on them, because a tap might give up the battle.
        if (SceneManager.Instance.GetCurrentScreen() != SceneNameConstants.GAME_PLAY)
        {
            Press(Key.Escape);
            return;
        }

        var spot = AnyOf(Spots);
        var hero = UIManager.Instance.listBtnHero[Dice.Next(Math.Max(Controller.Heroes.Count, 1))];
        // Up to 2.5 from the spot along each axis, so orders land around towers.
        var near = spot.Position + new Vector3(Dice.NextSingle() - .5f, Dice.NextSingle() - .5f, 0) * 5;
        // The coin is tossed only if a hero is casting; on the other side, the usual mix goes on.
        if (UIManager.Instance.listBtnHero.Find(static it => it.myHero is { } caster && IsCasting(caster.skillModule)) is { } busy && Dice.Next(2) == 0)
            Disturb(busy, near);
        else
            DoAnything(spot, hero, near);
    }

    static bool IsCasting(BaseHeroSkillModule skills) => skills.skillActiveReady || !skills.IsPlaySkillFinish;

    void Disturb(HeroButton hero, Vector3 near)
    {
        switch (Dice.Next(4))
        {
            case 0: hero.mySkill.OnPressed(); break;
            case 1: Order(hero.mySkill.OnPressed, near); break;
            case 2: Order(hero.OnPressed, near); break;
            // The upper bound is exclusive, so None is never rolled. The caller has checked that
            // myHero isn't null.
            default: Use((PowerType)Dice.Next((int)PowerType.None), hero.myHero!.Position); break;
        }
    }

    void DoAnything(TowerPointController spot, HeroButton hero, Vector3 near)
    {
        // The limits add up: a roll of 35 or 36 sells, so that has a chance of 2 in 100.
        switch (Dice.Next(100))
        {
            case < 35: Choose(spot, AnyOf(Choices)); break;
            case < 37: Choose(spot, "sell"); break;
            // Order taps the place even if Choose found no rally button.
            case < 42: Order(() => Choose(spot, "rally"), near); break;
            case < 50: Order(hero.OnPressed, near); break;
            case < 58: Order(hero.mySkill.OnPressed, near); break;
            case < 63: Controller.CallWave(near); break;
            case < 65: GamePlayScene.Instance.OnClickBtnSpeed(); break;
            case < 66: Press(Key.Escape); break;
            case < 67: Minimise(); break;
            // Rolls -2 to 2, so the wheel may also turn by 0.
            case < 69: World.Input.TurnWheel(Dice.Next(-2, 3)); break;
            case < 72: Use((PowerType)Dice.Next((int)PowerType.None), near); break;
            case < 85: Tap(CameraController.Instance.myCamera.ToScreen(near)); break;
            default: Tap(new Vector2(Dice.NextSingle(), Dice.NextSingle()) * World.Screen.Size); break;
        }
    }

    static void Tap(Vector2 place)
    {
        World.Input.Press(place);
        World.Input.Release(place);
    }

    static void Press(Key key)
    {
        World.Input.Press(key);
        World.Input.Release(key);
    }

    static void Minimise()
    {
        World.Suspend(true);
        World.Suspend(false);
    }
}
