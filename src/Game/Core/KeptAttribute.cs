namespace Lampway;

/// <summary>
/// Marks code that the game doesn't use, but the design names. Remove the mark when you begin to use it. On one part of a partial class, it covers the members
/// in that part: move a member to another part when you begin to use it.
/// </summary>
[AttributeUsage(AttributeTargets.All, AllowMultiple = true)]
public sealed class KeptAttribute : Attribute;
