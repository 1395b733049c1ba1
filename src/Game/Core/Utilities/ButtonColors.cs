namespace Lampway;

/// <summary>Greys out the pictures, and usually the texts, on a disabled button. Restores their colours when it is enabled.</summary>
public sealed class ButtonColors : Component
{
    /// <summary>How much of the disabled colour to use. All of it would be as grey as the button itself, and prices couldn't be read.</summary>
    const float DullShare = .45f;

    readonly Dictionary<Visual, (Color Color, Shadow? Shadow)> _own = [];
    readonly List<Visual> _visuals = [];

    public static ButtonColors Of(Button button) => button.Node.Get<ButtonColors>() ?? button.Node.Add<ButtonColors>();

    /// <summary>Enables or disables the button, and greys out what is on it while it is disabled.</summary>
    /// <param name="textColor">The colour of all its texts, even while disabled. If null, each text has its own, greyed out while disabled.</param>
    public void Show(bool interactable, Color? textColor)
    {
        var button = Node.Get<Button>()!;
        button.interactable = interactable;
        var tint = interactable ? Color.White : Color.Mix(Color.White, button.disabledColor, DullShare) with { A = button.disabledColor.A };

        // The button greys out its own face. Twice would be too dark.
        var face = button.target ?? Node.Get<Visual>();
        Node.GetAll(_visuals, inactive: true);
        foreach (var visual in _visuals)
        {
            if (visual is Text text)
                Write(text, interactable, tint, textColor);
            else if (visual is Image && visual != face)
                visual.color = Own(visual).Color * tint;
        }
    }

    void Write(Text text, bool interactable, Color tint, Color? given)
    {
        var own = Own(text);
        text.color = given is { } color ? color with { A = interactable ? color.A : tint.A } : own.Color * tint;
        text.shadow = interactable ? own.Shadow : null;
    }

    (Color Color, Shadow? Shadow) Own(Visual visual) =>
        _own.TryGetValue(visual, out var own) ? own : _own[visual] = (visual.color, (visual as Text)?.shadow);
}
