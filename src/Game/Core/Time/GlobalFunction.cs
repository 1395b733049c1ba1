#pragma warning disable RS0030 // The one way to the runtime's queue of calls side by side

namespace Lampway;

/// <summary>Small things that every screen needs. Unlike those of <see cref="IInvoke"/>, equal delayed calls wait side by side here.</summary>
public static class GlobalFunction
{
    public static void Invoke(Component component, Action method, float time)
    {
        if (time > 0)
            component.World.NamedCalls.After(component, method, time);
        else
            CallAtOnce(method, time);
    }

    /// <summary>Without a rate above 0 it runs once, at once.</summary>
    public static void InvokeRepeating(Component component, Action method, float time, float repeatRate)
    {
        if (repeatRate > 0)
            component.World.NamedCalls.Every(component, method, time, repeatRate);
        else
            CallAtOnce(method, repeatRate);
    }

    public static void CancelInvoke(Component component) => component.World.NamedCalls.Cancel(component);

    public static void CancelInvoke(Component component, Action method) => component.World.NamedCalls.Cancel(component, method);

    /// <inheritdoc cref="IInvoke.DropInvoke"/>
    public static void DropInvoke(Component component) => component.World.NamedCalls.Drop(component);

    /// <summary>Whether the online services can be reached; if not, <paramref name="showNotify"/> tells the player so.</summary>
    public static bool IsConnect(bool showNotify)
    {
        if (Backend.Get<IConnection>().IsOnline || CheckConnectNetwork.Instance.IsConnect)
            return true;

        if (showNotify)
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_INTERNET));
        return false;
    }

    /// <summary>A text that can't be formatted is logged and given back as it is.</summary>
    public static string Format(string text, params object?[] args)
    {
        try
        {
            return string.Format(text, args);
        }
        catch (FormatException error)
        {
            Log.Once(Severity.Error, $"[String] Format string error:{text}", error);
            return text;
        }
    }

    public static List<T> ConvertToList<T>(T item) => [item];

    /// <summary>The first such component on or below these objects.</summary>
    public static T? GetComponentFromObjects<T>(IEnumerable<Node>? objects) where T : class =>
        objects?.Select(it => it.GetBelow<T>()).FirstOrDefault(it => it != null);

    /// <summary>Rows of <paramref name="groupSize"/> values, the last one shorter. Of several, none begins at or after <paramref name="maxCount"/>.</summary>
    public static List<List<T>> SplitList<T>(IReadOnlyCollection<T>? values, int groupSize, int maxCount = int.MaxValue)
    {
        if (values == null || groupSize <= 0)
            return [];

        var rows = values.Chunk(groupSize).Select(row => row.ToList());
        return [.. groupSize >= values.Count ? rows : rows.Where((_, index) => index * groupSize < maxCount)];
    }

    static void CallAtOnce(Action method, float time)
    {
        if (time < 0)
            Log.Error($"[Invoke] time < 0: {time}");
        method();
    }
}
