namespace Lampway;

/// <summary>Nothing in the game uses it. It stays because the design names it. Whoever begins to use it takes the mark off.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class KeptAttribute : Attribute;
