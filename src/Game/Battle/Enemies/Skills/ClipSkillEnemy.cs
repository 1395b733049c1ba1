namespace Lampway;

/// <summary>
/// A skill with a clip of its own: it strikes when that says so, and its enemy does nothing else meanwhile. Who is stunned or felled
/// before that has cast in vain.
/// </summary>
/// <param name="clip">It raises an event of its own name.</param>
/// <param name="sound">Which of the enemy's skill sounds is heard as it begins; if none is named, none.</param>
/// <param name="isReadyAtOnce">Else the first comes a full cooldown after its enemy.</param>
public abstract class ClipSkillEnemy<T>(string clip, int? sound = null, bool isReadyAtOnce = false) : BaseSkillEnemy<T> where T : SkillAllLevelData
{
    /// <summary>A circle finds whoever is in it, or comes, within so many seconds.</summary>
    const float FindSeconds = 0.1f;

    protected virtual string Clip => clip;

    /// <summary>The event at which it strikes.</summary>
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

    /// <summary>Shows on the ground where the cast that has begun will strike, until it does or is prevented.</summary>
    /// <param name="secondsAfter">From the clip's event until the blow lands.</param>
    /// <param name="markId">One with a look of its own.</param>
    protected ThreatMark Warn(Vector3 place, float radius, float secondsAfter = 0, int markId = EffectIdConstants.THREAT_MARK) =>
        ThreatMark.Put(enemy, Clip, SecondsToStrike, place, radius, secondsAfter, markId);

    /// <summary>The same where somebody stands, and wherever he goes until the blow has a place.</summary>
    /// <param name="whom">Keep it in a field, or each call makes garbage.</param>
    /// <param name="secondsToSettle">From the clip's event until it has one.</param>
    protected void Warn(Func<BaseUnit?> whom, float radius, float secondsAfter = 0, float secondsToSettle = 0, int markId = EffectIdConstants.THREAT_MARK)
    {
        if (whom() is { } victim)
            Warn(victim.Position, radius, secondsAfter, markId).Follow(whom, SecondsToStrike + secondsToSettle);
    }

    /// <summary>Tells of all living soldiers and heroes whom that circle touches.</summary>
    protected static void FindFoes(Vector3 place, float radius, Action<BaseUnit> onFound) =>
        CircleColliderBullet.FindAround(place, radius, onFound, LayerConstants.ALLY_ONLY, FindSeconds);

    /// <summary>Tells of all living enemies there, this one too.</summary>
    protected static void FindFriends(Vector3 place, float radius, Action<BaseUnit> onFound) =>
        CircleColliderBullet.FindAround(place, radius, onFound, LayerConstants.ENEMY_ONLY, FindSeconds);
}
