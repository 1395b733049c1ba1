namespace Runtime;

/// <summary>A switch that is turned on and off by clicks. In a group, it is a tab or one of several choices.</summary>
public class Toggle : Pressable
{
    /// <summary>An object that is only active while the toggle is on.</summary>
    public Node? onLook;

    /// <summary>An object that is only active while the toggle is off.</summary>
    public Node? offLook;

    bool _on;

    public event Action<bool>? onChange;

    public bool on
    {
        get => _on;
        set
        {
            if (_on == value)
                return;

            _on = value;
            if (Node.IsPrototype)
                return;

            ShowChoice();

            // A listener of the toggle that went off may have made another choice, which was already reported.
            if (_on == value)
                World.Guard(this, onChange, value);
        }
    }

    public ToggleGroup? group
    {
        get;
        set
        {
            field?.Members.Remove(this);
            field = value;
            if (!Node.IsPrototype)
                field?.Members.Add(this);
            if (IsCreated)
                ShowChoice();
        }
    }

    /// <summary>Switches the toggle on or off without telling anybody or switching others off.</summary>
    public void ShowAs(bool isOn)
    {
        _on = isOn;
        ShowLook();
    }

    public override void Created() => ShowChoice();

    public override void Destroyed() => group?.Members.Remove(this);

    private protected override void Clicked() => on = !on || group is { allowsNone: false };

    void ShowChoice()
    {
        if (IsCreated)
            ShowLook();
        while (on && group?.OnBesides(this) is { } other)
            other.on = false;
    }

    void ShowLook()
    {
        onLook?.Active = on;
        offLook?.Active = !on;
    }
}

/// <summary>A group of toggles of which at most one is on. When the choice changes, the one that goes off reports it first.</summary>
public class ToggleGroup : Component
{
    /// <summary>If true, clicking the chosen toggle switches it off.</summary>
    public bool allowsNone;

    public Toggle? Chosen => OnBesides(null);

    internal List<Toggle> Members { get; } = [];

    internal Toggle? OnBesides(Toggle? toggle)
    {
        foreach (var member in Members)
        {
            if (member.on && member != toggle && member.Exists())
                return member;
        }
        return null;
    }
}
