namespace Lampway;

/// <summary>
/// Tells which answer counts if a server, a video or the like may answer late, twice or never: only the first one to the latest request.
/// </summary>
public sealed class Request<T>
{
    Action<T>? _answer;

    /// <summary>True until the latest request is answered or dropped.</summary>
    public bool IsUnderWay => _answer != null;

    /// <summary>Begins a request, and drops an earlier one. Returns what must be called with the answer.</summary>
    public Action<T> Begin(Action<T> answered)
    {
        return _answer = Answer;

        void Answer(T answer)
        {
            if (_answer != Answer)
                return;

            _answer = null;
            answered(answer);
        }
    }

    /// <summary>Begins a request that doesn't wait forever, and drops an earlier one. Returns what must be called with the answer.</summary>
    /// <param name="none">Counts as the answer if none comes in time.</param>
    public Action<T> Begin(Action<T> answered, T none, float seconds = Patience.Seconds)
    {
        var answer = Begin(answered);
        World.Current.Run(Waiting(), nameof(Request<>));
        return answer;

        IEnumerable<Wait> Waiting()
        {
            yield return Patience.Until(() => _answer != answer, seconds);
            answer(none);
        }
    }

    /// <summary>Answers the request under way, if there is one, in place of whoever was asked.</summary>
    public void End(T answer) => _answer?.Invoke(answer);

    /// <summary>Ignores all answers to the request under way, if there is one.</summary>
    public void Drop() => _answer = null;
}
