namespace Runtime;

/// <summary>The name of a template that is only loaded later. If there is no such template, that is a mistake in the file that names it.</summary>
public readonly record struct TemplateName(string Text)
{
    /// <summary>Empty if no template is named.</summary>
    public override string ToString() => Text ?? "";

    public static implicit operator string(TemplateName name) => name.ToString();
}
