namespace Lampway;

/// <summary>A pulse that does good to all the enemies around, this one too. How far it goes is seen.</summary>
/// <param name="wave">The effect that runs out over the ground; its radius is 1.</param>
public abstract class PulseSkillEnemy<T>(int wave, string clip, bool isReadyAtOnce = false) : ClipSkillEnemy<T>(clip, sound: 0, isReadyAtOnce) where T : SkillAllLevelData
{
    protected abstract float Region { get; }

    Action<BaseUnit> OnFound => field ??= Reach;

    protected sealed override void Strike()
    {
        EffectSpawner.Show(wave, enemy.Position, Region);
        FindFriends(enemy.Position, Region, OnFound);
    }

    /// <summary>Once for each.</summary>
    protected abstract void Reach(BaseUnit friend);
}
