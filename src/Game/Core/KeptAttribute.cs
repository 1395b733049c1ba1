namespace Lampway;

/// <summary>
/// Marks code that the game hardly uses, or not at all, but that stays because the design names it. Remove the mark when you begin to use the code.
/// On one part of a partial class, it covers the members in that part: move a member to another part when you begin to use it.
/// </summary>
[AttributeUsage(AttributeTargets.All, AllowMultiple = true)]
public sealed class KeptAttribute : Attribute;
