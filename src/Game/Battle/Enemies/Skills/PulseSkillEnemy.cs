namespace Lampway;

/// <summary>A pulse that helps all enemies around its caster, and the caster too. A visible wave shows how far it reaches.</summary>
/// <param name="wave">The id of the wave's effect. Its template has a radius of 1.</param>
public abstract class PulseSkillEnemy<T>(int wave, string clip, bool isReadyAtOnce = false) : ClipSkillEnemy<T>(clip, sound: 0, isReadyAtOnce) where T : SkillAllLevelData
{
    protected abstract float Region { get; }

    Action<BaseUnit> OnFound => field ??= Reach;

    protected sealed override void Strike()
    {
        EffectSpawner.Show(wave, enemy.Position, Region);
        FindFriends(enemy.Position, Region, OnFound);
    }

    /// <summary>Called once for each enemy that the pulse reaches.</summary>
    protected abstract void Reach(BaseUnit friend);
}
