using System.Globalization;

namespace Runtime;

/// <summary>One line that the player types. A click begins that; Enter, Escape or a tap elsewhere ends it.</summary>
public class TextInput : Pressable
{
    const double BlinkSeconds = .5;

    /// <summary>Shows what is typed.</summary>
    public Text label = null!;

    /// <summary>Active while nothing is typed and it has no focus.</summary>
    public Node? placeholder;

    /// <summary>Blinks after the last letter.</summary>
    public Node? caret;

    /// <summary>Active while it has the focus.</summary>
    public Node? focusLook;

    /// <summary>The most letters that can be typed; 0 is any number.</summary>
    public int maxLength;

    double _lastTyped;

    /// <summary>The typing ended, in whichever way.</summary>
    public event Action<string>? onDone;

    public string text
    {
        get;
        set
        {
            field = value;
            if (IsCreated)
                Show();
        }
    } = "";

    public bool HasFocus => World.Taps.Typing == this;

    public override void Created() => Show();

    public override void Deactivated()
    {
        base.Deactivated();
        End();
    }

    /// <summary>Takes this tick's keys, while it has the focus.</summary>
    internal void TakeKeys(Input input)
    {
        for (var i = 0; i < input.Typed.Count; i++)
            Type(input.Typed[i]);
        if (input.WentDown(Key.Enter) || input.WentDown(Key.Escape) || !interactable)
            End();
        else
            ShowCaret();
    }

    internal void End()
    {
        if (!HasFocus)
            return;

        World.Taps.Typing = null;
        Show();
        World.Guard(this, onDone, text);
    }

    private protected override void Clicked()
    {
        if (HasFocus || !IsActive)
            return;

        World.Taps.Typing?.End();
        World.Taps.Typing = this;
        _lastTyped = World.Clock.RealNow;
        Show();
    }

    void Type(char letter)
    {
        // A letter as the player sees it may be several chars: a pair, or a base with its accents.
        _lastTyped = World.Clock.RealNow;
        if (letter == '\b' && text != "")
            text = text[..StringInfo.ParseCombiningCharacters(text)[^1]];
        else if (!char.IsControl(letter) && (maxLength <= 0 || new StringInfo(text + letter).LengthInTextElements <= maxLength))
            text += letter;
    }

    void Show()
    {
        // A last space that doesn't break counts into the label's width, so the caret moves on after it. And what is typed is shown, marks too:
        // with a sign that takes no room after it, a bracket begins none.
        label?.text = (HasFocus && text.EndsWith(' ') ? $"{text[..^1]}\u00A0" : text).Replace("<", "<\u2060");
        placeholder?.Active = text == "" && !HasFocus;
        focusLook?.Active = HasFocus;
        ShowCaret();
    }

    void ShowCaret()
    {
        if (caret == null)
            return;

        caret.Active = HasFocus && (World.Clock.RealNow - _lastTyped) % (2 * BlinkSeconds) < BlinkSeconds;
        if (!caret.Active)
            return;

        var area = Box.AreaOf(label.Node);
        var spare = Math.Max(0, area.Size.X - label.PreferredWidth);
        var end = new Vector2(area.Max.X - spare * (1 - label.Anchor.X), area.Centre.Y);
        caret.WorldPosition = new Vector3(Vector2.Transform(end, label.Node.ToWorld), caret.WorldPosition.Z);
    }
}
