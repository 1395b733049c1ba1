namespace Lampway;

/// <summary>Greys out the texts and pictures on a disabled button, and restores their colours when it is enabled.</summary>
public sealed class ButtonColors : Component
{
    /// <summary>How much of the disabled colour to use. All of it would be as grey as the button itself, and prices couldn't be read.</summary>
    const float DullShare = .45f;

    readonly Dictionary<Visual, (Color Color, Shadow? Shadow)> _own = [];
    readonly List<Visual> _visuals = [];

    public static ButtonColors Of(Button button) => button.Node.Get<ButtonColors>() ?? button.Node.Add<ButtonColors>();

    /// <param name="textColor">If null, each text keeps its own colour.</param>
    public void Show(bool interactable, Color? textColor)
    {
        var button = Node.Get<Button>()!;
        button.interactable = interactable;
        var tint = interactable ? Color.White : Color.Mix(Color.White, button.disabledColor, DullShare) with { A = button.disabledColor.A };

        // The button greys out its own face. Twice would be nearly black.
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
