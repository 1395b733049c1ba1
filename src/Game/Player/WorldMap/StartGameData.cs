namespace Lampway;

/// <summary>The settings of the next battle, which the menus choose. The battle reads them while it runs, and a replay reads them again.</summary>
public static partial class StartGameData
{
    /// <summary>The number of power-ups for battles without a limit.</summary>
    public const int UnlimitedItems = 1000;

    static readonly PerWorld<Choice> Next = new(() => new());

    public static int selectedMapId { get => Next.Value.MapId; set => Next.Value.MapId = value; }
    public static DifficultyType selectedDifficulty { get => Next.Value.Difficulty; set => Next.Value.Difficulty = value; }
    public static GameMode selectedMode { get => Next.Value.Mode; set => Next.Value.Mode = value; }

    /// <summary>The ids of the chosen heroes, in the order of their slots. Empty slots are left out.</summary>
    public static List<int> selectedHeroes => Next.Value.Slots.FindAll(hero => hero != SettingSelectHeroData.Nobody);

    /// <summary>The hero in each slot; <see cref="SettingSelectHeroData.Nobody"/> if it is empty. For analytics.</summary>
    public static List<int> HeroSlots => Next.Value.Slots;

    /// <summary>How many power-ups, of all kinds together, the player may use in the battle.</summary>
    public static int numberItem => Next.Value.Items;

    /// <summary>The part of the world map where the battle is, for analytics. Always 0, because the game has only one.</summary>
    public static int World => Next.Value.World;

    public static void SetData(GameMode gameMode, DifficultyType difficultyType, int mapId, int world = 0)
    {
        ChooseMode(gameMode);
        ChooseDifficulty(difficultyType);
        ChooseMap(mapId, world);
        Next.Value.IsStory = Next.Value.IsFromMenus = false;
    }

    public static void ChooseMode(GameMode mode) => Log.Info($"Selected mode: {selectedMode = mode}");

    public static void ChooseDifficulty(DifficultyType difficulty) => Log.Info($"Selected difficulty: {selectedDifficulty = difficulty}");

    public static void ChooseMap(int mapId, int world = 0)
    {
        selectedMapId = mapId;
        Next.Value.World = world;
        Log.Info($"Selected map: {mapId}");
    }

    /// <summary>Chooses the heroes. If null, the last choice stays.</summary>
    public static void ChooseHeroes(List<int>? slots) => Next.Value.Slots = slots ?? HeroSlots;

    public static void ChooseNumberItem(int quantity) => Log.Info($"Selected items: {Next.Value.Items = quantity}");

    /// <summary>Chooses the prologue as the next battle.</summary>
    public static void Reset() => Next.Value = new Choice { Slots = [(int)HeroType.Lucius], Items = UnlimitedItems, IsStory = true };

    /// <summary>True if the battle is the prologue, with its story and lessons. The prologue's map can also have an ordinary battle.</summary>
    public static bool IsStory => IsFirstTutorial() && Next.Value.IsStory;

    /// <summary>True if the player has opened the battle from the menus; only then are new towers announced.</summary>
    public static bool IsFromMenus { get => Next.Value.IsFromMenus; set => Next.Value.IsFromMenus = value; }

    /// <summary>True from when the battle has loaded until it ends.</summary>
    public static partial bool IsPlayed { get; }

    /// <summary>Ends a running tournament battle as if the player had left it, so that it counts. Called when the game closes.</summary>
    public static partial void LeaveNight();

    /// <summary>True if the chosen battle is on the prologue's map, with or without its story.</summary>
    public static bool IsFirstTutorial() => selectedMode == GameMode.CAMPAIGN && selectedMapId == ConfigStatics.MapTutorialId;

    sealed class Choice
    {
        public int MapId, World, Items;
        public bool IsStory, IsFromMenus;
        public DifficultyType Difficulty = DifficultyType.NORMAL;
        public GameMode Mode = GameMode.CAMPAIGN;
        public List<int> Slots = [];
    }
}
