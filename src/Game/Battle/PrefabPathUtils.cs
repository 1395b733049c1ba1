namespace Lampway;

/// <summary>Makes the names of the templates that a battle loads.</summary>
public static class PrefabPathUtils
{
    public static string Enemy(int id) => $"Enemies/enemy_{id}";

    /// <summary>Returns the name of the template with the light, weather and music that a boss brings to the map.</summary>
    public static string BossStay(int id) => $"Bosses/boss_{id}";

    public static string Soldier(int id) => $"Soldiers/soldier_{id}";
    public static string Tower(int id, int level, int branch) => $"Towers/tower_{id}_{level}_{branch}";

    /// <summary>Returns the name of a hero's template, which contains all of the hero's outfits.</summary>
    public static string Hero(int id) => $"Heros/hero_{id}_0";

    public static string SkillHero(int id) => $"SkillHeros/skillhero_{id}";
    public static string Aura(int id) => $"Aura/aura_{id}";
    public static string Bullet(int id) => $"Bullets/bullet_{id}";
    public static string Effect(int id) => $"Effects/effect_{id}";
    public static string Vfx(string type, string name) => $"VFX/{type}/{name}";
    [Kept] public static string Item(int id) => $"Items/item_{id}";
    [Kept] public static string UI(int id) => $"UI/UI_{id}";

    public static string Map(int id) => $"Maps/map_{id}";
    public static string DailyDungeonTopazMap(int id) => $"Maps/daily_dungeon_topaz_map_{id}";
    public static string TournamentMap(int id) => $"EndlessMaps/tournament_map_{id}";
}
