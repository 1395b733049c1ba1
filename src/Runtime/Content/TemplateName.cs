namespace Runtime;

/// <summary>The name of a template, for settings that need one only later. A file that names none there is has a mistake.</summary>
public readonly record struct TemplateName(string Text)
{
    /// <summary>Empty if the file names none.</summary>
    public override string ToString() => Text ?? "";

    public static implicit operator string(TemplateName name) => name.ToString();
}
