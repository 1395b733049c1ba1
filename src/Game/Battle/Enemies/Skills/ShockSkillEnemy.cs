namespace Lampway;

/// <summary>A blow that shakes the ground, and strikes all who still stand in the circle that announced it.</summary>
/// <inheritdoc cref="ClipSkillEnemy{T}" path="/param" />
public abstract class ShockSkillEnemy<T>(string clip, int sound, bool isReadyAtOnce = false) : ClipSkillEnemy<T>(clip, sound, isReadyAtOnce) where T : SkillAllLevelData
{
    const float JoltSeconds = 0.35f;

    /// <summary>What is seen and heard of the blow, drawn as wide as that is.</summary>
    public ImpactEffect impact = null!;

    /// <summary>How far the view jumps, in world units.</summary>
    public float jolt = 0.15f;

    Vector3 _place;

    protected abstract float Radius { get; }

    protected virtual int MarkId => EffectIdConstants.THREAT_MARK;

    Action<BaseUnit> OnFound => field ??= victim =>
    {
        if (IsInside(victim))
            Strike(victim);
    };

    public override void PlaySkill()
    {
        base.PlaySkill();
        _place = enemy.Position;
        Warn(_place, Radius, markId: MarkId);
    }

    protected override void Strike()
    {
        EffectSpawner.Show(impact, _place);
        CameraController.Shake(JoltSeconds, new(0, jolt, 0));
        Find(_place, OnFound);
    }

    protected abstract void Strike(BaseUnit victim);

    /// <summary>Tells at least of all who stand in the circle.</summary>
    protected virtual void Find(Vector3 place, Action<BaseUnit> onFound) => FindFoes(place, Radius, onFound);

    /// <summary>By his feet, as a player sees it: who only touches the circle with his body is safe.</summary>
    protected bool IsInside(BaseUnit victim) => MathUtils.IsInCircleRange(victim.Position, _place, Radius);
}
