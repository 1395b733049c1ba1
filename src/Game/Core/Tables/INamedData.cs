namespace Lampway;

/// <summary>A design record with a name that players see. The name is set again when the language changes.</summary>
public interface INamedData
{
    string MyName { get; set; }
}
