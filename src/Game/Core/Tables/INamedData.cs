namespace Lampway;

/// <summary>A design record that can have a name for players to see. Most records are loaded again when the language changes.</summary>
public interface INamedData
{
    string MyName { get; set; }
}
