namespace Lampway;

/// <summary>
/// Nothing in the game uses it. It stays because the design names it. Whoever begins to use it takes the mark off.
/// On one part of a class it speaks for what that part holds, and whoever begins to use a member moves it to another.
/// </summary>
[AttributeUsage(AttributeTargets.All, AllowMultiple = true)]
public sealed class KeptAttribute : Attribute;
