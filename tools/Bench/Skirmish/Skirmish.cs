namespace Lampway.Bench;

/// <summary>A battle without end, built as the game's are: two bands of archers are kept at strength while a hero throws bombs.</summary>
public class Skirmish : Component
{
    public const float HalfWidth = 9, HalfHeight = 4;

    const int BombGold = 10;
    const float RecruitSeconds = .1f;

    public int fightersEach = 40;
    public Fighter friend = null!, foe = null!;
    public Dart arrow = null!;
    public Burst burst = null!;
    public Chill chill = null!;
    public Camera view = null!;
    public Walker hero = null!;
    public Node blast = null!;
    public Text goldLabel = null!;

    Pool<Fighter> _friends = null!, _foes = null!;

    public Pool<Dart> Arrows { get; private set; } = null!;
    public Pool<Burst> Bursts { get; private set; } = null!;
    public Pool<Chill> Chills { get; private set; } = null!;
    public int Gold { get; private set; }
    public int Fallen { get; private set; }
    public int Bombed { get; set; }

    public override void Created()
    {
        (_friends, _foes) = (new(friend, Node), new(foe, Node));
        (Arrows, Bursts, Chills) = (new(arrow, Node), new(burst, Node), new(chill, Node));
    }

    public override void Started() => World.Calls.Every(this, Recruit, 0, RecruitSeconds);

    public void OnTapGround(Touch touch) => hero.GoTo(view.ToWorld(touch.Place).AsVector2());

    public void OnClickBomb()
    {
        if (Gold < BombGold)
            return;

        Earn(-BombGold);
        blast.Active = true;
        view.Node.Shake(.15f, .4f);
    }

    public void Count(Fighter fighter)
    {
        Fallen++;
        if (fighter.side == Side.Foe)
            Earn(World.Random.Next(2, 6));
    }

    public void Bury(Fighter fighter) => (fighter.side == Side.Foe ? _foes : _friends).Return(fighter);

    void Recruit()
    {
        foreach (var band in (ReadOnlySpan<Pool<Fighter>>)[_friends, _foes])
        {
            while (band.Taken < fightersEach)
            {
                var y = World.Random.Between(-HalfHeight, HalfHeight);
                band.Take(new Vector3(World.Random.Between(-HalfWidth, HalfWidth), y, y));
            }
        }
    }

    void Earn(int gold)
    {
        Gold += gold;
        goldLabel.Write($"{Gold}");
        goldLabel.Node.Punch(.2f, .3f);
    }
}

/// <summary>The numbers of the layers; a side's sight, which its arrows share, sees the other side.</summary>
public enum Side { Friend = 8, Foe, FriendSight, FoeSight }
