namespace Lampway;

/// <summary>The functions that the server runs for the game, by name.</summary>
public interface ICloudFunctions
{
    void Call(string name, CloudMap payload, Action<Reply<CloudMap>> replied);
}

/// <summary>What a cloud function is given, or what it answers.</summary>
public sealed class CloudMap : Dictionary<string, object>
{
    /// <summary>Null if the key is missing.</summary>
    public string? Text(string key) => this.GetValueOrDefault(key)?.ToString();
}
