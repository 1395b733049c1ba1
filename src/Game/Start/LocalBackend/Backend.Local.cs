namespace Lampway;

public static partial class Backend
{
    public static partial T Get<T>() where T : class => LocalBackend.Current.Get<T>();
}
