namespace Lampway;

/// <summary>A popup whose opener waits for an answer. The first answer counts. The callback gets it once, after the popup has closed.</summary>
public abstract class AnswerPopup<TAnswer> : SceneController
{
    Action<TAnswer>? _callback;
    TAnswer _answer = default!;
    bool _isAnswered;

    public override void Deactivated()
    {
        var callback = _callback;
        _callback = null;

        // If the game itself ends, the player hasn't closed the popup, and the answer could still buy or delete something.
        if (this.Exists())
            callback?.Invoke(_answer);
    }

    /// <summary>Sets the callback, and what it gets if the popup closes without <see cref="Answer"/>, for example by the back key.</summary>
    protected void Ask(Action<TAnswer>? callback, TAnswer unanswered)
    {
        _callback = callback;
        _answer = unanswered;
        _isAnswered = false;
    }

    protected void Answer(TAnswer answer)
    {
        if (_isAnswered)
            return;

        _answer = answer;
        _isAnswered = true;
        Close();
    }
}
