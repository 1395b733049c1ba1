using System.Globalization;
using System.Text;

namespace Lampway;

/// <summary>Names and flags of players, as others see them. Both may come from a file that a stranger wrote.</summary>
public static class NamePlate
{
    const int MostLetters = ConfigStatics.TOURNAMENT_NAME_MAX_LENGTH, MostSignsOfLetter = 4;

    /// <summary>Without what would colour, turn or break the text that it stands in.</summary>
    public static string Clean(string? name) => string.Concat((name ?? "").EnumerateRunes()
        .Where(sign => sign.Value is not ('<' or '>') && Rune.GetUnicodeCategory(sign) is not (UnicodeCategory.Control or UnicodeCategory.Format))
        .Take(MostLetters * MostSignsOfLetter)).Trim();

    public static int LettersOf(string name) => new StringInfo(name).LengthInTextElements;

    public static string NameOf(UserInfo player) => Clean(player.name) is not "" and var name ? name : Clean(player.google_name);

    /// <summary>Whoever has no name is a keeper, as all are.</summary>
    public static string OrKeeper(string? name) => Clean(name) is not "" and var clean ? clean : LocalizeUtils.GetText(LocalizeKey.WORLDMAP_KEEPER);

    /// <summary>As much of it as there is room for.</summary>
    public static void ShowName(this Text label, string name)
    {
        var letters = new StringInfo(OrKeeper(name));
        var count = Math.Min(letters.LengthInTextElements, MostLetters);
        label.text = letters.SubstringByTextElements(0, count);
        while (label.Overflows && count > 1)
            label.text = $"{letters.SubstringByTextElements(0, --count)}…";
    }

    /// <summary>A question mark for a country that has no flag.</summary>
    public static void ShowFlag(this Image flag, string? country)
    {
        var code = country?.ToLowerInvariant() ?? "";
        flag.picture = BaseData.Instance.GetImageFromResources(PathUtils.CountryImagePath(BaseData.Instance.countries.ContainsKey(code) ? code : ""));
    }
}
