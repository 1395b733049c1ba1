namespace Lampway;

/// <summary>The home screen, from which battles begin.</summary>
public class WorldMapScene : SceneController
{
    static readonly PerWorld<bool> PlaysIntro = new(() => false);

    /// <summary>Its buttons move in when it is next shown.</summary>
    public static bool CanShowAnimastionUI { get => PlaysIntro.Value; set => PlaysIntro.Value = value; }
}
