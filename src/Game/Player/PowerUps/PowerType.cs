namespace Lampway;

/// <summary>The power-ups. The numbers are their ids.</summary>
public enum PowerType
{
    Jupiter = 0,
    Glacia = 1,
    Sol = 2,
    Asura = 3,
    Nyx = 4,
    None = 5,
}
