namespace Lampway;

/// <summary>
/// A skill with its own clip, during which the enemy doesn't attack. Most such skills strike at the clip's event.
/// If the clip is broken off before the event, for example by a stun, they don't strike.
/// </summary>
/// <param name="clip">The name of the clip, and of the event at which the skill strikes, unless the subclass names others.</param>
/// <param name="sound">The number of the enemy's skill sound that plays when the skill starts. Null for none.</param>
/// <param name="isReadyAtOnce">If false, the skill isn't ready when the enemy appears, but starts with its cooldown.</param>
public abstract class ClipSkillEnemy<T>(string clip, int? sound = null, bool isReadyAtOnce = false) : BaseSkillEnemy<T> where T : SkillAllLevelData
{
    /// <summary>How many seconds a search circle stays open. It also finds units that enter it in this time.</summary>
    const float FindSeconds = 0.1f;

    protected virtual string Clip => clip;

    /// <summary>The name of the clip's event that calls <see cref="Strike"/>.</summary>
    protected virtual string StrikeEvent => clip;

    Action OnStrike => field ??= Strike;

    float SecondsToStrike => enemy.myAnimSkeleton!.SecondsTo(StrikeEvent, Clip);

    public override void SetData(SkillData data)
    {
        base.SetData(data);
        enemy.SubscribeAnimationEvent(OnStrike, StrikeEvent);
        if (!isReadyAtOnce)
            StartCooldown();
    }

    public override void PlaySkill()
    {
        base.PlaySkill();
        enemy.SetAnimation(Clip, loop: false, enemy.clips.idle, loopAnimEnd: true);
        if (sound is { } index)
            enemy.PlaySkillSound(index);
    }

    public override float GetDurationSkill() => enemy.GetAnimationLength(Clip);

    protected abstract void Strike();

    /// <summary>Marks the place on the ground where the skill will hit. The mark disappears with the hit, or when the cast is interrupted.</summary>
    /// <param name="secondsAfter">Seconds between the clip's event and the hit.</param>
    /// <param name="markId">The id of the mark, if it isn't the usual one.</param>
    protected ThreatMark Warn(Vector3 place, float radius, float secondsAfter = 0, int markId = EffectIdConstants.THREAT_MARK) =>
        ThreatMark.Put(enemy, Clip, SecondsToStrike, place, radius, secondsAfter, markId);

    /// <summary>Marks the place of a unit, which can be the caster, and follows the unit until the place of the hit is settled.</summary>
    /// <param name="whom">Returns the unit to follow. Keep it in a field to avoid garbage.</param>
    /// <param name="secondsToSettle">Seconds between the clip's event and the moment when the place is settled.</param>
    protected void Warn(Func<BaseUnit?> whom, float radius, float secondsAfter = 0, float secondsToSettle = 0, int markId = EffectIdConstants.THREAT_MARK)
    {
        if (whom() is { } victim)
            Warn(victim.Position, radius, secondsAfter, markId).Follow(whom, SecondsToStrike + secondsToSettle);
    }

    /// <summary>Calls the action for each living soldier and hero that the circle touches.</summary>
    protected static void FindFoes(Vector3 place, float radius, Action<BaseUnit> onFound) =>
        CircleColliderBullet.FindAround(place, radius, onFound, LayerConstants.ALLY_ONLY, FindSeconds);

    /// <summary>Calls the action for each living enemy that the circle touches, including the one that uses the skill.</summary>
    protected static void FindFriends(Vector3 place, float radius, Action<BaseUnit> onFound) =>
        CircleColliderBullet.FindAround(place, radius, onFound, LayerConstants.ENEMY_ONLY, FindSeconds);
}
