namespace Lampway.Balance;

/// <summary>One battle a day in the topaz mine. After a victory the player dares to go deeper, after a defeat he doesn't.</summary>
sealed class TopazVisit : IPastime
{
    /// <summary>Before that even the first depth is too hard for him.</summary>
    const int MapToWinFirst = 5;

    int _depth;

    public bool IsDue => BaseUser.Instance.InfoData.CheckUnlockMap(MapToWinFirst) && Mine.CanPlayTopazMine(DifficultyType.NORMAL);

    static DailyDungeonData Mine => BaseUser.Instance.Daily.DailyDungeon;

    public void Spend(Life life)
    {
        using var trial = life.Start(out _);
        _depth = Math.Clamp(_depth, 0, Mine.TopazMineDifficultyUnlocked);
        var battle = life.Fight(trial, new(GameMode.DAILY_DUNGEON_TOPAZ, _depth), (DifficultyType)_depth);
        _depth += battle.Stars > 0 ? 1 : -1;
    }
}
