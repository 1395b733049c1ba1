namespace Lampway;

/// <summary>The game itself doesn't use it. It stays, since other code may.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class KeptAttribute : Attribute;
