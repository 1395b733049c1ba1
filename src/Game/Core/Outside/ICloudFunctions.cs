namespace Lampway;

/// <summary>Calls functions that the server runs for the game, by name.</summary>
public interface ICloudFunctions
{
    void Call(string name, CloudMap payload, Action<Reply<CloudMap>> replied);
}

/// <summary>The input or the answer of a cloud function.</summary>
public sealed class CloudMap : Dictionary<string, object>
{
    /// <summary>The value as a text; null if the key is missing.</summary>
    public string? Text(string key) => this.GetValueOrDefault(key)?.ToString();
}
