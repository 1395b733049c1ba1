namespace Lampway;

/// <summary>The choice of the next battle, on its way from the menus to the battle. A replay finds it unchanged.</summary>
public static partial class StartGameData
{
    /// <summary>More power-ups than any battle can use.</summary>
    public const int UnlimitedItems = 1000;

    static readonly PerWorld<Choice> Next = new(() => new());

    public static int selectedMapId { get => Next.Value.MapId; set => Next.Value.MapId = value; }
    public static DifficultyType selectedDifficulty { get => Next.Value.Difficulty; set => Next.Value.Difficulty = value; }
    public static GameMode selectedMode { get => Next.Value.Mode; set => Next.Value.Mode = value; }

    /// <summary>Their ids, in the order of the slots.</summary>
    public static List<int> selectedHeroes => Next.Value.Slots.FindAll(hero => hero != SettingSelectHeroData.Nobody);

    /// <summary>The same with <see cref="SettingSelectHeroData.Nobody"/> where a slot is empty; only analytics asks.</summary>
    public static List<int> HeroSlots => Next.Value.Slots;

    /// <summary>How many power-ups the battle may use.</summary>
    public static int numberItem => Next.Value.Items;

    /// <summary>The part of the world map; only analytics asks.</summary>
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

    /// <summary>Without a list, the last choice stays.</summary>
    public static void ChooseHeroes(List<int>? slots) => Next.Value.Slots = slots ?? HeroSlots;

    public static void ChooseNumberItem(int quantity) => Log.Info($"Selected items: {Next.Value.Items = quantity}");

    /// <summary>The prologue, with the first hero.</summary>
    public static void Reset() => Next.Value = new Choice { Slots = [(int)HeroType.Lucius], Items = UnlimitedItems, IsStory = true };

    /// <summary>The first battle is told as the prologue. Whoever opens it in any other way has an ordinary one.</summary>
    public static bool IsStory => IsFirstTutorial() && Next.Value.IsStory;

    /// <summary>A player has chosen it, who is told what is new there. False for bots.</summary>
    public static bool IsFromMenus { get => Next.Value.IsFromMenus; set => Next.Value.IsFromMenus = value; }

    /// <summary>That battle is on: the player can act, and has neither won nor lost.</summary>
    public static partial bool IsPlayed { get; }

    /// <summary>The guided first battle.</summary>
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
