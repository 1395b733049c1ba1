namespace Lampway;

/// <summary>The choice of the next battle, on its way from the menus to the battle.</summary>
public static class StartGameData
{
    static readonly PerWorld<Choice> Next = new(() => new());

    public static int selectedMapId { get => Next.Value.MapId; set => Next.Value.MapId = value; }
    public static DifficultyType selectedDifficulty { get => Next.Value.Difficulty; set => Next.Value.Difficulty = value; }
    public static GameMode selectedMode { get => Next.Value.Mode; set => Next.Value.Mode = value; }

    /// <summary>Their ids, in the order of the slots.</summary>
    public static List<int> selectedHeroes { get => Next.Value.Heroes; set => Next.Value.Heroes = value; }

    /// <summary>The prologue, with the first hero.</summary>
    public static void Reset() => Next.Value = new Choice { Heroes = [0] };

    /// <summary>The guided first battle.</summary>
    public static bool IsFirstTutorial() => selectedMode == GameMode.CAMPAIGN && selectedMapId == ConfigStatics.MapTutorialId;

    sealed class Choice
    {
        public int MapId;
        public DifficultyType Difficulty = DifficultyType.NORMAL;
        public GameMode Mode = GameMode.CAMPAIGN;
        public List<int> Heroes = [];
    }
}
