using System.Runtime.InteropServices;

namespace Lampway;

/// <summary>
/// Draws fighters a little apart, so that every face and every bar is seen. Only their figures give way, and what hangs on them: the battle goes
/// by where they really stand. Bosses are drawn there, too, and heroes unless one would hide the other; all others give way to them.
/// </summary>
public class ElbowRoom : Singleton<ElbowRoom>
{
    /// <summary>So far to each side of its lane an enemy is drawn, and half as far ahead or behind, or a pack would march in files.</summary>
    public const float Verge = .18f;

    /// <summary>Of the distance at which two would fight: nearly all of it beside each other, so that their bars don't meet, and half a body behind each other.</summary>
    static readonly Vector2 Room = new(.83f, .7f);

    /// <summary>How fast each gives way, and comes back: so many times what is missing in a second, and at most so many world units.</summary>
    const float Haste = 4, Return = 1, Pace = 1;

    /// <summary>World units from where one stands. Shooters may spread out more, since nobody has to reach them.</summary>
    const float Leash = .25f, ShootersLeash = .4f;

    /// <summary>Of a look that comes late, as after a pause.</summary>
    const float LongestLook = .1f;

    const int UsualCrowd = 256;

    // From left to right, as far as they were at the last look: so the next sorting has little to do.
    readonly List<Fighter> _fighters = new(UsualCrowd);
    long _framesSeen;
    double _lastLook;

    public void Join(BaseUnit unit) => _fighters.Add(new()
    {
        Unit = unit,
        Figure = unit.IsBoss ? null : unit.Node.Get<Aside>(),
        Reach = unit.distanceAttack,

        // Heroes step beside each other: behind another nobody's face is seen.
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

    /// <summary>Once for each frame that is seen; a battle that nobody looks at needs no room.</summary>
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
            apart = other.Marching - one.Marching;   // each his own way, or they would line up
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

        /// <summary>None for one who is drawn where he stands.</summary>
        public Aside? Figure;
        public float Reach;

        /// <summary>His place in a pack: so far ahead, and to the right of his lane.</summary>
        public Vector2 Marching;

        /// <summary>Where he is drawn, and how far he is to give way now.</summary>
        public Vector2 Place, Push;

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

        /// <summary>From where he stands to where he would be drawn if he were alone.</summary>
        readonly Vector2 Home => Unit is BaseEnemy { AIState: BaseEnemy.AI_STATE.MOVE, direction: var way }
            ? way.AsVector2() * Marching.X + new Vector2(way.Y, -way.X) * Marching.Y
            : Vector2.Zero;
    }
}
