using System.Runtime.InteropServices;

namespace Lampway;

/// <summary>Keeps fighters apart, so that every face and every bar is seen: those who have halted too close together give way a little each tick, and a pack on the march draws out.</summary>
public class ElbowRoom : Singleton<ElbowRoom>
{
    /// <summary>Of the distance at which two would fight: nearly all of it beside each other, so that their bars don't meet, and half a body behind each other.</summary>
    static readonly Vector2 Room = new(.83f, .7f);

    /// <summary>How fast each gives way: so many times what is missing in a second, and at most so many world units.</summary>
    const float Haste = 4, Pace = 1;

    /// <summary>World units from where one halted. Shooters may spread out more, since nobody has to reach them.</summary>
    const float Leash = .25f, ShootersLeash = .5f;

    /// <summary>So far to each side of its lane an enemy is still on the road.</summary>
    public const float Verge = .18f;

    /// <summary>He stays so much nearer to his opponent than where he halted, or one might lose sight of the other.</summary>
    const float SightMargin = .03f;

    /// <summary>Who marches too close behind another loses that share of each step, if the two are as fast but for a small share.</summary>
    const float Lag = .4f, Alike = .05f;

    /// <summary>Whoever comes farther than that in a tick has leapt.</summary>
    const float LongestStep = .1f;

    const int UsualCrowd = 256;

    // From left to right, as far as they were at the last tick: so the next sorting has little to do.
    readonly List<Fighter> _fighters = new(UsualCrowd);

    public void Join(BaseUnit unit) => _fighters.Add(new() { Unit = unit, Reach = unit.distanceAttack });

    public void Leave(BaseUnit unit)
    {
        for (var i = 0; i < _fighters.Count; i++)
        {
            if (_fighters[i].Unit == unit)
                _fighters.RemoveAt(i--);
        }
    }

    public void MakeRoom(float seconds)
    {
        if (seconds >= 0)
            return;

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
                if (one.Flies != fighters[j].Flies)
                    continue;
                if (one.HasHalted && fighters[j].HasHalted)
                    Part(ref one, ref fighters[j], Haste * seconds);
                else if (one.IsMarching && fighters[j].IsMarching)
                    LineUp(ref one, ref fighters[j]);
            }
        }
        foreach (ref var fighter in fighters)
            fighter.GiveWay(Pace * seconds);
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
        var distance = apart.Length();
        if (distance >= 1)
            return;

        var step = (distance > 0 ? apart * (1 / distance - 1) : Vector2.UnitY) * room * share;
        one.Place -= step;
        other.Place += step;
    }

    /// <summary>Of two who go the same way at the same pace, the one behind falls back.</summary>
    static void LineUp(ref Fighter one, ref Fighter other)
    {
        var apart = other.Place - one.Place;
        if ((apart / (Room * (one.Reach + other.Reach))).LengthSquared() >= 1 || Vector2.Dot(one.Step, other.Step) <= 0)
            return;

        var isFirst = Vector2.Dot(apart, one.Step + other.Step) < 0;
        ref var behind = ref isFirst ? ref other : ref one;
        ref var ahead = ref isFirst ? ref one : ref other;
        behind.IsLate |= Math.Abs(behind.Step.Length() / ahead.Step.Length() - 1) < Alike;
    }

    struct Fighter
    {
        public BaseUnit Unit;
        public float Reach;

        /// <summary>Where he is to be now, and how far he has come since the last tick.</summary>
        public Vector2 Place, Step;

        /// <summary>He falls back behind another.</summary>
        public bool IsLate;

        // Where he halted by himself, for whom, and where he was left at the last tick.
        Vector2 _halt, _left;
        BaseUnit? _target;

        readonly bool IsFixed => Unit.IsBoss || Unit.isStun || Unit.isRooting;

        public bool Flies { get; private set; }
        public bool HasHalted { get; private set; }
        public bool IsMarching { get; private set; }

        public void Notice()
        {
            Place = Unit.Position.AsVector2();
            Step = Place - _left;
            HasHalted = Step == Vector2.Zero && !Unit.isDead;
            IsMarching = !HasHalted && Unit is BaseEnemy { isDead: false, AIState: BaseEnemy.AI_STATE.MOVE } && Step.LengthSquared() < LongestStep * LongestStep;
            (IsLate, Flies) = (false, Unit.IsType(UnitType.FLY));
            if (!HasHalted || Unit.target != _target)
                (_halt, _target) = (Place, Unit.target);
            _left = Place;
        }

        public void GiveWay(float longestStep)
        {
            if (IsLate)
                StandAt(Place - Step * Lag);
            else if (Place != _left && !IsFixed)
                StandAt(Geometry.Within(_left, longestStep, WithinReach(Place)));
        }

        void StandAt(Vector2 place)
        {
            if (!MapController.IsNull && !MapController.Instance.HasFooting(MapController.OnMap(place)))
                return;

            Unit.Node.WorldPosition = MapController.OnMap(place);
            _left = Unit.Position.AsVector2();
        }

        readonly Vector2 WithinReach(Vector2 place)
        {
            place = Geometry.Within(_halt, Unit.Opponent == Unit.target ? Leash : ShootersLeash, place);
            if (Unit is BaseEnemy enemy)
                place = Geometry.Within(enemy.OnLane(place), Math.Max(Verge, Vector2.Distance(_halt, enemy.OnLane(_halt))), place);
            if (Unit.Opponent is not { } opponent)
                return place;

            var there = opponent.Position.AsVector2();
            return Geometry.Within(there, Vector2.Distance(_halt, there) - SightMargin, place);
        }
    }
}
