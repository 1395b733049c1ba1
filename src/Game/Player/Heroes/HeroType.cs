namespace Lampway;

/// <summary>The heroes. The numbers are their ids.</summary>
public enum HeroType
{
    Lucius = 0,
    Asura = 1,
    Daena = 2,
    Lydia = 3,
    Gale = 4,
    Aldrych = 5,
    Graldur = 6,
    Elduin = 7,
    Zannia = 8,
    Azarish = 9,
    Zizez = 10,
    Melaena = 11,
    None = 12,
}
