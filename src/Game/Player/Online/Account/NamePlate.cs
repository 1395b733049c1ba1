using System.Globalization;
using System.Text;

namespace Lampway;

/// <summary>Shows the names and flags of players. Both may come from a file that a stranger wrote, so they aren't trusted.</summary>
public static class NamePlate
{
    const int MostLetters = ConfigStatics.TOURNAMENT_NAME_MAX_LENGTH, MostSignsOfLetter = 4;

    /// <summary>Removes characters from a name that could colour, turn or break the text around it, and shortens a very long one.</summary>
    public static string Clean(string? name) => string.Concat((name ?? "").EnumerateRunes()
        .Where(sign => sign.Value is not ('<' or '>') && Rune.GetUnicodeCategory(sign) is not (UnicodeCategory.Control or UnicodeCategory.Format))
        .Take(MostLetters * MostSignsOfLetter)).Trim();

    public static int LettersOf(string name) => new StringInfo(name).LengthInTextElements;

    public static string NameOf(UserInfo player) => Clean(player.name) is not "" and var name ? name : Clean(player.google_name);

    /// <summary>The player's name or, if it is empty, "keeper" in the current language.</summary>
    public static string OrKeeper(string? name) => Clean(name) is not "" and var clean ? clean : LocalizeUtils.GetText(LocalizeKey.WORLDMAP_KEEPER);

    /// <summary>Shows a player's name, shortened until it fits the label.</summary>
    public static void ShowName(this Text label, string name)
    {
        var letters = new StringInfo(OrKeeper(name));
        var count = Math.Min(letters.LengthInTextElements, MostLetters);
        label.text = letters.SubstringByTextElements(0, count);
        while (label.Overflows && count > 1)
            label.text = $"{letters.SubstringByTextElements(0, --count)}…";
    }

    /// <summary>Shows the flag of a country, or a placeholder if the country isn't known.</summary>
    /// <param name="country">The country's two letters.</param>
    public static void ShowFlag(this Image flag, string? country)
    {
        var code = country?.ToLowerInvariant() ?? "";
        flag.picture = BaseData.Instance.GetImageFromResources(PathUtils.CountryImagePath(BaseData.Instance.countries.ContainsKey(code) ? code : ""));
    }
}
