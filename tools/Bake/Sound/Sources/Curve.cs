namespace Bake.Sound;

/// <summary>A value over time: <c>0>1@0.01>0@0.3</c> is 0 at first, 1 after 0.01 seconds and 0 after 0.3. In speech, time 1 is its end.</summary>
sealed class Curve
{
    readonly (double At, double Value)[] _points;

    public Curve(string text, SourceLine line)
    {
        _points = [.. text.Split('>').Select(point => point.Split('@', 2)).Select(it => (it.Length > 1 ? line.Double(it[1]) : 0, line.Double(it[0])))];
        if (_points[0].At < 0 || _points.Zip(_points.Skip(1)).Any(pair => pair.Second.At <= pair.First.At))
            throw line.Mistake($"in '{text}' each point needs a later time than the one before, as in 0>1@0.01>0@0.3");
    }

    public double End => _points[^1].At;

    public double this[double time]
    {
        get
        {
            if (time < _points[0].At)
                return _points[0].Value;

            for (var i = 1; i < _points.Length; i++)
            {
                var (from, to) = (_points[i - 1], _points[i]);
                if (time < to.At)
                    return from.Value + (to.Value - from.Value) * (time - from.At) / (to.At - from.At);
            }
            return _points[^1].Value;
        }
    }
}
