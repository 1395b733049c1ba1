namespace Lampway;

/// <summary>Marks a label as translated. It has nothing to do: a label with a key follows the language by itself.</summary>
[Kept] public sealed class TextLocalize : Component;
