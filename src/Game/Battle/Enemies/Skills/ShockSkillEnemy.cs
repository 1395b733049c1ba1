namespace Lampway;

/// <summary>A blow that hits all soldiers and heroes around the enemy.</summary>
/// <inheritdoc cref="ClipSkillEnemy{T}" path="/param" />
public abstract class ShockSkillEnemy<T>(string clip, int? sound = null, bool isReadyAtOnce = false) : ClipSkillEnemy<T>(clip, sound, isReadyAtOnce) where T : SkillAllLevelData
{
    const float JoltSeconds = 0.35f;

    /// <summary>The radius of the blow, if the skill's table has none.</summary>
    public float radius;

    /// <summary>The visible effect of the blow.</summary>
    public BaseEffect impact = null!;

    /// <summary>The radius that the visible effect has by itself, so that it can be scaled to fit the blow. If left out, it isn't scaled.</summary>
    public float drawnRadius;

    /// <summary>How far the view shakes at most, in world units.</summary>
    public float jolt = 0.15f;

    protected virtual float Radius => radius;

    protected virtual int MarkId => EffectIdConstants.THREAT_MARK;

    Func<BaseUnit?> Whom => field ??= () => enemy;
    Action<BaseUnit> OnFound => field ??= Strike;

    public override void PlaySkill()
    {
        base.PlaySkill();
        Warn(Whom, Radius, markId: MarkId);
    }

    protected override void Strike()
    {
        EffectSpawner.Show(impact, enemy.Position, drawnRadius > 0 ? (Radius + ThreatMark.HalfBody) / drawnRadius : 1);
        CameraController.Shake(JoltSeconds, new(0, jolt, 0));
        FindFoes(enemy.Position, Radius, OnFound);
    }

    protected abstract void Strike(BaseUnit victim);
}
