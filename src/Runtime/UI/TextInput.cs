using System.Globalization;

namespace Runtime;

/// <summary>A single line in which the player can type. Clicking it starts typing; Enter, Escape or a tap elsewhere ends it.</summary>
public class TextInput : Pressable
{
    const double BlinkSeconds = .5;

    /// <summary>The label that shows the typed text.</summary>
    public Text label = null!;

    /// <summary>Active while the text is empty, until the player clicks the input.</summary>
    public Node? placeholder;

    /// <summary>A mark that blinks after the last letter while the input has the focus.</summary>
    public Node? caret;

    /// <summary>Active while the input has the focus.</summary>
    public Node? focusLook;

    /// <summary>The largest number of letters that can be typed; 0 for no limit.</summary>
    public int maxLength;

    /// <summary>If true, the player can type as soon as the input appears, without clicking it first.</summary>
    public bool typesAtOnce;

    double _lastTyped;

    /// <summary>Raised with the typed text when typing ends, in whatever way. Escape keeps the text, too.</summary>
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

    /// <summary>True until the first click or letter, if the input got the focus by appearing. Escape then still closes the screen.</summary>
    internal bool IsUntouched { get; private set; }

    public override void Created() => Show();

    public override void Activated()
    {
        base.Activated();
        if (typesAtOnce)
            Begin(isUntouched: true);
    }

    public override void Deactivated()
    {
        base.Deactivated();
        End();
    }

    /// <summary>Handles the keys of this tick. Only called while it has the focus.</summary>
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
        if (IsActive && (!HasFocus || IsUntouched))
            Begin(isUntouched: false);
    }

    void Begin(bool isUntouched)
    {
        if (!HasFocus)
            World.Taps.Typing?.End();
        World.Taps.Typing = this;
        IsUntouched = isUntouched;
        _lastTyped = World.Clock.RealNow;
        Show();
    }

    void Type(char letter)
    {
        // What the player sees as one letter may consist of several chars, for example a base letter with accents.
        IsUntouched = false;
        _lastTyped = World.Clock.RealNow;
        if (letter == '\b' && text != "")
            text = text[..StringInfo.ParseCombiningCharacters(text)[^1]];
        else if (!char.IsControl(letter) && (maxLength <= 0 || new StringInfo(text + letter).LengthInTextElements <= maxLength))
            text += letter;
    }

    void Show()
    {
        // A space at the end only adds to the label's width if it is a non-breaking one, and the caret must move with it. Marks such as <b>
        // must appear as typed: an invisible sign after each < keeps the label from applying them.
        label?.text = (HasFocus && text.EndsWith(' ') ? $"{text[..^1]}\u00A0" : text).Replace("<", "<\u2060");
        placeholder?.Active = text == "" && (!HasFocus || IsUntouched);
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
