namespace Lampway.Balance;

/// <summary>Fights one battle a day in the topaz mine: a level deeper after a victory, a level higher after a defeat.</summary>
sealed class TopazVisit : IPastime
{
    /// <summary>The campaign map that must be won first. Before that, even the mine's first level is too hard.</summary>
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
