namespace Runtime;

/// <summary>A switch that each click turns over; in a group, a tab or one choice of several.</summary>
public class Toggle : Pressable
{
    /// <summary>Active only while it is on, and only while it is off.</summary>
    public Node? onLook, offLook;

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

            // A listener of the one that went off may have chosen anew, and that has been told.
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

    /// <summary>For one that comes to stand for something else: tells nobody, and leaves its group as it is.</summary>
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

/// <summary>Of the toggles that name it, at most one is on. The one that goes off is told first.</summary>
public class ToggleGroup : Component
{
    /// <summary>A click on the chosen one switches it off.</summary>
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
