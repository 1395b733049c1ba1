namespace Lampway.Balance;

/// <summary>Checks that no hero is stuck: that heroes do what they could do, are visible, and stand on ground where they can walk.</summary>
sealed class Idlers
{
    /// <summary>How many seconds a hero may seem stuck before it is reported.</summary>
    const float Patience = 5;

    readonly Dictionary<BaseHero, (string? Trouble, float Since)> _known = [];

    /// <summary>Must be called in every frame. Otherwise it could miss the moments in which a hero attacks, and think that he does nothing.</summary>
    /// <returns>A line for each hero who has been in the same trouble for too long.</returns>
    public IEnumerable<string> Check()
    {
        var now = GameController.Instance.Time;
        foreach (var hero in GameController.Instance.Heroes)
        {
            var (trouble, since) = _known.GetValueOrDefault(hero);
            if (TroubleOf(hero) is var present && present != trouble)
                _known[hero] = (present, now);
            else if (trouble != null && now - since > Patience)
                yield return $"{hero.HeroType} {trouble} ({hero.myState}, {hero.myAnimSkeleton?.Now()?.Clip})";
        }
    }

    static string? TroubleOf(BaseHero hero)
    {
        var body = hero.animationModule;
        var skills = hero.skillModule;
        var legs = hero.movementModule;
        var arms = hero.attackModule;
        return hero.isDead || hero.isStun ? null
            : !hero.IsVisible ? "stays hidden"
            : hero.Node.Layer is not (LayerConstants.ALLY or LayerConstants.ALLY_INDOORS) ? "stays on a layer on which no enemy notices heroes"
            : hero.isSilent && !hero.HasEffect<SilentEffect>() ? "stays silenced without an effect that does it"
            : HasWaitedEnough(skills.SkillActives) || HasWaitedEnough(skills.SkillPassives) ? "has a skill that cooled down and isn't ready"
            : legs.IsMove || skills.IsSkillActivePlaying ? null
            : !MapController.Instance.IsTerrain(hero.Position) || BaseHeroMovementModule.CheckLimitPositionMap(hero.Position) ? "stands where nobody can walk"
            : hero.myAnimSkeleton?.Now() is { Loop: false } clip && clip.Time >= clip.Length ? "holds the last pose of a clip"
            : body.IsBusy ? null
            : (skills.skillActiveReady && !hero.isSilent) || legs.MoveReady ? "ignores an order"
            : (arms.GetEnemyAttack() ?? arms.GetEnemyAttackRange()) != null ? "doesn't attack the enemies in reach"
            : legs.CheckCanMoveBack() ? "doesn't return to his place"
            : null;
    }

    static bool HasWaitedEnough(List<BaseSkillHero> skills)
    {
        foreach (var skill in skills)
        {
            if (skill is { Level: >= 0, m_cooldown: > 0, IsReady: false, CooldownLeft: <= 0 })
                return true;
        }
        return false;
    }
}
