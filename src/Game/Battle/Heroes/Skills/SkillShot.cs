namespace Lampway;

/// <summary>A shot that flies from a hero to a point without touching anybody, and calls back when it lands.</summary>
public class SkillShot : HeroSkillObject
{
    /// <summary>How high the shot rises above the straight line to its goal, in world units.</summary>
    public float arc;

    Action<Vector3>? _onLanded;
    Parabola _way;
    float _flown;

    public void Throw(Vector3 from, Vector3 to, float seconds, Action<Vector3> onLanded)
    {
        _way = new(from, to, seconds, Gravity: 8 * arc / (seconds * seconds));
        _flown = 0;
        _onLanded = onLanded;
        Show();
    }

    public override void Step()
    {
        if ((_flown += World.Clock.Delta) < _way.Seconds)
        {
            Show();
            return;
        }
        SkillHeroSpawner.Instance.PushSkill(this);
        _onLanded?.Invoke(_way.End);
    }

    void Show()
    {
        Node.WorldPosition = _way.GetPosition(_flown);
        Node.Angle = MathUtils.AngleOf(_way.GetDirection(_flown).AsVector2());
    }
}
