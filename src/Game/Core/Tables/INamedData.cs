namespace Lampway;

/// <summary>A design record whose name the player reads, and which is named anew when the language changes.</summary>
public interface INamedData
{
    string MyName { get; set; }
}
