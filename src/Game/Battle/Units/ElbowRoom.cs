using System.Runtime.InteropServices;

namespace Lampway;

/// <summary>
/// Draws soldiers, heroes and enemies a little apart if they stand close together, so that their faces and health bars can be seen.
/// The rules always use their real positions. Bosses never move aside, and heroes only for each other.
/// </summary>
public class ElbowRoom : Singleton<ElbowRoom>
{
    /// <summary>
    /// The largest random offset at which enemies on their way are drawn to either side, in world units. Ahead or behind, half of it.
    /// Otherwise, packs would walk in single file.
    /// </summary>
    public const float Verge = .18f;

    /// <summary>
    /// How far apart the figures of two units should be, as a share of the sum of their <see cref="BaseUnit.distanceAttack"/>:
    /// X if they stand side by side, Y if one stands behind the other.
    /// </summary>
    static readonly Vector2 Room = new(.83f, .7f);

    /// <summary>How fast a figure moves away from one that is too close, as a share of the missing distance per second.</summary>
    const float Haste = 4;

    /// <summary>How fast figures move back to where they would be drawn alone, as a share of the distance per second.</summary>
    const float Return = 1;

    /// <summary>The highest speed at which figures move apart or back, in world units per second.</summary>
    const float Pace = 1;

    /// <summary>How far from its real position a unit may be drawn, in world units. Some have the <see cref="ShootersLeash"/> instead.</summary>
    const float Leash = .25f;

    /// <summary>How far from its real position a soldier or an enemy may be drawn while shooting from afar, in world units.</summary>
    const float ShootersLeash = .4f;

    /// <summary>The most seconds for which one update moves the figures, however long ago the last one was.</summary>
    const float LongestLook = .1f;

    const int UsualCrowd = 256;

    // Sorted from left to right at the last update, so that little has to be sorted in the next one.
    readonly List<Fighter> _fighters = new(UsualCrowd);
    long _framesSeen;
    double _lastLook;

    public void Join(BaseUnit unit) => _fighters.Add(new()
    {
        Unit = unit,
        Figure = unit.IsBoss ? null : unit.Node.Get<Aside>(),
        Reach = unit.distanceAttack,

        // Heroes who stand on the same spot part to the left and right, because one behind another couldn't be seen.
        Marching = new Vector2(World.Current.Looks.Between(-Verge, Verge) / 2, unit is BaseHero ? 0 : World.Current.Looks.Between(-Verge, Verge)),
    });

    public void Leave(BaseUnit unit)
    {
        for (var i = 0; i < _fighters.Count; i++)
        {
            if (_fighters[i].Unit != unit)
                continue;

            _fighters[i].Figure?.by = default;
            _fighters.RemoveAt(i--);
        }
    }

    /// <summary>Moves the figures, at most once for each frame that is drawn.</summary>
    public void MakeRoom()
    {
        var world = World.Current;
        if (world.FramesDrawn == _framesSeen)
            return;

        var seconds = (float)Math.Min(world.Clock.Now - _lastLook, LongestLook);
        _framesSeen = world.FramesDrawn;
        _lastLook = world.Clock.Now;
        var fighters = CollectionsMarshal.AsSpan(_fighters);
        var widest = 0f;
        foreach (ref var fighter in fighters)
        {
            fighter.Notice();
            widest = Math.Max(widest, fighter.Reach);
        }
        Sort(fighters);

        for (var i = 0; i < fighters.Length; i++)
        {
            ref var one = ref fighters[i];
            var farthest = one.Place.X + (one.Reach + widest) * Room.X;
            for (var j = i + 1; j < fighters.Length && fighters[j].Place.X < farthest; j++)
            {
                if (one.Flies == fighters[j].Flies && !one.Unit.isDead && !fighters[j].Unit.isDead)
                    Part(ref one, ref fighters[j], Haste * seconds);
            }
        }
        foreach (ref var fighter in fighters)
            fighter.GiveWay(seconds);
    }

    static void Sort(Span<Fighter> fighters)
    {
        for (var i = 1; i < fighters.Length; i++)
        {
            var fighter = fighters[i];
            var place = i;
            for (; place > 0 && fighters[place - 1].Place.X > fighter.Place.X; place--)
                fighters[place] = fighters[place - 1];
            fighters[place] = fighter;
        }
    }

    static void Part(ref Fighter one, ref Fighter other, float share)
    {
        var room = Room * (one.Reach + other.Reach);
        var apart = (other.Place - one.Place) / room;
        if (apart == Vector2.Zero)
            apart = other.Marching - one.Marching;   // each in its own direction, otherwise they would line up
        var distance = apart.Length();
        if (distance is 0 or >= 1)
            return;

        var step = apart * (1 / distance - 1) * room * share;
        if (!one.IsHero || other.IsHero)
            one.Push -= step;
        if (!other.IsHero || one.IsHero)
            other.Push += step;
    }

    struct Fighter
    {
        public BaseUnit Unit;

        /// <summary>Moves the unit's figure aside. Null if the figure is always drawn at the unit's real position.</summary>
        public Aside? Figure;
        public float Reach;

        /// <summary>A random offset for drawing an enemy on its way: X ahead, Y to the right of its way. Also parts units on the same spot.</summary>
        public Vector2 Marching;

        /// <summary>Where the unit is drawn.</summary>
        public Vector2 Place;

        /// <summary>How far others push the unit's figure aside in this update, before limits are applied.</summary>
        public Vector2 Push;

        public bool Flies { get; private set; }
        public readonly bool IsHero => Unit is BaseHero;

        public void Notice()
        {
            Place = (Unit.Position + (Figure?.by ?? default)).AsVector2();
            Push = Vector2.Zero;
            Flies = Unit.IsType(UnitType.FLY);
        }

        public readonly void GiveWay(float seconds)
        {
            if (Figure == null || Unit.isDead || Unit.isStun || Unit.isRooting)
                return;

            var now = Figure.by.AsVector2();
            var step = Push + (Home - now) * (Return * seconds);
            var leash = Unit.Opponent == Unit.target ? Leash : ShootersLeash;
            Figure.by = MapController.OnMap(Geometry.Within(now, Pace * seconds, Geometry.Within(Vector2.Zero, leash, now + step)));
        }

        /// <summary>The offset at which the unit would be drawn if no other were near.</summary>
        readonly Vector2 Home => Unit is BaseEnemy { AIState: BaseEnemy.AI_STATE.MOVE, direction: var way }
            ? way.AsVector2() * Marching.X + new Vector2(way.Y, -way.X) * Marching.Y
            : Vector2.Zero;
    }
}
