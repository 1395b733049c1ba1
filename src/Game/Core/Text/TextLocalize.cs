namespace Lampway;

/// <summary>Marks a label as translated. Does nothing, because labels with a key follow the language anyway.</summary>
[Kept] public sealed class TextLocalize : Component;
